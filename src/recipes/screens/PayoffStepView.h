#pragma once
// The screen on which the finished dish slides to the middle. The player looks at it as long as he likes.

#include "recipes/screens/PayoffRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

class InterpolationAnimation;
namespace Engine {
class AudioClip;
}

class PayoffStepView : public RecipeStepView<PayoffRecipeStep> {
public:
    static void Describe(Engine::Class<PayoffStepView>& type);

    static constexpr const char* PAYOFF_SCENE_ITEM = "SceneItem"; // the tag of the dish
    static constexpr float PAYOFF_CONFETTI_DURATION = 4.0f;
    static constexpr float SPECIAL_ORDER_ANIMATION_DURATION = 1.0f;
    static constexpr float SPECIAL_ORDER_DELAY = 3.0f;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnViewOpened() override;
    void OnStepStarted() override;
    void OnUpdate() override;

    virtual void StartConfetti();
    virtual void OnConfettiEnded() {} // the last piece has fallen
    // The order's card comes to the front, for subclasses that show one.
    virtual void DisplaySpecialOrder();
    virtual void OnSpecialOrderDisplayed(Engine::SceneObject& card);
    virtual void OnTimerEnded() {}

private:
    Engine::Ref<Engine::SceneObject> m_SpecialOrderItem, m_SpecialOrderAnchor;
    std::shared_ptr<Engine::AudioClip> m_SpecialOrderClip;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
    Engine::Ref<RecipeItem> m_SceneItem;
    Engine::Ref<Engine::SceneObject> m_MainAnchor;
    Engine::Ref<ConfettiMaker> m_ConfettiMaker;
};
