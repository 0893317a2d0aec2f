#pragma once
// Tools for the places of scene objects.

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

class TransformExtensions {
public:
    // Changes the local scale so that the object is this large in the world.
    static void SetLossyScale(Engine::Transform& transform, Engine::Vector3 scale) { transform.SetScale(scale); }
    // To the parent's own place, turn and size.
    static void ResetLocalValues(Engine::Transform& transform);
    // Adds those whose names contain the text: the object itself first, then all below it.
    static void FindChildrenByName(Engine::Transform& transform, std::vector<Engine::Transform*>& list,
                                   std::string_view name, bool ignoreCase);
};
