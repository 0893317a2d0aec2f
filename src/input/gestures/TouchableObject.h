#pragma once
// A thing of the scene that follows the finger, on both axes or on one, and tells its observers of each touch.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class TouchableObject : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<TouchableObject>& type);

    enum class eAxis { X_AND_Y = 0, X_ONLY = 1, Y_ONLY = 2 };

    // Inactive it can't be hit, and takes no finger.
    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive);
    bool IsDraggable() const { return m_IsDraggable; }
    void SetDraggable(bool isDraggable) { m_IsDraggable = isDraggable; }
    // For steps in which one of several things is chosen.
    bool IsUniqueSelectable() const { return m_IsUniqueSelectableObject; }
    TouchHandler::Priority GetTouchPriority() const { return m_TouchPriority; }
    float GetDeltaTime() const { return m_DeltaTime; }
    Engine::Vector3 GetLastTouchWorldPosition() const { return m_LastTouchWorldPosition; }
    Engine::Vector3 GetDraggingOffset() const { return m_DraggingOffset; }
    void SetDraggingOffset(Engine::Vector3 offset) { m_DraggingOffset = offset; } // for the present touch

    void RegisterTouchableComponent();
    void UnregisterTouchableComponent() { m_TouchableComponent.reset(); }

    // Observers get a TouchableComponentState; a canceled touch has ended for them, too.
    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override { RegisterTouchableComponent(); }
    void OnDestroyed() override;

private:
    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Medium;
    bool m_IsActive = true;
    bool m_SwallowTouches = true;
    bool m_UseMultiTouches = true;
    bool m_CancelPreviousTouches = false; // follows the newest finger alone
    bool m_IsUniqueSelectableObject = false;
    bool m_IsDraggable = true;
    eAxis m_LockToAxis = eAxis::X_AND_Y;
    Engine::Vector3 m_DraggingOffset;
    Engine::Vector3 m_LastTouchWorldPosition;
    float m_DeltaTime = 0.0f;
};
