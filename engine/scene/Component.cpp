/*
 * Passes on what a component is asked to do: switching and routines go to World, calls by name to
 * the methods its class lists. A delayed call is itself a routine of the component, so it ends
 * when the component's routines are stopped. GetTransform and CallByName need the object and the
 * class that SceneObject::Attach sets after construction.
 */
#include "engine/scene/Component.h"

#include "engine/base/Value.h"
#include "engine/data/ClassInfo.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {
Routine CallAfter(Ref<Component> component, std::string method, float seconds) {
    co_await Seconds(seconds);
    if (component) component->CallByName(method, Value());
}
} // namespace

Component::Component() = default;
Component::~Component() = default;

Transform& Component::GetTransform() const {
    return m_Object->GetTransform();
}

void Component::SetEnabled(bool isEnabled) {
    if (m_IsEnabled == isEnabled) return;
    m_IsEnabled = isEnabled;
    // On an inactive object only the flag changes; SceneObject::UpdateActivity hands the
    // components to World when the object's activity changes.
    if (!m_Object || !m_Object->IsActive()) return;
    if (isEnabled)
        World::SwitchOn(*this);
    else
        World::SwitchOff(*this);
}

bool Component::IsActiveAndEnabled() const {
    return m_IsEnabled && m_Object && m_Object->IsActive() && !m_IsGone;
}

bool Component::IsGoing() const {
    return m_IsGoing || (m_Object && m_Object->IsGoing());
}

RoutineHandle Component::StartRoutine(Routine routine, std::string_view name) {
    return World::Start(*this, std::move(routine), name);
}
void Component::StopRoutine(RoutineHandle& routine) {
    if (routine.IsRunning()) World::Stop(*this, routine.m_Routine.Get());
    routine = {};
}
void Component::StopRoutines(std::string_view name) {
    World::StopByName(*this, name);
}
void Component::StopAllRoutines() {
    World::StopAll(*this);
}

bool Component::CallByName(std::string_view method, const Value& argument) {
    const Method* found = m_Class->FindMethod(method);
    if (!found) return false;
    found->call(*this, argument);
    return true;
}

void Component::CallByNameLater(std::string_view method, float seconds) {
    // The routine bears the method's name, so StopRoutines with that name cancels the pending
    // call.
    StartRoutine(CallAfter(this, std::string(method), seconds), method);
}

} // namespace Engine
