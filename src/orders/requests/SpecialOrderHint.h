#pragma once
// Before a step begins, the order's card comes down from above and the wishes pulse that can come true here.
// It leaves after a while, or at a tap. The step's screen makes it, and destroys it when it is told.

#include "core/observers/Observer.h"
#include "engine/base/Math.h"
#include "recipes/run/ISpecialOrders.h"

class SpecialOrderItem;
class SpecialOrderRequest;
class UIButton;

class SpecialOrderHint : public Observer, public ISpecialOrderHint {
public:
    static constexpr float SPECIAL_ORDER_DISPLAY_DURATION = 0.5f; // of each slide
    static constexpr float MIN_DISPLAYED_DURATION = 3.0f;

    static void Describe(Engine::Class<SpecialOrderHint>& type);

    void DisplayHint(ISpecialOrder& order, const RecipeStep& step, Engine::Callback<> onHidden) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Vector3 GetPlaceAboveScreen() const;
    void SlideTo(Engine::Vector3 place, void (SpecialOrderHint::*onArrived)(Engine::SceneObject&));
    void OnDisplayed(Engine::SceneObject& card);
    void Hide();
    void OnHidden(Engine::SceneObject& card);

    Engine::Ref<UIButton> m_TouchBlocker;
    Engine::Ref<Engine::Transform> m_DisplayedAnchor;
    Engine::Ref<SpecialOrderItem> m_SpecialOrderItem;
    std::vector<Engine::Ref<SpecialOrderRequest>> m_Requests;
    Engine::Callback<> m_OnHiddenDelegate;
    bool m_IsHintDisplayed = false;
    float m_CurrentDisplayedDuration = 0.0f; // what is left of it
};
