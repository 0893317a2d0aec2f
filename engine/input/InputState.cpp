#include "engine/input/InputState.h"

#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Screen.h"

#include <algorithm>

namespace Engine {

namespace {
Static<InputState> s_State, s_Above;
Static<bool> s_IsCovered;

constexpr double QuickTap = 0.3;       // seconds between two taps that belong together
constexpr float NearTap = 40.0f;       // and units, 768 to the screen's height
constexpr float Trembling = 20.0f;     // units, of a finger that rests
constexpr float ShortestTime = 0.001f; // speeds are computed from it

bool IsOver(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
}
float UnitsBetween(Vector2 a, Vector2 b) {
    return Distance(a, b) * 768.0f / float(Screen::GetHeight());
}
} // namespace

InputState& InputState::Get() {
    return *s_State;
}
InputState& InputState::GetAbove() {
    return *s_Above;
}
InputState& InputState::GetFed() {
    return IsCovered() ? *s_Above : *s_State;
}
bool InputState::IsCovered() {
    return *s_IsCovered;
}
void InputState::SetCovered(bool isCovered) {
    *s_IsCovered = isCovered;
    if (isCovered) *s_Above = {};
}

void InputState::TakeFingers(float seconds) {
    seconds = std::max(seconds, ShortestTime);
    size_t kept = 0;
    for (size_t i = 0; i < touches.size(); ++i) {
        if (IsOver(touches[i])) continue;
        touches[kept] = touches[i];
        fingers[kept] = {fingers[i].source, fingers[i].restPlace};
        touches[kept].phase = TouchPhase::Stationary;
        touches[kept].movement = {};
        touches[kept].deltaTime = seconds;
        touches[kept].restTime += seconds;
        ++kept;
    }
    touches.resize(kept);
    fingers.resize(kept);

    std::erase_if(fingerNews, [&](const FingerNews& news) { return Take(news, seconds); });
}

// False when it has to wait for the next frame.
bool InputState::Take(const FingerNews& news, float seconds) {
    auto finger =
        std::find_if(fingers.begin(), fingers.end(), [&](const Finger& one) { return one.source == news.finger; });
    if (finger == fingers.end()) {
        if (news.change == Change::Press) Begin(news, seconds);
        return true; // of a finger that was canceled
    }
    if (finger->isWaiting) return false;
    Touch& touch = touches[size_t(finger - fingers.begin())];
    if (finger->hasChanged && !(news.change == Change::Move && touch.phase == TouchPhase::Moved)) {
        finger->isWaiting = true;
        return false;
    }
    switch (news.change) {
    case Change::Press: // the last time it came down, its end got lost
        touch.phase = TouchPhase::Canceled;
        finger->hasChanged = finger->isWaiting = true;
        return false;
    case Change::Move:
        if (news.position == touch.position) return true;
        touch.movement += news.position - touch.position;
        touch.position = news.position;
        touch.phase = TouchPhase::Moved;
        if (UnitsBetween(finger->restPlace, news.position) > Trembling) {
            finger->restPlace = news.position;
            touch.restTime = 0.0f;
            touch.hasMoved = true;
        }
        break;
    case Change::Lift:
        touch.phase = TouchPhase::Ended;
        lastTap = {touch.position, Time::Real(), touch.tapCount};
        break;
    case Change::Cancel:
        touch.phase = TouchPhase::Canceled;
        break;
    }
    finger->hasChanged = true;
    return true;
}

void InputState::Begin(const FingerNews& news, float seconds) {
    for (size_t i = 0; i < touches.size() && !areSeveralAllowed; ++i) {
        if (IsOver(touches[i])) continue;
        touches[i].phase = TouchPhase::Canceled;
        fingers[i].hasChanged = true;
    }
    Touch touch;
    touch.fingerId = FindFreeId();
    touch.position = news.position;
    touch.deltaTime = seconds;
    if (Time::Real() - lastTap.time < QuickTap && UnitsBetween(lastTap.position, news.position) < NearTap)
        touch.tapCount = lastTap.count + 1;
    touches.push_back(touch);
    fingers.push_back({news.finger, news.position, true});
}

int InputState::FindFreeId() const {
    int id = 0;
    while (std::any_of(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.fingerId == id; }))
        ++id;
    return id;
}

void InputState::TakeKeys() {
    wentDown.reset();
    released.reset();
    std::bitset<size_t(Key::Count)> waiting;
    std::erase_if(keyNews, [&](const KeyNews& news) {
        const size_t key = size_t(news.key);
        if (waiting[key] || wentDown[key] || released[key]) {
            waiting[key] = true;
            return false;
        }
        if (held[key] != news.isPress) (news.isPress ? wentDown : released)[key] = true;
        held[key] = news.isPress;
        return true;
    });
}

void InputState::TakeTilt(float seconds) {
    constexpr float Speed = 4.0f; // from upright to its side in a quarter of a second
    float wanted = fedTilt;
    if (held[size_t(Key::Left)]) wanted = -1.0f;
    if (held[size_t(Key::Right)]) wanted = 1.0f;
    const float step = Speed * seconds;
    tilt = std::clamp(wanted, tilt - step, tilt + step);
}

} // namespace Engine
