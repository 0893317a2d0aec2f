/*
 * Fades a list of graphics by one shared alpha. FadeIn and FadeOut both go through CrossFadeAlpha,
 * whose tween feeds SetAlpha and ends in OnFadedIn or OnFadedOut, where hits are switched. So
 * during a fade the graphics keep the hit setting they had before it.
 */
#include "toolkit/widgets/utilities/GraphicFader.h"

#include "engine/animation/FloatTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/data/Describe.h"

void GraphicFader::Describe(Engine::Class<GraphicFader>& type) {
    using Self = GraphicFader;
    type.Field("targetGraphics", &Self::m_TargetGraphics);
    type.Field("easeInType", &Self::m_EaseInType).Field("easeOutType", &Self::m_EaseOutType);
    type.Field("isVisibleOnAwake", &Self::m_IsVisibleOnAwake)
        .Field("toggleRaycastTarget", &Self::m_ToggleRaycastTarget);
    type.Field("easeInDuration", &Self::m_EaseInDuration).Field("easeOutDuration", &Self::m_EaseOutDuration);
    type.Field("maxAlpha", &Self::m_MaxAlpha).Field("minAlpha", &Self::m_MinAlpha);
    type.Method("FadeIn", &Self::FadeIn).Method("FadeOut", &Self::FadeOut);
}

void GraphicFader::OnStarted() {
    if (m_IsVisibleOnAwake) return;
    SetAlpha(m_MinAlpha);
    // Called directly, since no tween runs here that would call it at its end.
    OnFadedOut();
}

void GraphicFader::FadeIn() {
    CrossFadeAlpha(m_MaxAlpha, m_EaseInDuration, m_EaseInType, {this, &GraphicFader::OnFadedIn});
}

void GraphicFader::FadeOut() {
    CrossFadeAlpha(m_MinAlpha, m_EaseOutDuration, m_EaseOutType, {this, &GraphicFader::OnFadedOut});
}

void GraphicFader::OnFadedIn() {
    if (m_ToggleRaycastTarget) SetTargetGraphicRaycastsEnabled(true);
}

void GraphicFader::OnFadedOut() {
    if (m_ToggleRaycastTarget) SetTargetGraphicRaycastsEnabled(false);
}

void GraphicFader::CrossFadeAlpha(float targetAlpha, float duration, Engine::Ease easeType,
                                  Engine::Callback<> onComplete) {
    // Two tweens would both write the alpha, so the old one goes first. The new one starts from
    // the alpha reached: turned round at 0.4, it runs from 0.4 to its target, still over the full
    // duration.
    Engine::FloatTweens::Stop(*this);
    Engine::FloatTweens::Start(*this, GetAlpha(), targetAlpha, duration, easeType, {this, &GraphicFader::SetAlpha},
                               std::move(onComplete));
}

float GraphicFader::GetAlpha() const {
    // An empty list or a missing first graphic reads as 0, even if later ones can be seen.
    return !m_TargetGraphics.empty() && m_TargetGraphics[0] ? m_TargetGraphics[0]->GetColor().a : 0.0f;
}

void GraphicFader::SetAlpha(float alpha) {
    for (const auto& graphic : m_TargetGraphics)
        if (graphic) graphic->SetColor(graphic->GetColor().WithAlpha(alpha));
}

void GraphicFader::SetTargetGraphicRaycastsEnabled(bool isEnabled) {
    for (const auto& graphic : m_TargetGraphics)
        if (graphic) graphic->SetReceivesHits(isEnabled);
}
