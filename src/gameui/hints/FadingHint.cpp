/*
 * Paints the target's material black with an alpha that swings with the time since StartHint.
 * StopHint makes it fully transparent before it ends the updates.
 */
#include "gameui/hints/FadingHint.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"

using namespace Engine;

void FadingHint::Describe(Class<FadingHint>& type) {
    type.Field("hint", &FadingHint::m_Hint);
}

Renderer* FadingHint::Target() const {
    return m_Hint.Get();
}

void FadingHint::SetTarget(Renderer* target) {
    m_Hint = target;
}

void FadingHint::StartHint() {
    if (!m_Hint) return;
    m_HintTimer = 0.0f;
    m_IsHintActive = true;
}

void FadingHint::StopHint() {
    if (!m_Hint) return;
    ShowVeil(0.0f);
    m_IsHintActive = false;
}

void FadingHint::OnUpdate() {
    // During a pause the veil keeps its present alpha.
    if (!m_IsHintActive || !m_Hint || PauseManager::Instance().IsPaused()) return;
    m_HintTimer += Time::Delta();
    // Rises from 0 to about 0.39 in 1.57 s and is back at 0 after 3.14 s.
    ShowVeil(std::abs(std::sin(m_HintTimer)) * HINT_MAX_ALPHA_VALUE);
}

void FadingHint::ShowVeil(float alpha) {
    if (Material* material = m_Hint->GetMaterial()) material->SetColor({0.0f, 0.0f, 0.0f, alpha});
}
