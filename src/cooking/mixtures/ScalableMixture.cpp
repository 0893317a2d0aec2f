/*
 * Keeps the picture of a mixing bowl in step with what the bowl holds and how it is stirred.
 * UpdateContentAverageTint sets levels and then colours; Mix notes a target velocity and how far
 * the powder is mixed, and OnUpdate turns these into rotation, swirl, sizes and shaking. Both
 * sides share m_MixColor, whose alpha also limits the swirl's opacity. As mixing goes on, the heap
 * shrinks while the batter grows.
 */
#include "cooking/mixtures/ScalableMixture.h"

#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/mixtures/Volume.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/ColorExtensions.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

namespace {

float RatioOf(const Ref<Volume>& volume) {
    return volume ? volume->Ratio() : 0.0f;
}

// A thin layer lets the bowl shine through.
Color Thinned(Color color, const Ref<Volume>& volume) {
    // A ratio of 0.05 leaves a quarter of the colour's alpha, and from 0.2 on it is whole. A
    // missing volume counts as 0, which is wholly clear.
    constexpr float OpaqueFrom = 0.2f;
    return color.WithAlpha(color.a * Clamp01(RatioOf(volume) / OpaqueFrom));
}

MixtureLayer* FindLayer(const Ref<Volume>& volume) {
    return volume ? volume->GetComponentInChildren<MixtureLayer>(Inactive::Included) : nullptr;
}

} // namespace

void ScalableMixture::Describe(Class<ScalableMixture>& type) {
    type.Base<BowlContent>()
        .Field("liquidVortex", &ScalableMixture::m_LiquidVortex)
        .Field("eggLayer", &ScalableMixture::m_EggLayer)
        .Field("liquidVolume", &ScalableMixture::m_LiquidVolume)
        .Field("powderVolume", &ScalableMixture::m_PowderVolume)
        .Field("mixedPowderVolume", &ScalableMixture::m_MixedPowderVolume);
}

void ScalableMixture::OnCreated() {
    BowlContent::OnCreated();
    // Layers and volumes that are inactive now stay out of these lists; a special ingredient can
    // still join m_Layers later.
    for (MixtureLayer* layer : GetComponentsInChildren<MixtureLayer>(Inactive::LeftOut))
        m_Layers.emplace_back(layer);
    for (Volume* volume : GetComponentsInChildren<Volume>(Inactive::LeftOut))
        m_Volumes.emplace_back(volume);
}

// --- Its levels

Volume* ScalableMixture::GetHighestContentVolumeBetweenLiquidAndMixedPowder() const {
    // As long as something is still to melt, the liquid is the answer even when the batter stands
    // higher. The result is null if the chosen volume is missing.
    const bool isBatter = !m_ContainsMeltingIngredientUnmelt && RatioOf(m_MixedPowderVolume) > RatioOf(m_LiquidVolume);
    return (isBatter ? m_MixedPowderVolume : m_LiquidVolume).Get();
}

float ScalableMixture::GetHighestRatioBetweenLiquidAndMixedPowder() const {
    if (RatioOf(m_MixedPowderVolume) <= RatioOf(m_LiquidVolume)) return RatioOf(m_LiquidVolume);
    // Stirring sets the batter's scale directly, so its level is measured from that: a width of
    // 0.6 with a full one of 0.8 gives 0.75.
    return m_MixedPowderVolume->Level().GetLocalScale().x / m_MixedPowderVolume->Full().GetLocalScale().x;
}

float ScalableMixture::GetHighestContentVolumeScale() const {
    float highest = 0.0f;
    for (const auto& volume : m_Volumes)
        highest = std::max(highest, volume->Level().GetLocalScale().x);
    return highest;
}

float ScalableMixture::GetHighestVolumeSize() const {
    float highest = 0.0f;
    for (const auto& volume : m_Volumes)
        if (const Renderer* renderer = volume->GetLevelRenderer())
            highest = std::max(highest, renderer->GetBounds().extents.x);
    return highest;
}

// --- From the bowl

void ScalableMixture::UpdateContentAverageTint(float liquidRatio, float solidRatio, Color averageTint) {
    SetLiquidVolumeRatio(liquidRatio);
    if (m_PowderVolume) {
        m_PowderVolume->SetRatio(solidRatio);
        if (m_MixedPowderVolume) m_MixedPowderVolume->SetRatio(solidRatio);
    }

    const float melted = m_LiquidRatioCausedBySpecialIngredient;
    const bool isMostlyPowder =
        m_PowderVolume && (solidRatio > liquidRatio || (liquidRatio < melted && solidRatio > melted));
    // The ratios must be set before this, as Thinned reads them from the volume that prevails.
    SetMixColor(Thinned(averageTint, isMostlyPowder ? m_PowderVolume : m_LiquidVolume));
    if (MixtureLayer* batter = isMostlyPowder ? FindLayer(m_MixedPowderVolume) : nullptr) batter->SetTint(m_MixColor);
    // The heap shows the powder's own tint, so it is painted after SetMixColor has spread the
    // average.
    if (MixtureLayer* heap = FindLayer(m_PowderVolume)) heap->SetTint(Thinned(m_PowderTint, m_PowderVolume));
}

// What has melted stays, whatever the bowl says of its liquid. Nor does it come back into a bowl that has begun anew.
void ScalableMixture::SetLiquidVolumeRatio(float ratio) {
    const float melted = m_LiquidRatioCausedBySpecialIngredient;
    // With 0.4 melted, a ratio of 0.3 is ignored and 0.5 is set; with nothing melted the level
    // follows up and down.
    if (m_LiquidVolume && (melted == 0.0f || ratio > melted)) m_LiquidVolume->SetRatio(ratio);
}

void ScalableMixture::SetMixColor(Color color) {
    m_MixColor = color;
    SetColors(color);
    // Comes last: the swirl's alpha depends on the new m_MixColor, and SetColors may just have
    // painted the swirl without its opacity.
    SetVortexOpacity(m_VortexOpacity);
}

void ScalableMixture::SetColors(Color color) {
    for (const auto& layer : m_Layers) {
        if (!layer || !layer->CanTintChange()) continue;
        const float lightness = layer->LightnessAmount();
        layer->SetTint(lightness > 0.0f ? ColorExtensions::Lighten(color, lightness)
                                        : ColorExtensions::Darken(color, -lightness));
    }
}

void ScalableMixture::OnSpecialIngredientAdded(SpecialIngredient& piece) {
    MixtureLayer* layer = &piece;
    // A piece may already be listed, from OnCreated or an earlier call, and must not be entered
    // twice.
    if (std::ranges::find(m_Layers, layer) == m_Layers.end()) m_Layers.emplace_back(layer);
}

void ScalableMixture::OnSpecialIngredientRemoved(SpecialIngredient& piece) {
    std::erase(m_Layers, static_cast<MixtureLayer*>(&piece));
}

void ScalableMixture::Reset() {
    DisableLiquidVortex();
    SetEggLayerEnabled(false);
    SetVortexOpacity(0.0f);
    StopMixing();
}

// --- Stirring

void ScalableMixture::Mix(float velocity, float deltaAngle, float mixedRatio) {
    m_LowPassFilterFactor = LOW_PASS_KERNEL_WIDTH_IN_SECONDS;
    m_VortexEnabled = true;
    m_TargetVelocity = velocity;
    if (m_PowderVolume) m_PowderVolume->SetMixedVolume(true);
    if (m_MixedPowderVolume) m_MixedPowderVolume->SetMixedVolume(true);
    if (RatioOf(m_PowderVolume) > 0.0f) m_PowderMixingRatio = mixedRatio;
    UpdateMixingRatioForMeltingIngredient(deltaAngle, mixedRatio);
}

void ScalableMixture::UpdateMixingRatioForMeltingIngredient(float, float ratio) {
    // Stirring can raise the liquid but not lower it. At a level of 0.3, a mixed ratio of 0.5
    // lifts it to 0.5, and the noted value keeps SetLiquidVolumeRatio from bringing it down.
    if (!m_ContainsMeltingIngredientUnmelt || !m_LiquidVolume || ratio <= m_LiquidVolume->Ratio()) return;
    m_LiquidRatioCausedBySpecialIngredient = ratio;
    m_LiquidVolume->SetRatio(ratio);
}

void ScalableMixture::StopMixingSlowly() {
    // m_VortexEnabled stays on, so that OnUpdate can fade the swirl out; StopMixing cuts it off at
    // once.
    m_LowPassFilterFactor = LOW_PASS_KERNEL_WIDTH_IN_SECONDS_ON_STOP;
    m_TargetVelocity = 0.0f;
}

void ScalableMixture::StopMixing() {
    m_VortexEnabled = false;
    m_LowPassValue = m_TargetVelocity = 0.0f;
}

void ScalableMixture::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    // Closes a share of the gap to the target. From 0 towards 100 with a delta of 0.02 seconds,
    // the factor 2 gives 1 degree a second; on stopping, the factor 0.5 takes 100 down to 96.
    m_LowPassValue = Lerp(m_LowPassValue, m_TargetVelocity, Time::Delta() / m_LowPassFilterFactor);
    RotateBy(m_LowPassValue * Time::Delta());
    if (!m_VortexEnabled) {
        if (m_VortexOpacity != 0.0f) SetVortexOpacity(0.0f);
        DisableLiquidVortex();
        return;
    }

    // At 120 degrees a second, either way round, the strength is (120 - 40) / 160 = 0.5.
    const float strength = Clamp01((std::abs(m_LowPassValue) - MIN_VORTEX_VELOCITY_THRESHOLD) /
                                   (MAX_VORTEX_VELOCITY_THRESHOLD - MIN_VORTEX_VELOCITY_THRESHOLD));
    SetVortexOpacity(strength);
    if (RatioOf(m_LiquidVolume) > 0.0f) EnableLiquidVortex();
    if (RatioOf(m_PowderVolume) > 0.0f) {
        EnableMixedPowder();
        UpdatePowderVolumeScaling();
        UpdateMixedPowderVolumeScaling();
        SetShakeIntensity(strength);
        if (m_MixedPowderVolume) ShakeMixedPowderVolume();
    }
    // At or below the lower threshold the swirl ends here; the next Mix switches it on again, and
    // m_LowPassValue goes on from where it is.
    if (strength == 0.0f) m_VortexEnabled = false;
}

void ScalableMixture::SetVortexOpacity(float opacity) {
    m_VortexOpacity = Clamp01(opacity);
    const float alpha = m_VortexOpacity * m_MixColor.a;
    if (m_LiquidVortex) m_LiquidVortex->SetTintAlpha(alpha);
    const Ingredient* egg = m_EggLayer ? RecipeManager::FindIngredient(EGG_INGREDIENT_NAME) : nullptr;
    if (egg) m_EggLayer->SetTint(egg->Tint().WithAlpha(alpha));
}

void ScalableMixture::Turn(Transform& transform, float degrees) {
    if (degrees != 0.0f) transform.SetLocalAngles(transform.GetLocalAngles() + Vector3(0.0f, 0.0f, degrees));
}

void ScalableMixture::RotateBy(float angle) {
    for (const MixtureLayer* layer : {m_LiquidVortex.Get(), m_EggLayer.Get()})
        if (layer) Turn(layer->GetTransform(), angle * layer->RotationScale());
}

void ScalableMixture::EnableLiquidVortex() {
    if (m_LiquidVortex) m_LiquidVortex->SetShown(true);
}

void ScalableMixture::DisableLiquidVortex() {
    if (m_LiquidVortex) m_LiquidVortex->SetShown(false);
}

void ScalableMixture::SetEggLayerEnabled(bool isEnabled) {
    if (m_EggLayer) m_EggLayer->SetShown(isEnabled);
}

void ScalableMixture::EnableMixedPowder() {
    if (Renderer* renderer = m_MixedPowderVolume ? m_MixedPowderVolume->GetLevelRenderer() : nullptr)
        renderer->SetEnabled(true);
}

// The heap only ever sinks here.
void ScalableMixture::UpdatePowderVolumeScaling() {
    const Vector3 full = m_PowderVolume->Full().GetLocalScale();
    // The same length goes off width and height: with a full scale of 1 by 0.8 and a mixing ratio
    // of 0.3 the heap becomes 0.7 by 0.5. At 0.9 the height would be -0.1 and is held at 0.
    const float sunk = Lerp(0.0f, full.x, m_PowderMixingRatio);
    Transform& heap = m_PowderVolume->Level();
    if (heap.GetLocalScale().x > full.x - sunk)
        heap.SetLocalScale({full.x - sunk, std::max(full.y - sunk, 0.0f), 1.0f});
}

void ScalableMixture::UpdateMixedPowderVolumeScaling() {
    if (const Volume* batter = m_MixedPowderVolume.Get())
        batter->Level().SetLocalScale(
            Lerp(batter->Empty().GetLocalScale(), batter->Full().GetLocalScale(), m_PowderMixingRatio));
}

Vector3 ScalableMixture::GetMixedPowderPosition() const {
    // Needs the batter to exist; OnUpdate checks that before it shakes.
    return Lerp(m_MixedPowderVolume->Empty().GetPosition(), m_MixedPowderVolume->Full().GetPosition(),
                m_PowderMixingRatio);
}

void ScalableMixture::ShakeMixedPowderVolume() {
    Transform& batter = m_MixedPowderVolume->Level();
    if (m_ShakeIntensity == 0.0f) {
        batter.SetPosition(GetMixedPowderPosition());
        return;
    }
    const Vector3 way = GetMixedPowderPosition() + m_ShakeOffset - batter.GetPosition();
    // The step can't pass the goal. At intensity 0.5 and a delta of 0.02 seconds it is at most 0.4
    // units.
    const float step = std::min(way.Length(), m_ShakeIntensity * SHAKE_MOVEMENT_FACTOR * Time::Delta());
    // Within one unit of the goal the batter stays put for this update and gets a new offset, at
    // intensity 0.5 up to 1.5 units long.
    if (way.Length() > 1.0f)
        batter.SetPosition(batter.GetPosition() + way.Normalized() * step);
    else
        m_ShakeOffset = Random::InsideUnitSphere().XY() * (m_ShakeIntensity * SHAKE_POSITION_FACTOR);
}
