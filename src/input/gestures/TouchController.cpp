#include "input/gestures/TouchController.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "input/gestures/CircleAnywhereBehaviour.h"
#include "input/gestures/CrankFlickBehaviour.h"
#include "input/gestures/DragBehaviour.h"
#include "input/gestures/DragLimitedBehaviour.h"
#include "input/gestures/FlickBehaviour.h"

using State = TouchableComponent::TouchableComponentState;

static Engine::EnumMembers MembersOf(TouchController::eTouchBehaviour) {
    using enum TouchController::eTouchBehaviour;
    return {{"Standard", int(Standard)},
            {"Drag", int(Drag)},
            {"Swipe", int(Swipe)},
            {"Flick", int(Flick)},
            {"Crank", int(Crank)},
            {"CrankFlick", int(CrankFlick)},
            {"DragLimited", int(DragLimited)},
            {"CircleAnywhere", int(CircleAnywhere)}};
}

void TouchController::Describe(Engine::Class<TouchController>& type) {
    type.Base<Subject>().Field("touchBehaviourType", &TouchController::m_TouchBehaviourType);
    type.Field("isActive", &TouchController::m_IsActive).Field("touchPriority", &TouchController::m_TouchPriority);
    type.Field("swallowTouches", &TouchController::m_SwallowTouches);
    type.Field("useMultiTouches", &TouchController::m_UseMultiTouches);
    type.Field("isDraggable", &TouchController::m_IsDraggable).Field("lockAxis", &TouchController::m_LockAxis);
}

void TouchController::OnCreated() {
    RegisterTouchableComponent();
    InitBehaviour();
}

void TouchController::OnDestroyed() {
    Subject::OnDestroyed();
    UnregisterTouchableComponent();
}

void TouchController::RegisterTouchableComponent() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetSwallowsTouches(m_SwallowTouches);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
}

void TouchController::SetTouchBehaviourType(eTouchBehaviour type) {
    m_TouchBehaviourType = type;
    InitBehaviour();
}

void TouchController::InitBehaviour() {
    if (auto behaviour = MakeBehaviour())
        m_OldBehaviours.push_back(std::exchange(m_TouchBehaviour, std::move(behaviour)));
    if (m_TouchableComponent) {
        // Where a finger may circle anywhere, a thumb rests, too: the newest one draws.
        const bool isAnywhere = m_TouchBehaviourType == eTouchBehaviour::CircleAnywhere;
        m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches || isAnywhere);
        m_TouchableComponent->GetTouchHandler().SetCancelPreviousTouches(isAnywhere);
        m_TouchableComponent->GetTouchHandler().SetKeepsBusyTouches(isAnywhere);
        m_TouchableComponent->GetTouchHandler().SetTakesPassingTouches(isAnywhere);
    }
    InitValues();
}

std::unique_ptr<TouchBehaviour> TouchController::MakeBehaviour() {
    switch (m_TouchBehaviourType) {
    case eTouchBehaviour::Drag:
        return std::make_unique<DragBehaviour>(*this);
    case eTouchBehaviour::Flick:
        return std::make_unique<FlickBehaviour>(*this);
    case eTouchBehaviour::CrankFlick:
        return std::make_unique<CrankFlickBehaviour>(*this);
    case eTouchBehaviour::DragLimited:
        return std::make_unique<DragLimitedBehaviour>(*this);
    case eTouchBehaviour::CircleAnywhere:
        return std::make_unique<CircleAnywhereBehaviour>(*this);
    case eTouchBehaviour::Swipe:
    case eTouchBehaviour::Crank:
        return nullptr;
    case eTouchBehaviour::Standard:
        break;
    }
    return std::make_unique<TouchBehaviour>(*this);
}

void TouchController::SetActive(bool isActive) {
    m_IsActive = isActive;
    if (auto* collider = GetComponent<Engine::Collider>()) collider->SetEnabled(isActive);
}

bool TouchController::OnTouchBegan(const TouchEvent& evt) {
    m_OldBehaviours.clear();
    if (!m_IsActive) return false;
    NotifyObservers(State::TouchBegan);
    return m_TouchBehaviour->OnTouchBegan(evt);
}

void TouchController::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsActive) return;
    NotifyObservers(State::TouchMoved);
    m_TouchBehaviour->OnTouchMoved(evt);
}

void TouchController::OnTouchEnded(const TouchEvent& evt) {
    if (!m_IsActive) return;
    NotifyObservers(State::TouchEnded);
    m_TouchBehaviour->OnTouchEnded(evt);
}
