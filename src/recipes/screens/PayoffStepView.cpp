/*
 * Shows the finished dish and holds the means with which subclasses celebrate. Loading registers
 * the tagged item at the main anchor, opening may take the recipe's photo, and the start of the
 * step shows the next button. StartConfetti and OnSpecialOrderDisplayed both set m_Timer, which
 * OnUpdate counts down until it calls OnTimerEnded. No method here calls StartConfetti or
 * DisplaySpecialOrder, and OnTimerEnded and OnConfettiEnded do nothing until they are overridden.
 */
#include "recipes/screens/PayoffStepView.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/ConfettiMaker.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/IRecipeGallery.h"
#include "recipes/run/RecipeManager.h"

void PayoffStepView::Describe(Engine::Class<PayoffStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("specialOrderItem", &PayoffStepView::m_SpecialOrderItem)
        .Field("specialOrderAnchor", &PayoffStepView::m_SpecialOrderAnchor)
        .Field("specialOrderClip", &PayoffStepView::m_SpecialOrderClip)
        .Field("mainAnchor", &PayoffStepView::m_MainAnchor)
        .Needed()
        .Field("confettiMaker", &PayoffStepView::m_ConfettiMaker);
}

void PayoffStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetRecipeStep()) return;
    m_SceneItem = RecipeManager::Instance().GetRecipeItem(GetRecipeStep()->RetrieveComponentIDByTag(PAYOFF_SCENE_ITEM));
    // When the item isn't found none is registered, and the step still gets its next button.
    if (!m_SceneItem) return;
    const Engine::Transform& anchor = m_MainAnchor->GetTransform();
    RegisterRecipeItem(*m_SceneItem, anchor.GetPosition(), anchor.GetLocalScale(), true, true);
}

void PayoffStepView::OnViewOpened() {
    auto* gallery = CoreServices::Get<IRecipeGallery>();
    // TakeRecipePhotoInPayoff is virtual: a plain payoff answers from its element, a
    // TavrinPayoffRecipeStep always with no.
    if (gallery && GetRecipeStep() && GetRecipeStep()->TakeRecipePhotoInPayoff()) gallery->TakeRecipePhoto();
    RecipeStepView::OnViewOpened();
}

void PayoffStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    ShowNextButton();
}

void PayoffStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    // A timer at zero or below is idle, so OnTimerEnded comes once for each start: 0.01 left less
    // a frame of 0.02 gives -0.01, and the next frame returns here. During a pause the time left
    // stays as it is.
    if (PauseManager::Instance().IsPaused() || m_Timer <= 0.0f) return;
    m_Timer -= Engine::Time::Delta();
    if (m_Timer <= 0.0f) OnTimerEnded();
}

void PayoffStepView::OnNotify(ISubject& subject, const Engine::Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (dynamic_cast<ConfettiMaker*>(&subject)) OnConfettiEnded();
}

void PayoffStepView::StartConfetti() {
    if (m_ConfettiMaker) m_ConfettiMaker->Begin();
    AudioManager::Instance().PlayPayoffSFX(false);
    m_Timer = PAYOFF_CONFETTI_DURATION;
}

void PayoffStepView::DisplaySpecialOrder() {
    if (!m_SpecialOrderItem || !m_SpecialOrderAnchor) return;
    const Engine::Transform& anchor = m_SpecialOrderAnchor->GetTransform();
    auto& animation = InterpolationAnimation::InterpolateObject(
        *m_SpecialOrderItem, anchor.GetPosition(), anchor.GetAngles(), {1, 1, 1}, SPECIAL_ORDER_ANIMATION_DURATION,
        InterpolationAnimation::EaseInOutType::Quad, {this, &PayoffStepView::OnSpecialOrderDisplayed});
    // The goal was read with GetPosition and GetAngles, so it must not be taken as relative to the
    // card's parent.
    animation.SetLocal(false);
    m_CurrentAnimation = &animation;
    animation.StartAnimation();
}

void PayoffStepView::OnSpecialOrderDisplayed(Engine::SceneObject&) {
    // Replaces confetti time that is still running, because both share one timer and the later
    // start decides when it ends.
    m_Timer = SPECIAL_ORDER_DELAY;
    AudioManager::Instance().PlaySFX(m_SpecialOrderClip);
}
