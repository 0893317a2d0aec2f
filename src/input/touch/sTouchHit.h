#pragma once
// A finger over a handler's collider, at the time of the test. What it points at may be gone since.

#include "engine/scene/Transform.h"
#include "input/touch/TouchHandler.h"

struct sTouchHit {
    Engine::Ref<Engine::Transform> ColliderTransform;
    float Distance = 0.0f; // from the camera
    int FingerId = 0;
    TouchHandler::Priority TouchPriority = TouchHandler::DEFAULT_PRIORITY;

    bool IsOn(const Engine::SceneObject* object) const {
        return ColliderTransform && &ColliderTransform->GetObject() == object;
    }
    // Who is offered the finger first.
    friend bool operator<(const sTouchHit& a, const sTouchHit& b) {
        return a.TouchPriority != b.TouchPriority ? a.TouchPriority < b.TouchPriority : a.Distance < b.Distance;
    }
};
