/*
 * Adds two optional parts to the scalable mixture: a solid layer that turns with the stroke and a
 * powder vortex that is shown, tinted and faded. Apart from the size query, the overrides here run
 * the base version first and then bring these parts up to date. The vortex's alpha belongs to the
 * fading and its colour to the tinting, so neither may overwrite the other.
 */
#include "cooking/mixtures/SweetPieMixture.h"

#include "cooking/mixtures/MixtureLayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void SweetPieMixture::Describe(Class<SweetPieMixture>& type) {
    type.Base<ScalableMixture>()
        .Field("solidLayer", &SweetPieMixture::m_SolidLayer)
        .Field("powderVortex", &SweetPieMixture::m_PowderVortex)
        .Field("powderVortexRatioBeforeDissapearing", &SweetPieMixture::m_PowderVortexRatioBeforeDissapearing);
}

// Half the collider's width serves as a radius: a width of 300 gives 150. Without a solid layer or
// its collider the base decides.
float SweetPieMixture::GetHighestVolumeSize() const {
    const BoxCollider* room = m_SolidLayer ? m_SolidLayer->MixingCollider() : nullptr;
    return room ? room->GetSize().x * 0.5f : ScalableMixture::GetHighestVolumeSize();
}

void SweetPieMixture::Mix(float velocity, float deltaAngle, float mixedRatio) {
    ScalableMixture::Mix(velocity, deltaAngle, mixedRatio);
    RotateSolidLayerBy(deltaAngle);
}

void SweetPieMixture::UpdateContentAverageTint(float liquidRatio, float solidRatio, Color averageTint) {
    ScalableMixture::UpdateContentAverageTint(liquidRatio, solidRatio, averageTint);
    Renderer* renderer = m_PowderVortex ? m_PowderVortex->GetRenderer() : nullptr;
    // The material's present alpha is kept, or a new tint would undo the fading.
    if (Material* material = renderer ? renderer->GetMaterial() : nullptr)
        material->SetColor(m_PowderTint.WithAlpha(material->GetColor().a));
}

void SweetPieMixture::Reset() {
    ScalableMixture::Reset();
    EnablePowderVortex(false);
    // The fading writes alpha only above its threshold, so a faded vortex would stay faint in the
    // next round without this.
    SetPowderVortexAlpha(1.0f);
}

// Half stirred, the powder stays in sight when the swirl has died away.
void SweetPieMixture::OnUpdate() {
    ScalableMixture::OnUpdate();
    // Between 0 and 1 with no swirl neither branch runs, and the vortex stays as it was.
    if (VortexEnabled())
        EnablePowderVortex(true);
    else if (m_PowderMixingRatio == 0.0f || m_PowderMixingRatio >= 1.0f)
        EnablePowderVortex(false);
}

void SweetPieMixture::RotateBy(float angle) {
    ScalableMixture::RotateBy(angle);
    if (m_PowderVortex) Turn(m_PowderVortex->GetTransform(), angle * m_PowderVortex->RotationScale());
}

void SweetPieMixture::RotateSolidLayerBy(float angle) {
    if (SceneObject* pivot = m_SolidLayer ? m_SolidLayer->Pivot() : nullptr)
        Turn(pivot->GetTransform(), angle * m_SolidLayer->RotationScale());
}

void SweetPieMixture::UpdateMixedPowderVolumeScaling() {
    ScalableMixture::UpdateMixedPowderVolumeScaling();
    if (!m_PowderVortex) return;
    if (MixedPowderVolume()) m_PowderVortex->GetTransform().SetPosition(GetMixedPowderPosition());
    const float fadesFrom = m_PowderVortexRatioBeforeDissapearing;
    // With 0.75 as the threshold, a ratio of 0.9 gives 1 - 0.15 / 0.25 = 0.4. Up to the threshold
    // alpha isn't touched.
    if (m_PowderMixingRatio > fadesFrom)
        SetPowderVortexAlpha(Clamp01(1.0f - (m_PowderMixingRatio - fadesFrom) / (1.0f - fadesFrom)));
}

void SweetPieMixture::EnablePowderVortex(bool isEnabled) {
    if (m_PowderVortex) m_PowderVortex->SetShown(isEnabled);
}

void SweetPieMixture::SetPowderVortexAlpha(float alpha) {
    Renderer* renderer = m_PowderVortex ? m_PowderVortex->GetRenderer() : nullptr;
    if (Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetAlpha(alpha);
}
