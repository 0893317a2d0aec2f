/*
 * Turns a pile of ice into liquid as blending goes on: the pile sinks and shakes while the
 * mixture's ratio rises, and at the end the melted water is booked as an ingredient. Init measures
 * the pile, and SetProgress then applies one ratio to mixture and pile together.
 * m_IsBlendingFinished records whether the water has been added, so that a reset takes back just
 * what a finished step put in.
 */
#include "cooking/tools/blenders/IceBlenderContentController.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "cooking/tools/blenders/IceCubeLayerIngredient.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

namespace {
constexpr float FarBelow = -1500.0f;
constexpr float SwirlsFromSpeed = 0.1f, SwirlsUntilRatio = 0.75f;
} // namespace

void IceBlenderContentController::Describe(Class<IceBlenderContentController>& type) {
    type.Base<BlenderContentController>().Field("iceProcessingAnimation",
                                                &IceBlenderContentController::m_IceProcessingAnimation);
}

// Has to run while the pile is at its starting place, because its current local position becomes
// the start of the way down.
void IceBlenderContentController::Init() {
    if (!m_IceCube) m_IceCube = GetComponentInChildren<IceCubeLayerIngredient>(Inactive::Included);
    if (!m_IceCube) return;
    const Transform& pile = m_IceCube->GetTransform();
    m_BottomPosition = {pile.GetPosition().x, m_IceCube->GetLowestIceCubeHeight(), pile.GetPosition().z};
    // The pile sinks by its own height, divided by its scale: from 200 to 260 at scale 2 gives 30.
    const float height = (m_IceCube->GetHighestIceCubePosition() - m_BottomPosition.y) / pile.GetScale().y;
    m_IceCubeStartingPosition = pile.GetLocalPosition();
    m_TargetPosition = m_IceCubeStartingPosition - Vector3(0.0f, height, 0.0f);
}

void IceBlenderContentController::UpdateContentAverageTint(float liquidRatio, float solidRatio, Color averageTint) {
    // Until the step is over, the blending progress stands in for the liquid's share in the tint.
    BlenderContentController::UpdateContentAverageTint(m_IsBlendingFinished ? liquidRatio : m_CurrentRatio, solidRatio,
                                                       averageTint);
}

void IceBlenderContentController::ResetBlendingStep() {
    // Clearing the flag in the same step means that a second reset takes no water away.
    if (std::exchange(m_IsBlendingFinished, false)) AddIceWater(-CrushedMillilitres);
    BlenderContentController::ResetBlendingStep();
    SetProgress(0.0f);
    HideIceProcessing();
}

void IceBlenderContentController::UpdateBlendingAnimation(float speed, float timer, float duration) {
    // The base version is not called, so neither the blender's clips nor the fading of layers is
    // driven from here.
    SetProgress(Clamp01(timer / duration));
    OnMixingAction(m_CurrentRatio);
    // Past three quarters no new swirl is started; one that is playing is left to itself.
    if (speed > SwirlsFromSpeed && m_CurrentRatio < SwirlsUntilRatio) UpdateIceProcessingAnimation();
}

void IceBlenderContentController::OnStepChanged() {
    BlenderContentController::OnStepChanged();
    // Removes the pile even if the step ends before the ratio has reached 1.
    UpdateIceCubePosition(1.0f);
    if (!std::exchange(m_IsBlendingFinished, true)) AddIceWater(CrushedMillilitres);
    HideIceProcessing();
}

void IceBlenderContentController::SetProgress(float ratio) {
    m_CurrentRatio = ratio;
    if (auto* mixture = dynamic_cast<DynamicMixture*>(CurrentBowlContent())) mixture->SetMixtureRatio(ratio);
    // Before blending the bottom lies far below the pile; the measured one counts only once the
    // ratio is above 0.
    if (m_IceCube) m_IceCube->SetBottom(ratio > 0.0f ? m_BottomPosition : Vector3(0.0f, FarBelow, 0.0f));
    UpdateIceCubePosition(ratio);
}

void IceBlenderContentController::AddIceWater(float millilitres) {
    if (!m_Bowl) return;
    // Recipe and bowl get the same amount, so the two stay in step. A negative amount takes the
    // water back.
    RecipeManager::Instance().AddIngredientToRecipe(IceWater, millilitres, BakingEnums::eIngredientUnit::ML);
    m_Bowl->AddIngredient(IceWater, millilitres, false);
}

// --- What is seen of it

void IceBlenderContentController::UpdateIceCubePosition(float ratio) {
    if (!m_IceCube) return;
    m_IceCube->GetObject().SetActive(ratio < 1.0f);
    // The shake is added to the interpolated place and not to the current one, so it does not pile
    // up over the frames.
    m_IceCube->GetTransform().SetLocalPosition(Lerp(m_IceCubeStartingPosition, m_TargetPosition, ratio) +
                                               Vector3(GetShakeOffset(ratio), 0.0f, 0.0f));
}

float IceBlenderContentController::GetShakeOffset(float ratio) {
    constexpr float Reach = 3.0f, Period = 0.05f;
    // Each twentieth of the progress pushes the pile to one side and lets it snap back: a ratio of
    // 0.125 is halfway through a period and gives 3 * sin(0.5), about 1.44. It depends on the
    // ratio alone, so the pile is still when progress is.
    return Reach * std::sin(std::fmod(ratio, Period) / Period);
}

void IceBlenderContentController::UpdateIceProcessingAnimation() {
    if (!m_IceProcessingAnimation) return;
    // HideIceProcessing switches the object off, so it is made active before it plays.
    m_IceProcessingAnimation->GetObject().SetActive(true);
    if (!m_IceProcessingAnimation->IsPlaying()) m_IceProcessingAnimation->Play();
}

void IceBlenderContentController::HideIceProcessing() {
    if (m_IceProcessingAnimation) m_IceProcessingAnimation->GetObject().SetActive(false);
}
