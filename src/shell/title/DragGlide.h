#pragma once
// A finger that pulls something along one axis, and the glide after it has let go, all in world units.
// Owned by the component that is touched; that one moves its content by what it is told here.

#include "engine/base/Math.h"

#include <optional>

class DragGlide {
public:
    static constexpr float kMaxSpeed = 300.0f;
    static constexpr float kAutoMoveSpeedTrigger = 50.0f; // slower than this, nothing glides
    static constexpr float kMouvementTrigger = 10.0f;     // from here on a touch is a drag
    static constexpr float Deceleration = 400.0f;

    bool IsDragging() const { return m_IsDragging; }
    bool IsGliding() const { return m_IsAutoMoving; }

    // Fingers come in pixels of the screen.
    void Begin(Engine::Vector2 finger, bool isVertical);
    // How far the content follows. None until the touch has become a drag, and in the move that makes it one.
    std::optional<float> Move(Engine::Vector2 finger);
    void End();

    // Once a frame: how far the content glides. None while it doesn't.
    std::optional<float> Glide();
    void StopGlide();

private:
    float ToWorld(Engine::Vector2 finger) const;

    bool m_IsVertical = true;
    float m_LastTouchPosition = 0.0f;
    double m_LastTouchTime = 0.0;
    float m_DragSpeed = 0.0f;
    bool m_IsDragging = false;
    bool m_IsAutoMoving = false;
};
