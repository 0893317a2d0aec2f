#pragma once
// Where the player sees an object, for scripted touches.

#include "engine/base/Math.h"

#include <optional>

namespace Engine {

class SceneObject;

// The middle of what can be touched of it, else of what it shows, in pixels from the lower left corner.
// None if no camera sees it.
std::optional<Vector2> FindOnScreen(const SceneObject& object);

} // namespace Engine
