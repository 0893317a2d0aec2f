/*
 * Fades the alpha of its renderer's material with three timers, one each for fading in, fading out
 * and waiting. The end of the fade-out starts the wait, and the end of the wait starts the next
 * fade-in, so the hint repeats until StopHint. The timers move only through OnUpdate. SetTexture
 * is apart from this and changes the picture, not the fade.
 */
#include "gameui/hints/RevealCanvasHint.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"

using namespace Engine;

void RevealCanvasHint::Describe(Class<RevealCanvasHint>& type) {
    type.Field("fadeInDuration", &RevealCanvasHint::m_FadeInDuration)
        .Field("fadeOutDuration", &RevealCanvasHint::m_FadeOutDuration)
        .Field("hintWaitingTime", &RevealCanvasHint::m_HintWaitingTime)
        .Field("startAlpha", &RevealCanvasHint::m_StartAlpha)
        .Field("endAlpha", &RevealCanvasHint::m_EndAlpha)
        .Field("dynamicTextureName", &RevealCanvasHint::m_DynamicTextureName)
        .Field("isMainTextureDynamic", &RevealCanvasHint::m_IsMainTextureDynamic);
}

void RevealCanvasHint::OnCreated() {
    InitializeTimers();
    // Leaves the hint hidden until SetHintActive asks for it.
    StopHint();
}

void RevealCanvasHint::InitializeTimers() {
    // Both OnCreated and StartHint come here, whichever is first. A second pass would add the
    // handlers again, and each would then be called twice.
    if (std::exchange(m_AreTimersInitialized, true)) return;
    m_HintFadeInTimer.SetStartTime(m_FadeInDuration);
    m_HintFadeInTimer.m_OnUpdate.Add(this, &RevealCanvasHint::FadeInHint);
    m_HintFadeInTimer.m_OnDone.Add(this, &RevealCanvasHint::FadeInDone);
    m_HintFadeOutTimer.SetStartTime(m_FadeOutDuration);
    m_HintFadeOutTimer.m_OnUpdate.Add(this, &RevealCanvasHint::FadeOutHint);
    m_HintFadeOutTimer.m_OnDone.Add(this, &RevealCanvasHint::FadeOutDone);
    m_MaskHintWait.SetStartTime(m_HintWaitingTime);
    m_MaskHintWait.m_OnDone.Add(this, &RevealCanvasHint::WaitingDone);
}

void RevealCanvasHint::SetHintActive(bool isActive) {
    if (!isActive)
        StopHint();
    else if (!m_IsActive)
        StartHint();
}

void RevealCanvasHint::StartHint() {
    m_IsActive = true;
    InitializeTimers();
    // Set before the renderer is enabled, so that the hint doesn't appear with the alpha it had
    // before.
    UpdateMaskAlpha(m_StartAlpha);
    ShowRenderer(true);
    m_MaskHintWait.Stop();
    m_HintFadeOutTimer.Stop();
    m_HintFadeInTimer.Start();
}

void RevealCanvasHint::StopHint() {
    // All three stop, since any one left running could change the alpha or start the next part of
    // the cycle after the hint is hidden.
    for (Timer* timer : {&m_HintFadeInTimer, &m_HintFadeOutTimer, &m_MaskHintWait})
        timer->Stop();
    m_IsActive = false;
    UpdateMaskAlpha(0.0f);
    ShowRenderer(false);
}

void RevealCanvasHint::OnUpdate() {
    // Returning here holds all three timers, so a fade or wait goes on after the pause from where
    // it stood.
    if (PauseManager::Instance().IsPaused()) return;
    m_MaskHintWait.Update();
    m_HintFadeInTimer.Update();
    m_HintFadeOutTimer.Update();
}

void RevealCanvasHint::FadeInHint() {
    // From 0.2 to 0.8, a ratio of 0.25 gives 0.35; the fade-out runs the other way and gives 0.65
    // at the same ratio.
    UpdateMaskAlpha(Lerp(m_StartAlpha, m_EndAlpha, m_HintFadeInTimer.Ratio()));
}

void RevealCanvasHint::FadeOutHint() {
    UpdateMaskAlpha(Lerp(m_EndAlpha, m_StartAlpha, m_HintFadeOutTimer.Ratio()));
}

void RevealCanvasHint::FadeOutDone() {
    UpdateMaskAlpha(m_StartAlpha); // or the last frame's trace would stay for the whole wait
    m_MaskHintWait.Start();
}

void RevealCanvasHint::WaitingDone() {
    m_MaskHintWait.Stop();
    m_HintFadeInTimer.Start();
}

void RevealCanvasHint::UpdateMaskAlpha(float alpha) {
    if (Material* material = FindMaterial()) material->SetAlpha(alpha);
}

void RevealCanvasHint::SetTexture(std::shared_ptr<Texture> mainTexture, Vector2 tiling) {
    Material* material = FindDynamicMaterial();
    // Without a dynamic material the call has no effect, and the texture is not kept for later.
    if (!material) return;
    material->SetTexture(m_DynamicTextureName, std::move(mainTexture));
    material->SetTextureScale(m_DynamicTextureName, tiling);
}

void RevealCanvasHint::ShowRenderer(bool isShown) {
    if (auto* renderer = GetComponent<Renderer>()) renderer->SetEnabled(isShown);
}

Material* RevealCanvasHint::FindMaterial() const {
    auto* renderer = GetComponent<Renderer>();
    return renderer ? renderer->GetMaterial() : nullptr;
}

Material* RevealCanvasHint::FindDynamicMaterial() const {
    // Null unless the main texture is marked as dynamic and the material has the named property.
    // KabobCanvasSprinkleHint uses the same test before it sets its offset.
    Material* material = m_IsMainTextureDynamic ? FindMaterial() : nullptr;
    return material && material->HasProperty(m_DynamicTextureName) ? material : nullptr;
}
