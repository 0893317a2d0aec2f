#pragma once
// The base of what turns the samples of fingers into the words of an owner: touched, pressed, tapped, blocked.
// Owned by a component of the scene; it takes itself out of the touch manager when it goes.

#include "input/touch/ITouchHandler.h"
#include "input/touch/TouchHandler.h"

namespace Engine {
class Component;
}

class BaseTouchComponent : public Engine::Object, public ITouchHandler {
public:
    explicit BaseTouchComponent(const Engine::Component& owner);
    ~BaseTouchComponent() override;

    // A second time only changes the priority.
    void RegisterTouchComponent(TouchHandler::Priority priority = TouchHandler::DEFAULT_PRIORITY);
    void UnregisterTouchComponent();

    TouchHandler& GetTouchHandler() { return m_TouchHandler; }
    Engine::SceneObject* GetOwner() const override { return m_Owner.Get(); }

private:
    Engine::Ref<Engine::SceneObject> m_Owner;
    TouchHandler m_TouchHandler;
    bool m_IsRegistered = false;
};
