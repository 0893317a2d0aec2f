#include "techniques/dough/assembling/Assemblable.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "input/gestures/TouchableObject.h"

using namespace Engine;
using TouchState = TouchableComponent::TouchableComponentState;

static EnumMembers MembersOf(Assemblable::eMoveDirection) {
    return {{"UP", int(Assemblable::eMoveDirection::UP)}, {"DOWN", int(Assemblable::eMoveDirection::DOWN)}};
}

void Assemblable::Describe(Class<Assemblable>& type) {
    type.Base<SubjectObserver>()
        .Field("touchableObject", &Assemblable::m_touchableObject)
        .Field("moveDirection", &Assemblable::m_MoveDirection);
}

void Assemblable::OnStarted() {
    SubjectObserver::OnStarted();
    if (const auto* collider = GetComponent<Collider>()) {
        const Vector3 extents = collider->GetBounds().extents;
        m_MinDessertPartExtents = std::min({extents.x, extents.y, extents.z});
    }
    if (m_touchableObject) m_touchableObject->RegisterObserver(*this);
}

void Assemblable::OnNotify(ISubject& subject, const Value& args) {
    if (const auto* touchable = dynamic_cast<TouchableObject*>(&subject); touchable && IsEnabled() && !m_IsAssembling) {
        if (args == Value(TouchState::TouchBegan)) OnTouchBegan(touchable->GetLastTouchWorldPosition());
        if (args == Value(TouchState::TouchEnded)) OnTouchEnded(touchable->GetLastTouchWorldPosition());
    }
    SubjectObserver::OnNotify(subject, args);
}

void Assemblable::OnTouchEnded(Vector3 position) {
    const Vector2 way = (position - m_LastTouchedPosition).XY();
    const float forward = m_MoveDirection == eMoveDirection::UP ? way.y : -way.y;
    m_IsAssembling = way.Length() > m_MinDessertPartExtents + MOVE_DISTANCE_THRESHOLD && forward > std::abs(way.x);
    if (m_IsAssembling)
        NotifyObservers({});
    else
        m_OnMissed.Raise();
}
