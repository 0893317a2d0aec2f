#pragma once
// Where the player sees an object and where a finger gets it, for scripted touches. All in pixels from the lower left.

#include "engine/base/Math.h"

#include <optional>

namespace Engine {

class Camera;
class Guide;
class SceneObject;

struct Sighting {
    Rect bounds; // of what can be touched of it, else of what it shows; a bare object is a point
    float pixelsPerUnit = 1.0f;
};

// The topmost camera that draws the object's layer onto the screen.
const Camera* FindCameraOf(const SceneObject& object);
// None if its middle isn't on the screen, or while it has shrunk to nothing.
std::optional<Sighting> FindOnScreen(const SceneObject& object);
// A point at which a finger would get it just now, as near its middle as may be.
std::optional<Vector2> FindTouchPoint(const SceneObject& object, const Guide& guide);
bool IsOnScreen(Vector2 pixel);
Vector2 KeepOnScreen(Vector2 pixel);

} // namespace Engine
