/*
 * Moves, turns, scales, shakes and punches objects, or leads a number, all through one list of
 * Tween entries. Start adds an entry; its first Advance lets Begin read the object's state and
 * uses share 0, and later ones turn the passed time into an eased share that Apply or PutOn writes
 * to the Transform. Shakes and punches lie on top of the other movements, so AdvanceAll takes them
 * off, runs the rest and puts them on last. Ended entries are marked and erased once the loops are
 * done, as messages may start or stop tweens.
 */
#include "engine/animation/Tweens.h"

#include "engine/base/Happenings.h"
#include "engine/base/Random.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <memory>

namespace Engine {

namespace {

enum class Kind { Move, Rotate, Scale, ShakePosition, ShakeRotation, PunchScale, Change };

struct Tween {
    Kind kind;
    Ref<SceneObject> object;
    TweenArguments arguments;
    bool isBegun = false, isOver = false;
    Vector3 from, to;
    // One entry for each point, the first 0; the last is the path's whole length.
    std::vector<float> distances; // along the path, up to each point
    Vector3 startAngles;
    float passed = 0.0f, duration = 0.0f;
    // Of a shake or punch: what the object has without it, and with it.
    Vector3 plain, shaken;
    bool isApplied = false;

    // These add to what the object has and leave nothing behind; the others set values outright.
    bool IsOffset() const {
        return kind == Kind::ShakePosition || kind == Kind::ShakeRotation || kind == Kind::PunchScale;
    }
    void Begin();
    void Apply(float share);
    void ApplyAlongPath(float share);
    void TakeAway();
    void PutOn(float share);
    Vector3 GetShaken() const;
    void SetShaken(Vector3 value);
};

Static<std::vector<std::unique_ptr<Tween>>> s_Tweens;

// Gives the target as from plus the difference on each axis, so that a plain blend turns by what
// AngleBetween returns.
Vector3 GetNearAngles(Vector3 from, Vector3 to) {
    return from + Vector3(AngleBetween(from.x, to.x), AngleBetween(from.y, to.y), AngleBetween(from.z, to.z));
}

// A smooth curve through all points.
Vector3 GetPointBetween(const std::vector<Vector3>& path, size_t index, float share) {
    // A Catmull-Rom curve. It needs the point before and after; at an end the missing one is
    // mirrored: for 0 and 10 it's -10 before or 20 after.
    const Vector3 a = path[index], b = path[index + 1];
    const Vector3 before = index > 0 ? path[index - 1] : a * 2.0f - b;
    const Vector3 after = index + 2 < path.size() ? path[index + 2] : b * 2.0f - a;
    const float t = share, t2 = t * t, t3 = t2 * t;
    return (a * 2.0f + (b - before) * t + (before * 2.0f - a * 5.0f + b * 4.0f - after) * t2 +
            (a * 3.0f - before - b * 3.0f + after) * t3) *
           0.5f;
}

// Runs in the first Advance, not in Start, so the beginning is where the object stands by then.
void Tween::Begin() {
    isBegun = true;
    Transform& transform = object->GetTransform();
    float distance = 0.0f;
    switch (kind) {
    case Kind::Move:
        if (!arguments.path.empty()) {
            distances.push_back(0.0f);
            for (size_t i = 0; i + 1 < arguments.path.size(); ++i) {
                constexpr int Steps = 10;
                // The curve's length is measured as ten straight pieces between two points.
                for (int step = 0; step < Steps; ++step)
                    distance += Distance(GetPointBetween(arguments.path, i, float(step) / Steps),
                                         GetPointBetween(arguments.path, i, float(step + 1) / Steps));
                distances.push_back(distance);
            }
            startAngles = transform.GetAngles();
        } else {
            from = arguments.isLocal ? transform.GetLocalPosition() : transform.GetPosition();
            to = arguments.position;
            distance = Distance(from, to);
        }
        break;
    case Kind::Rotate:
        from = arguments.isLocal ? transform.GetLocalAngles() : transform.GetAngles();
        to = GetNearAngles(from, arguments.rotation);
        distance = Distance(from, to);
        break;
    case Kind::Scale:
        from = transform.GetLocalScale();
        to = arguments.scale;
        distance = Distance(from, to);
        break;
    case Kind::Change:
        distance = std::abs(arguments.to - arguments.from);
        break;
    default:
        break;
    }
    // A speed above 0 overrules the time: 10 units at speed 5 take 2 seconds.
    duration = arguments.speed > 0.0f ? distance / arguments.speed : arguments.time;
}

void Tween::ApplyAlongPath(float share) {
    const auto& path = arguments.path;
    Transform& transform = object->GetTransform();
    // One point has no stretch to follow, so the object is put there at once.
    if (path.size() == 1) return transform.SetPosition(path[0]);
    const float wanted = distances.back() * share;
    size_t index = 0;
    // Finds the stretch in which the distance lies. With distances 0, 4, 10 and half the way, 5
    // lies in the second, a sixth into it. The bound keeps index + 1 on the path at the full
    // share.
    while (index + 2 < path.size() && distances[index + 1] <= wanted)
        ++index;
    const float length = distances[index + 1] - distances[index];
    const float part = length > 0.0f ? (wanted - distances[index]) / length : 0.0f;
    const Vector3 place = GetPointBetween(path, index, part);
    // A look slightly ahead on the curve gives the direction, at the last point too, where the
    // curve runs on a little.
    const Vector3 direction = GetPointBetween(path, index, part + 0.01f) - place;
    transform.SetPosition(place);
    // Tilts around x alone and keeps y and z from the beginning; climbing at 45 degrees gives -45.
    // Without a direction the angles stay.
    if (direction.Length() > 0.0f)
        transform.SetAngles({std::atan2(-direction.y, Vector2(direction.x, direction.z).Length()) * RadiansToDegrees,
                             startAngles.y, startAngles.z});
}

void Tween::Apply(float share) {
    Transform& transform = object->GetTransform();
    const Vector3 value = share >= 1.0f ? to : from + (to - from) * share; // the end value exactly
    switch (kind) {
    case Kind::Move:
        if (!arguments.path.empty())
            ApplyAlongPath(share);
        else if (arguments.isLocal)
            transform.SetLocalPosition(value);
        else
            transform.SetPosition(value);
        break;
    case Kind::Rotate:
        if (arguments.isLocal)
            transform.SetLocalAngles(value);
        else
            transform.SetAngles(value);
        break;
    case Kind::Scale:
        transform.SetLocalScale(value);
        break;
    default:
        break;
    }
}

Vector3 Tween::GetShaken() const {
    const Transform& transform = object->GetTransform();
    return kind == Kind::ShakePosition   ? transform.GetLocalPosition()
           : kind == Kind::ShakeRotation ? transform.GetLocalAngles()
                                         : transform.GetLocalScale();
}

void Tween::SetShaken(Vector3 value) {
    Transform& transform = object->GetTransform();
    if (kind == Kind::ShakePosition)
        transform.SetLocalPosition(value);
    else if (kind == Kind::ShakeRotation)
        transform.SetLocalAngles(value);
    else
        transform.SetLocalScale(value);
}

void Tween::TakeAway() {
    if (!isApplied || !object) return;
    isApplied = false;
    if (GetShaken() == shaken) SetShaken(plain); // else somebody has put it elsewhere since
}

void Tween::PutOn(float share) {
    plain = GetShaken();
    Vector3 offset;
    if (kind == Kind::PunchScale) {
        // A sine with a period of 0.3 of the share that halves every 0.1; at 0.075 it adds about
        // 0.59 of the amount.
        offset = arguments.amount * (std::exp2(-10.0f * share) * std::sin(share * 2.0f * Pi / 0.3f));
    } else {
        // The range shrinks evenly: an amount of 4 leaves -1 to 1 at share 0.75.
        const Vector3 most = arguments.amount * (1.0f - share);
        offset = {Random::Range(-most.x, most.x), Random::Range(-most.y, most.y), Random::Range(-most.z, most.z)};
    }
    SetShaken(plain + offset);
    // TakeAway compares with this; what was set might read back slightly different.
    shaken = GetShaken(); // as it reads back
    isApplied = true;
}

// A target that is gone drops the call.
void Call(const std::string& method, const Ref<SceneObject>& target, const Value& argument) {
    if (!method.empty() && target) target->SendMessage(method, argument);
}

// Ends without onComplete, and takes off what a shake or punch has put on.
void End(Tween& tween) {
    tween.isOver = true;
    tween.TakeAway();
}

void Start(Kind kind, SceneObject& object, TweenArguments&& arguments) {
    // A new tween replaces one of its kind on the same object, a move along a path included;
    // numbers may run side by side.
    for (const auto& tween : *s_Tweens)
        if (tween->kind == kind && tween->object == &object && kind != Kind::Change) End(*tween);
    if (!arguments.onCompleteTarget) arguments.onCompleteTarget = &object;
    if (!arguments.onUpdateTarget) arguments.onUpdateTarget = &object;
    auto tween = std::make_unique<Tween>();
    tween->kind = kind;
    tween->object = &object;
    tween->arguments = std::move(arguments);
    s_Tweens->push_back(std::move(tween));
}

// Where it stands between its ends, and whether that is the last one.
float GetShare(const Tween& tween, bool& isLast) {
    const float rounds = tween.duration > 0.0f ? tween.passed / tween.duration : 1.0f;
    if (tween.arguments.runsBackAndForth) {
        // Goes up and down: 1.25 rounds give 0.75, 2.25 give 0.25. isLast stays false, so it runs
        // until it is stopped, replaced or without its object.
        const float place = std::fmod(rounds, 2.0f);
        return place > 1.0f ? 2.0f - place : place;
    }
    isLast = rounds >= 1.0f;
    return std::min(rounds, 1.0f);
}

void Advance(Tween& tween, float seconds) {
    if (!tween.object) return End(tween);
    if (!tween.object->IsActive()) return; // it waits
    bool isLast = false;
    float share = 0.0f;
    // The first call passes no time, so even a tween of duration 0 shows its beginning before it
    // ends.
    if (tween.isBegun) {
        tween.passed += seconds;
        share = GetShare(tween, isLast);
    } else {
        tween.Begin();
    }
    const float eased = ApplyEase(tween.arguments.easeType, share);
    Value number;
    if (tween.IsOffset()) {
        // At the end nothing is put on: AdvanceAll has taken the last offset off already, which
        // leaves the plain value.
        if (!isLast) tween.PutOn(eased);
    } else {
        tween.Apply(isLast ? 1.0f : eased);
        if (tween.kind == Kind::Change)
            number = isLast ? tween.arguments.to
                            : tween.arguments.from + (tween.arguments.to - tween.arguments.from) * eased;
    }
    const TweenArguments& arguments = tween.arguments;
    // A Change sends its present number in place of the parameters.
    Call(arguments.onUpdate, arguments.onUpdateTarget, number.IsNone() ? arguments.onUpdateParams : number);
    // onUpdate may have stopped it, and then onComplete isn't sent.
    if (!isLast || tween.isOver) return;
    tween.isOver = true; // the call may start the next one
    Call(arguments.onComplete, arguments.onCompleteTarget, arguments.onCompleteParams);
}

} // namespace

void Tweens::Move(SceneObject& object, TweenArguments arguments) {
    // Begin and Apply go by the path, so a leftover one would win over the position.
    arguments.path.clear();
    Start(Kind::Move, object, std::move(arguments));
}
void Tweens::MoveAlong(SceneObject& object, TweenArguments arguments) {
    if (!arguments.path.empty()) Start(Kind::Move, object, std::move(arguments));
}
void Tweens::Rotate(SceneObject& object, TweenArguments arguments) {
    Start(Kind::Rotate, object, std::move(arguments));
}
void Tweens::Scale(SceneObject& object, TweenArguments arguments) {
    Start(Kind::Scale, object, std::move(arguments));
}
void Tweens::ShakePosition(SceneObject& object, TweenArguments arguments) {
    Happenings::Tell(Happening::Shake, {}, object.GetName());
    Start(Kind::ShakePosition, object, std::move(arguments));
}
void Tweens::ShakeRotation(SceneObject& object, TweenArguments arguments) {
    Happenings::Tell(Happening::Shake, {}, object.GetName());
    Start(Kind::ShakeRotation, object, std::move(arguments));
}
void Tweens::PunchScale(SceneObject& object, TweenArguments arguments) {
    Happenings::Tell(Happening::Shake, {}, object.GetName());
    Start(Kind::PunchScale, object, std::move(arguments));
}
void Tweens::Change(SceneObject& object, TweenArguments arguments) {
    Start(Kind::Change, object, std::move(arguments));
}

void Tweens::Stop(SceneObject& object) {
    // Marks and doesn't erase, so a message may call this while AdvanceAll runs.
    for (const auto& tween : *s_Tweens)
        if (tween->object == &object && !tween->isOver) End(*tween);
}
void Tweens::StopNamed(std::string_view name) {
    for (const auto& tween : *s_Tweens)
        if (tween->arguments.name == name && !tween->isOver) End(*tween);
}
bool Tweens::IsRunning(const SceneObject& object) {
    return std::any_of(s_Tweens->begin(), s_Tweens->end(),
                       [&](const auto& tween) { return !tween->isOver && tween->object == &object; });
}

void Tweens::AdvanceAll(float seconds) {
    auto& tweens = *s_Tweens;
    // Shakes are taken away first, so that the movements below them see the object's own place, and come last again.
    for (const auto& tween : tweens)
        if (tween->object && tween->object->IsActive()) tween->TakeAway();
    const size_t count = tweens.size(); // calls may add more
    for (bool areOffsets : {false, true})
        for (size_t i = 0; i < count; ++i)
            if (Tween& tween = *tweens[i]; !tween.isOver && tween.IsOffset() == areOffsets) Advance(tween, seconds);
    std::erase_if(tweens, [](const auto& tween) { return tween->isOver; });
}

} // namespace Engine
