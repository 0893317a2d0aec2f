/*
 * Fades the level's material from the colour it shows to a new one over a given time. SetColor
 * notes start, goal and duration, and OnUpdate advances the fade until its progress reaches 1,
 * standing still while the game is paused. CopyFrom takes over another volume's colours at once.
 */
#include "cooking/mixtures/RisingPowderVolume.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"

using namespace Engine;

Material* RisingPowderVolume::GetLevelMaterial() const {
    Renderer* renderer = GetLevelRenderer();
    return renderer ? renderer->GetMaterial() : nullptr;
}

void RisingPowderVolume::OnCreated() {
    Volume::OnCreated();
    if (const Material* material = GetLevelMaterial()) m_OriginalColor = material->GetColor();
}

void RisingPowderVolume::CopyFrom(Volume* volume) {
    Material* own = GetLevelMaterial();
    Renderer* other = volume ? volume->GetLevelRenderer() : nullptr;
    if (!own || !other) return;
    if (const auto& theirs = other->GetSharedMaterial())
        for (const char* name : {"_BaseColor", "_HighlightColor", "_OutlineColor"})
            if (theirs->HasProperty(name)) own->SetColor(name, theirs->GetColor(name));
    other->SetEnabled(false);
}

void RisingPowderVolume::SetColor(Color color, float changeTime) {
    const Material* material = GetLevelMaterial();
    if (!material) return;
    m_ColorChangeTime = changeTime;
    m_CurrentColor = material->GetColor();
    m_NewColor = color;
    m_UpdateColor = true;
}

void RisingPowderVolume::ResetColor() {
    if (Material* material = GetLevelMaterial()) material->SetColor(m_OriginalColor);
}

void RisingPowderVolume::OnUpdate() {
    if (m_UpdateColor && !PauseManager::Instance().IsPaused()) UpdateColor();
}

void RisingPowderVolume::UpdateColor() {
    // A change over 2 seconds gains 0.25 in an update of half a second and ends after four; a time
    // of 0 jumps to the end, which also avoids the division.
    m_CurrentLerpT = m_ColorChangeTime > 0.0f ? m_CurrentLerpT + Time::Delta() / m_ColorChangeTime : 1.0f;
    // The alpha is read from the material anew, so an opacity set elsewhere during the fade is
    // kept.
    if (Material* material = GetLevelMaterial())
        material->SetColor(Lerp(m_CurrentColor, m_NewColor, m_CurrentLerpT).WithAlpha(material->GetColor().a));
    if (m_CurrentLerpT < 1.0f) return;
    m_UpdateColor = false;
    // Back to 0 at the end, or the next change would start out finished.
    m_CurrentLerpT = 0.0f;
}
