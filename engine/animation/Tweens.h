#pragma once
// Moves, turns and scales objects from where they are, and shakes them. Runs on while the game is paused.
// One movement of each kind at a time on an object: a new one takes the place of the old, which isn't told.

#include "engine/animation/Easing.h"
#include "engine/base/Object.h"
#include "engine/base/Value.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class SceneObject;

// Arguments by name: Tweens::Move(object, {.position = anchor, .speed = 700, .onComplete = "OnMovedBack"})
struct TweenArguments {
    Vector3 position;          // where to, in the world unless isLocal
    Vector3 rotation;          // angles; each takes the short way
    Vector3 scale;             // always local
    Vector3 amount;            // of a shake or punch
    std::vector<Vector3> path; // points of the world
    float from = 0.0f, to = 0.0f;

    float time = 1.0f;  // seconds
    float speed = 0.0f; // units or degrees a second; above 0 it decides instead of the time
    Ease easeType = Ease::Linear;
    bool isLocal = false;
    bool runsBackAndForth = false; // for ever
    std::string name;

    // Methods of the target, called by name with one argument. Without a target it is the object itself.
    // The end is told in a later frame at the earliest, after the last value was set.
    std::string onComplete;
    Ref<SceneObject> onCompleteTarget;
    Value onCompleteParams;
    std::string onUpdate;
    Ref<SceneObject> onUpdateTarget;
    Value onUpdateParams;
};

class Tweens {
public:
    static void Move(SceneObject& object, TweenArguments arguments);
    static void Rotate(SceneObject& object, TweenArguments arguments);
    static void Scale(SceneObject& object, TweenArguments arguments);
    // Through all points, from the first one on; the object tips about x as the path rises and falls.
    static void MoveAlong(SceneObject& object, TweenArguments arguments);
    // These come on top of where the object is, and are taken away when they end.
    static void ShakePosition(SceneObject& object, TweenArguments arguments);
    static void ShakeRotation(SceneObject& object, TweenArguments arguments);
    static void PunchScale(SceneObject& object, TweenArguments arguments);
    // Hands a number to onUpdate.
    static void Change(SceneObject& object, TweenArguments arguments);

    // At once, without telling anyone.
    static void Stop(SceneObject& object);
    static void StopNamed(std::string_view name); // on every object
    static bool IsRunning(const SceneObject& object);

    // For the frame loop.
    static void AdvanceAll(float seconds);
};

} // namespace Engine
