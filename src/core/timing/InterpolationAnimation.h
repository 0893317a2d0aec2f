#pragma once
// Moves, turns and scales one object from where it is to given values; the same for a camera's zoom.
// It lives on a child of what it moves, which is made for it and goes when it ends. It starts when told to.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

namespace Engine {
class Camera;
}

class InterpolationAnimation : public Engine::Component {
public:
    enum class EaseInOutType { Linear = 0, Quad = 1, Expo = 2, Cubique = 3, QuadEaseOut = 4 };
    // Told the object that was moved.
    using InterpolationCompleteDelegate = Engine::Callback<Engine::SceneObject&>;

    // Position, angles and scale are all written on every step: pass the present ones for what should stay.
    static InterpolationAnimation& InterpolateObject(Engine::SceneObject& animatedObj, Engine::Vector3 newPosition,
                                                     Engine::Vector3 newAngle, Engine::Vector3 newScale, float duration,
                                                     EaseInOutType easeInOutType,
                                                     InterpolationCompleteDelegate interpolationCompleteDelegate,
                                                     bool canPause = true, bool useUnscaleTime = false);

    // The new size is the camera's orthographic size and its field of view.
    static InterpolationAnimation& InterpolateCamera(Engine::Camera& animatedCamera, Engine::Vector3 newPosition,
                                                     Engine::Vector3 newAngle, float newSize, float duration,
                                                     EaseInOutType easeInOutType,
                                                     InterpolationCompleteDelegate interpolationCompleteDelegate,
                                                     bool canPause = true);

    // In the parent's space unless this is said before the start. The scale is always the object's own.
    void SetLocal(bool isLocal) { _IsLocal = isLocal; }
    // Once. Nothing moves before the next frame, and never if the object is switched off.
    void StartAnimation();
    // Leaves the object where it stands.
    void StopAnimation(bool callCompleteDelegate);
    // Refused for one that can't pause.
    void Pause(bool paused);
    bool CanPause() const { return _CanPause; }

    // Eased progress from 0 to 1.
    static float GetInterpolationRatio(float startValue, float endValue, float currentValue, EaseInOutType type);
    static float GetInterpolationFloat(float oldValue, float newValue, float ratio);
    static Engine::Vector3 GetInterpolationVector3(Engine::Vector3 oldValue, Engine::Vector3 newValue, float ratio);
    // One turn is taken off or added, no more.
    static float GetUniversalAngle(float currentAngle);
    // The angle to start from so that the way to the other one is short: from 350 to 10 it is -10.
    static float GetUniversalAngle(float currentAngle, float otherAngle);
    static Engine::Vector3 GetUniversalAngles(Engine::Vector3 currentAngle);
    static Engine::Vector3 GetUniversalAngles(Engine::Vector3 currentAngle, Engine::Vector3 otherAngle);

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    struct Placement {
        Engine::Vector3 position, angles, scale;
        Engine::Vector2 camera; // orthographic size and field of view
    };

    Engine::Routine MoveObject();
    Placement GetPlacement() const;
    void SetPlacement(const Placement& placement);
    void End(bool callCompleteDelegate);

    InterpolationCompleteDelegate m_InterpolationCompleteDelegate;
    Placement m_Target;
    float _Duration = 0.0f;
    EaseInOutType _EaseInOutType = EaseInOutType::Linear;
    bool _IsLocal = true;
    Engine::Ref<Engine::SceneObject> _AnimatedObj;
    Engine::Ref<Engine::Camera> _AnimatedCamera; // on that object, if it is one that moves
    bool _IsStarted = false;
    bool _IsStopped = false;
    bool _IsPaused = false;
    bool _CanPause = false;
    bool _IsUsingUnscaledTime = false;
};

Engine::EnumMembers MembersOf(InterpolationAnimation::EaseInOutType);
