/*
 * Passes an event on to the Subject's observers, without data; the described method name makes it
 * reachable.
 */
#include "graphics/animations/AnimationEventListener.h"

#include "engine/base/Value.h"
#include "engine/data/Describe.h"

void AnimationEventListener::Describe(Engine::Class<AnimationEventListener>& type) {
    type.Base<Subject>().Method("OnEvent", &AnimationEventListener::OnEvent);
}

void AnimationEventListener::OnEvent() {
    NotifyObservers(nullptr);
}
