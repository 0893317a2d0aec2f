#pragma once
// A rocker: a finger on a half of its collider holds that side's button down. Its observers are told the direction at
// each change and when the finger lifts. Owned by its scene object.

#include "input/touch/BaseTouchable.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class UIButton;

class UIDirectionalButton : public BaseTouchable, public ITouchable {
public:
    static void Describe(Engine::Class<UIDirectionalButton>& type);

    enum class eDirection { NONE, LEFT, RIGHT };
    eDirection Direction() const { return m_CurrentDirection; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void UpdateDirection(Engine::Vector2 place);

    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Critical;
    bool m_SwallowsTouches = true, m_UseMultiTouches = true;
    Engine::Ref<UIButton> m_ButtonLeft, m_ButtonRight;
    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    eDirection m_CurrentDirection = eDirection::NONE;
};
