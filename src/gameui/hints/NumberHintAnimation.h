#pragma once
// Lets the number beside an oven's clock pop up with sparkles when the hand reaches it.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class NumberHintAnimation : public Engine::Component {
public:
    static void Describe(Engine::Class<NumberHintAnimation>& type);
    using OnAnimCompleted = Engine::Callback<>;

    static constexpr float PUNCH_AMOUNT = 1.0f;
    static constexpr float PUNCH_DURATION = 0.6f;

    // By the angles of HintArrowPointing. The callback comes for every angle, also when nothing is activated.
    void ShowAnimation(float number, bool activate);
    void HideItems();

    OnAnimCompleted m_OnNumberAnimationOver;

protected:
    void OnStarted() override { HideItems(); }
    void OnUpdate() override;
    void OnDestroyed() override { m_Numbers.clear(); }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_Numbers; // for 15, 30, 45 and 60 minutes
    Engine::Ref<Engine::SceneObject> m_Sparkles;
    Engine::Vector3 m_FifteenDegreesPosition{124, 103, -1}, m_ThirtyDegreesPosition{0, 0, -1},
        m_FortyFiveDegreesPosition{-124, 103, -1}, m_SixtyDegreesPosition{0, 244, -1}; // of the sparkles
    float m_TimeLeft = 0.0f;
};
