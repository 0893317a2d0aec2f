#pragma once
// Where code asks for marks in the world. One for the whole game, made when it is first asked for.
// This one hands out none, so that a forgotten call costs a player nothing; a developer's may derive from it.

#include "core/singletons/SingletonComponent.h"
#include "graphics/helpers/Gizmo.h"

class GizmoManager : public SingletonComponent<GizmoManager> {
public:
    virtual Gizmo* DrawGizmoDot(Engine::Vector3 position, Engine::Color color, float radius, bool isAutoDestroy,
                                float autoDestroyDelay) {
        return nullptr;
    }
    virtual Gizmo* DrawGizmoLine(Engine::Vector3 beginPosition, Engine::Vector3 endPosition, Engine::Color color,
                                 bool isAutoDestroy, float autoDestroyDelay) {
        return nullptr;
    }
    virtual Gizmo* DrawPolygon(Engine::FlatPolygonCollider& polygon, Engine::Color color, bool isAutoDestroy,
                               float autoDestroyDelay) {
        return nullptr;
    }
};
