#pragma once
// A thing that is handled with a gesture rather than a plain drag. Which one is chosen by its behaviour type.
// Observers hear the touch itself first, then what became of the gesture.

#include "core/observers/Subject.h"
#include "input/gestures/TouchBehaviour.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class TouchController : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<TouchController>& type);

    enum class eTouchBehaviour { Standard = 0, Drag, Swipe, Flick, Crank, CrankFlick, DragLimited, CircleAnywhere };
    enum class eTouchBehaviourSuccessEvent { SUCCESS = 0, FAIL = 1 };

    eTouchBehaviour GetTouchBehaviourType() const { return m_TouchBehaviourType; }
    // A new behaviour object with settings of its own. Swipe and Crank have none: the present one stays.
    void SetTouchBehaviourType(eTouchBehaviour type);
    TouchBehaviour& GetTouchBehaviour() const { return *m_TouchBehaviour; }
    // None unless it has this gesture now.
    template <class T>
    T* GetTouchBehaviour() const {
        return dynamic_cast<T*>(m_TouchBehaviour.get());
    }

    // Inactive it can't be hit, takes no finger, and hears no more of the one that it holds.
    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive);
    bool IsDraggable() const { return m_IsDraggable; }
    TouchHandler::Priority GetTouchPriority() const { return m_TouchPriority; }
    Engine::Vector3 GetStartPositionWithOffset() const {
        return m_TouchBehaviour->GetStartPosition() + m_TouchBehaviour->GetDraggingOffset();
    }

    void RegisterTouchableComponent();
    void UnregisterTouchableComponent() { m_TouchableComponent.reset(); }
    void Notify(eTouchBehaviourSuccessEvent outcome) { NotifyObservers(outcome); }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    virtual void InitValues() { m_TouchBehaviour->SetLockAxis(m_LockAxis); }

private:
    void InitBehaviour();
    std::unique_ptr<TouchBehaviour> MakeBehaviour(); // none for a type that has none

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    std::unique_ptr<TouchBehaviour> m_TouchBehaviour = std::make_unique<TouchBehaviour>(*this);
    std::vector<std::unique_ptr<TouchBehaviour>> m_OldBehaviours; // one of them may have asked for the change
    eTouchBehaviour m_TouchBehaviourType = eTouchBehaviour::Standard;
    bool m_IsActive = true;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Medium;
    bool m_SwallowTouches = true;
    bool m_UseMultiTouches = true;
    bool m_IsDraggable = false;
    TouchBehaviour::eAxis m_LockAxis = TouchBehaviour::eAxis::X_AND_Y;
};
