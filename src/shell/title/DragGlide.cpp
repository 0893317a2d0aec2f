/*
 * Turns finger positions into distances for a caller to apply, first while dragging and then while
 * slowing down. Begin must precede Move, and End decides from the last drag speed whether Glide
 * has anything to give. Both phases share that speed.
 */
#include "shell/title/DragGlide.h"

#include "engine/base/Time.h"
#include "engine/graphics/renderers/Camera.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchManager.h"

#include <algorithm>

using namespace Engine;

float DragGlide::ToWorld(Vector2 finger) const {
    const Camera* camera = GameCameras::GetMain();
    return (m_IsVertical ? finger.y : finger.x) / (camera ? camera->GetPixelsPerUnit() : 1.0f);
}

void DragGlide::Begin(Vector2 finger, bool isVertical) {
    *this = {};
    m_IsVertical = isVertical;
    m_LastTouchPosition = ToWorld(finger);
}

std::optional<float> DragGlide::Move(Vector2 finger) {
    const float position = ToWorld(finger), change = position - m_LastTouchPosition;
    // The last position stays put below the trigger, so small moves add up: 6 and then 5 units
    // make 11 and start a drag.
    if (!m_IsDragging && std::abs(change) <= kMouvementTrigger) return std::nullopt;
    m_LastTouchPosition = position;
    // In the move that starts the drag this span is measured from zero and means nothing, so the
    // return below skips it.
    const float seconds = float(Time::Game() - std::exchange(m_LastTouchTime, Time::Game()));
    if (!std::exchange(m_IsDragging, true)) return std::nullopt;
    if (seconds > 0.0f)
        m_DragSpeed = std::clamp(change / seconds, -kMaxSpeed, kMaxSpeed); // a frame may bring two moves
    return change;
}

void DragGlide::End() {
    m_IsAutoMoving = std::abs(m_DragSpeed) > kAutoMoveSpeedTrigger;
    m_IsDragging = false;
}

std::optional<float> DragGlide::Glide() {
    if (!m_IsAutoMoving) return std::nullopt;
    const float slowed = std::abs(m_DragSpeed) - Time::Delta() * Deceleration;
    if (slowed <= 0.0f || !TouchManager::Instance().IsHandlingTouches()) { // a window opens before it
        StopGlide();
        return std::nullopt;
    }
    m_DragSpeed = std::copysign(slowed, m_DragSpeed);
    return Time::Delta() * m_DragSpeed;
}

void DragGlide::StopGlide() {
    m_IsAutoMoving = false;
    m_DragSpeed = 0.0f;
}
