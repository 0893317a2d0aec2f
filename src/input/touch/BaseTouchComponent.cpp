#include "input/touch/BaseTouchComponent.h"

#include "engine/scene/SceneObject.h"
#include "input/touch/TouchManager.h"

BaseTouchComponent::BaseTouchComponent(const Engine::Component& owner)
    : m_Owner(&owner.GetObject()), m_TouchHandler(*this) {}

BaseTouchComponent::~BaseTouchComponent() {
    UnregisterTouchComponent();
}

void BaseTouchComponent::RegisterTouchComponent(TouchHandler::Priority priority) {
    m_TouchHandler.SetPriority(priority);
    if (!m_IsRegistered) m_IsRegistered = TouchManager::Instance().AddTouchHandler(m_TouchHandler);
}

void BaseTouchComponent::UnregisterTouchComponent() {
    if (std::exchange(m_IsRegistered, false) && !TouchManager::IsInstanceNull())
        TouchManager::Instance().RemoveTouchHandler(m_TouchHandler);
}
