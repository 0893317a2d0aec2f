/*
 * Brings an object, and a camera's zoom if there is one, to a target over time. The Interpolate
 * methods fill a new animation and hand it back idle; StartAnimation then runs a routine that
 * reads the starting placement one frame later, writes a blend on each unpaused frame and finishes
 * on the exact target. The routine and StopAnimation both leave through End, which drops the
 * references, has the child object destroyed and tells the caller last. The static helpers at the
 * bottom supply the easing and the angles.
 */
#include "core/timing/InterpolationAnimation.h"

#include "core/timing/InterpolationAnimationPauseHandler.h"
#include "engine/base/Time.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

Engine::EnumMembers MembersOf(InterpolationAnimation::EaseInOutType) {
    using enum InterpolationAnimation::EaseInOutType;
    return {{"Linear", int(Linear)},
            {"Quad", int(Quad)},
            {"Expo", int(Expo)},
            {"Cubique", int(Cubique)},
            {"QuadEaseOut", int(QuadEaseOut)}};
}

InterpolationAnimation&
InterpolationAnimation::InterpolateObject(Engine::SceneObject& animatedObj, Vector3 newPosition, Vector3 newAngle,
                                          Vector3 newScale, float duration, EaseInOutType easeInOutType,
                                          InterpolationCompleteDelegate interpolationCompleteDelegate, bool canPause,
                                          bool useUnscaleTime) {
    auto& object = Engine::SceneObject::Create(animatedObj.GetName() + "_interpolation", &animatedObj);
    auto& animation = object.AddComponent<InterpolationAnimation>();
    animation.m_InterpolationCompleteDelegate = std::move(interpolationCompleteDelegate);
    // The camera part stays empty here; SetPlacement writes it only when a camera is set, and
    // InterpolateCamera fills it in.
    animation.m_Target = {newPosition, newAngle, newScale, {}};
    animation._Duration = duration;
    animation._EaseInOutType = easeInOutType;
    animation._AnimatedObj = &animatedObj;
    animation._CanPause = canPause;
    animation._IsUsingUnscaledTime = useUnscaleTime;
    return animation;
}

InterpolationAnimation&
InterpolationAnimation::InterpolateCamera(Engine::Camera& animatedCamera, Vector3 newPosition, Vector3 newAngle,
                                          float newSize, float duration, EaseInOutType easeInOutType,
                                          InterpolationCompleteDelegate interpolationCompleteDelegate, bool canPause) {
    // The present scale is passed as the target, so the camera keeps its size. Unscaled time isn't
    // offered here: the move follows game time. The camera can still be added below because
    // nothing runs before StartAnimation.
    auto& animation = InterpolateObject(animatedCamera.GetObject(), newPosition, newAngle,
                                        animatedCamera.GetTransform().GetLocalScale(), duration, easeInOutType,
                                        std::move(interpolationCompleteDelegate), canPause);
    animation._AnimatedCamera = &animatedCamera;
    animation.m_Target.camera = {newSize, newSize};
    return animation;
}

void InterpolationAnimation::OnCreated() {
    GetObject().GetOrAddComponent<InterpolationAnimationPauseHandler>();
}

// The stopped flag tells a copy from an animation that has already ended: End empties the
// reference as well, but has asked for the destruction itself.
void InterpolationAnimation::OnStarted() {
    // It came along when its object was copied, and has nothing to do in the copy.
    if (!_AnimatedObj && !_IsStopped) Engine::Destroy(&GetObject());
}

// If the object goes before the animation has ended, the delegate is dropped without being called.
void InterpolationAnimation::OnDestroyed() {
    m_InterpolationCompleteDelegate = nullptr;
    _AnimatedObj = nullptr;
}

void InterpolationAnimation::StartAnimation() {
    if (_IsStarted) return;
    // Set before the check below, so a start while the object is inactive uses up the only one:
    // later calls return at once.
    _IsStarted = true;
    if (_AnimatedObj && GetObject().IsActive()) StartRoutine(MoveObject());
}

void InterpolationAnimation::StopAnimation(bool callCompleteDelegate) {
    if (!_IsStarted || _IsStopped) return;
    StopAllRoutines();
    End(callCompleteDelegate);
}

void InterpolationAnimation::Pause(bool paused) {
    // Resuming is accepted from anyone; only the request to pause depends on the permission.
    if (!paused || _CanPause) _IsPaused = paused;
}

InterpolationAnimation::Placement InterpolationAnimation::GetPlacement() const {
    const Engine::Transform& transform = _AnimatedObj->GetTransform();
    Placement placement;
    placement.position = _IsLocal ? transform.GetLocalPosition() : transform.GetPosition();
    placement.angles = _IsLocal ? transform.GetLocalAngles() : transform.GetAngles();
    placement.scale = transform.GetLocalScale();
    if (_AnimatedCamera) placement.camera = {_AnimatedCamera->GetOrthographicSize(), _AnimatedCamera->GetFieldOfView()};
    return placement;
}

void InterpolationAnimation::SetPlacement(const Placement& placement) {
    Engine::Transform& transform = _AnimatedObj->GetTransform();
    if (_IsLocal) {
        transform.SetLocalPosition(placement.position);
        transform.SetLocalAngles(placement.angles);
    } else {
        transform.SetPosition(placement.position);
        transform.SetAngles(placement.angles);
    }
    transform.SetLocalScale(placement.scale);
    if (!_AnimatedCamera) return;
    _AnimatedCamera->SetOrthographicSize(placement.camera.x);
    _AnimatedCamera->SetFieldOfView(placement.camera.y);
}

Engine::Routine InterpolationAnimation::MoveObject() {
    // The start is read after this wait, so changes made to the object until then still count.
    co_await Engine::NextFrame();
    Placement start = GetPlacement();
    // Shifts the start by a turn where needed, so that the plain blend below takes the short way
    // round.
    start.angles = GetUniversalAngles(start.angles, m_Target.angles);
    // The limit applies to the squared length, so it stands for a distance of 0.00001.
    const auto areSame = [](Vector3 a, Vector3 b) { return (a - b).SquareLength() < 1e-10f; };
    const bool hasWay = !areSame(start.position, m_Target.position) || !areSame(start.angles, m_Target.angles) ||
                        !areSame(start.scale, m_Target.scale) || start.camera != m_Target.camera;

    float timeLeft = _Duration;
    float progress = 0.0f;
    // With no duration or nothing to change, the loop is skipped and the end comes right after the
    // first wait. A pause holds the loop open even then, so completion waits until it is lifted.
    while ((progress < 1.0f && _Duration > 0.0f && hasWay) || _IsPaused) {
        if (!_IsPaused) {
            timeLeft -= _IsUsingUnscaledTime ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
            // With a duration of 2 and 1.5 left, the time passed is 0.5 and the linear progress
            // 0.25. Paused frames take nothing from the time left.
            progress = GetInterpolationRatio(0.0f, _Duration, _Duration - timeLeft, _EaseInOutType);
            SetPlacement({GetInterpolationVector3(start.position, m_Target.position, progress),
                          GetInterpolationVector3(start.angles, m_Target.angles, progress),
                          GetInterpolationVector3(start.scale, m_Target.scale, progress),
                          Engine::Lerp(start.camera, m_Target.camera, progress)});
        }
        // The wait also follows the last step, so the delegate is told one frame after progress
        // reached 1.
        co_await Engine::NextFrame();
    }
    SetPlacement(m_Target);
    End(true);
}

void InterpolationAnimation::End(bool callCompleteDelegate) {
    _IsStopped = true;
    // Both are moved into locals because OnDestroyed empties the members, and the delegate is
    // called only after this animation has finished with its own state.
    const auto complete = std::exchange(m_InterpolationCompleteDelegate, nullptr);
    const auto animatedObj = std::exchange(_AnimatedObj, nullptr);
    _AnimatedCamera = nullptr;
    Engine::Destroy(&GetObject());
    if (callCompleteDelegate && animatedObj) complete(*animatedObj);
}

float InterpolationAnimation::GetInterpolationRatio(float startValue, float endValue, float currentValue,
                                                    EaseInOutType type) {
    const float length = std::max(startValue, endValue) - startValue;
    const float way = currentValue - startValue;
    // An end at or below the start leaves no length: progress is then 1 from the start value on
    // and 0 before it, without a division by zero.
    const float t = length > 0.0f ? Engine::Clamp01(way / length) : way >= 0.0f ? 1.0f : 0.0f;
    // Halfway, at t = 0.5, Quad gives 0.5, Expo 0.25, Cubique 0.125 and QuadEaseOut 0.75. Quad
    // follows half a cosine wave, slow at both ends. Each curve runs from 0 to 1, which MoveObject
    // needs to leave its loop.
    switch (type) {
    case EaseInOutType::Quad:
        return Engine::Clamp01(0.5f - 0.5f * std::cos(Engine::Pi * t));
    case EaseInOutType::Expo:
        return t * t;
    case EaseInOutType::Cubique:
        return t * t * t;
    case EaseInOutType::QuadEaseOut:
        return Engine::Clamp01(2.0f * t - t * t);
    default:
        return t;
    }
}

float InterpolationAnimation::GetInterpolationFloat(float oldValue, float newValue, float ratio) {
    return Engine::Lerp(oldValue, newValue, ratio);
}

Vector3 InterpolationAnimation::GetInterpolationVector3(Vector3 oldValue, Vector3 newValue, float ratio) {
    return Engine::Lerp(oldValue, newValue, ratio);
}

float InterpolationAnimation::GetUniversalAngle(float currentAngle) {
    // -30 becomes 330 and 400 becomes 40, while exactly 360 stays as it is.
    if (currentAngle < 0.0f) return currentAngle + 360.0f;
    return currentAngle > 360.0f ? currentAngle - 360.0f : currentAngle;
}

float InterpolationAnimation::GetUniversalAngle(float currentAngle, float otherAngle) {
    const float current = GetUniversalAngle(currentAngle);
    // Only the first angle is brought into range; the other is used as given. From 10 to 350 the
    // gap is 340, so 10 becomes 370 and the way is 20 down instead of 340 up.
    if (std::abs(current - otherAngle) <= 180.0f || current == 180.0f) return current;
    return current > 180.0f ? current - 360.0f : current + 360.0f;
}

Vector3 InterpolationAnimation::GetUniversalAngles(Vector3 currentAngle) {
    return {GetUniversalAngle(currentAngle.x), GetUniversalAngle(currentAngle.y), GetUniversalAngle(currentAngle.z)};
}

Vector3 InterpolationAnimation::GetUniversalAngles(Vector3 currentAngle, Vector3 otherAngle) {
    // Each axis finds its short way by itself, so one may be shifted by a turn while the others
    // stay.
    return {GetUniversalAngle(currentAngle.x, otherAngle.x), GetUniversalAngle(currentAngle.y, otherAngle.y),
            GetUniversalAngle(currentAngle.z, otherAngle.z)};
}
