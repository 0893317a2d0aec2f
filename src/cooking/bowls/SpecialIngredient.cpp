/*
 * Shows how far a solid piece has been mixed in, either by shrinking its visuals or by playing a
 * melting clip once. Props hand over their objects, which become children of the piece; OnMixed
 * then drives them with a ratio that only grows, until Reset starts again from 0.
 */
#include "cooking/bowls/SpecialIngredient.h"

#include "cooking/ingredients/EggSlideAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

namespace {

// It stays where it is seen, and sinks to the depth at which things lie in the bowl.
void Adopt(SceneObject& piece, SceneObject& visual) {
    visual.SetParent(&piece, Keep::World);
    // The parent has to be set first, as the local position is measured from it.
    visual.GetTransform().SetLocalPosition(visual.GetTransform().GetLocalPosition().XY());
}

} // namespace

void SpecialIngredient::Describe(Class<SpecialIngredient>& type) {
    type.Base<MixtureLayer>();
}

void SpecialIngredient::AddIngredientVisual(SceneObject* visual) {
    if (!visual ||
        std::ranges::any_of(m_SpecialIngredientVisual, [&](const auto& info) { return info.Visual == visual; }))
        return;
    Adopt(GetObject(), *visual);
    visual->SetActive(true);
    // The scale is read after the adoption, because a new parent can change the local scale.
    m_SpecialIngredientVisual.push_back({visual, GetRestingScale(*visual)});
}

Vector3 SpecialIngredient::GetRestingScale(const SceneObject& visual) const {
    return visual.GetTransform().GetLocalScale();
}

void SpecialIngredient::OnMixed(float ratio) {
    // A lower ratio than before changes nothing. The size is worked out from the stored scale, so
    // calls don't add up: at 0.25 a width of 2 becomes 1.5, and a later 0.1 leaves it at 1.5.
    // Depth isn't shrunk.
    m_MixedRatio = std::max(m_MixedRatio, ratio);
    const float left = Clamp01(1.0f - m_MixedRatio);
    for (const auto& [visual, scale] : m_SpecialIngredientVisual)
        if (visual) visual->GetTransform().SetLocalScale({scale.XY() * left, visual->GetTransform().GetLocalScale().z});
}

void SpecialIngredient::Reset() {
    // This has to precede OnMixed, which would otherwise keep the old, higher ratio.
    m_MixedRatio = 0.0f;
    m_IsLiquidAdded = false;
    OnMixed(0.0f);
}

// --- Melting

void MeltingSpecialIngredient::Describe(Class<MeltingSpecialIngredient>& type) {
    type.Base<SpecialIngredient>()
        .Field("meltingAnimation", &MeltingSpecialIngredient::m_MeltingAnimation)
        .Field("idleAnimation", &MeltingSpecialIngredient::m_IdleAnimation);
}

void MeltingSpecialIngredient::AddMeltingAnimation(ClipPlayer* meltingAnimation) {
    if (!meltingAnimation || std::ranges::find(m_MeltingAnimations, meltingAnimation) != m_MeltingAnimations.end())
        return;
    Adopt(GetObject(), meltingAnimation->GetObject());
    m_MeltingAnimations.emplace_back(meltingAnimation);
}

void MeltingSpecialIngredient::RemoveMeltingAnimation(ClipPlayer* meltingAnimation) {
    std::erase(m_MeltingAnimations, meltingAnimation);
}

void MeltingSpecialIngredient::OnMixed(float ratio) {
    m_MixedRatio = std::max(m_MixedRatio, ratio);
    // The clip starts once, above 0.2 and below 1: a jump from 0.1 straight to 1 plays nothing.
    // While the piece is inactive it isn't marked as melted, so a later call can still start it.
    if (m_MixedRatio > RATIO_NEEDED_TO_PLAY_MELTING_ANIMATION && m_MixedRatio < 1.0f && !m_HasMelt &&
        GetObject().IsActive())
        PlayMeltingAnimation();
}

void MeltingSpecialIngredient::Reset() {
    // The base calls this class's OnMixed with 0, which is too low to start the melting clip.
    SpecialIngredient::Reset();
    m_HasMelt = false;
    PlayIdleAnimation();
}

void MeltingSpecialIngredient::PlayMeltingAnimation() {
    m_HasMelt = true;
    PlayOnAll(m_MeltingAnimation);
}

void MeltingSpecialIngredient::PlayIdleAnimation() {
    PlayOnAll(m_IdleAnimation);
}

void MeltingSpecialIngredient::PlayOnAll(const std::string& clip) {
    // A clip without a name in the data is simply not played, though PlayMeltingAnimation still
    // marks the piece as melted.
    if (clip.empty()) return;
    for (const auto& part : m_MeltingAnimations)
        if (part) part->Play(clip);
}

// --- Eggs

Vector3 EggSpecialIngredient::GetRestingScale(const SceneObject& visual) const {
    const auto* slide = visual.GetComponent<EggSlideAnimation>();
    // The scale of the moment would be wrong during the slide: shrinking, and a later Reset, would
    // start from a size the egg only passed through.
    return slide ? slide->TargetLocalScale() : SpecialIngredient::GetRestingScale(visual);
}
