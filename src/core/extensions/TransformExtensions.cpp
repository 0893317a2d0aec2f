/*
 * Puts a transform back to its parent's place and searches a tree of scene objects by name, depth
 * first.
 */
#include "core/extensions/TransformExtensions.h"

#include "core/extensions/StringExtensions.h"

void TransformExtensions::ResetLocalValues(Engine::Transform& transform) {
    transform.SetLocalScale({1.0f, 1.0f, 1.0f});
    transform.SetLocalPosition({});
    transform.SetLocalAngles({});
}

// The list is added to and never cleared, so one list can gather several searches. An empty name
// matches every object.
void TransformExtensions::FindChildrenByName(Engine::Transform& transform, std::vector<Engine::Transform*>& list,
                                             std::string_view name, bool ignoreCase) {
    const auto comparison =
        ignoreCase ? StringComparison::InvariantCultureIgnoreCase : StringComparison::InvariantCulture;
    const Engine::SceneObject& object = transform.GetObject();
    if (StringExtensions::Contains(object.GetName(), name, comparison)) list.push_back(&transform);
    for (int i = 0; i < object.CountChildren(); ++i)
        FindChildrenByName(object.GetChild(i)->GetTransform(), list, name, ignoreCase);
}
