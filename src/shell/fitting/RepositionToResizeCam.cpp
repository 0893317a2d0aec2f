/*
 * Moves an object as the area seen by an orthographic camera grows or shrinks against the designed
 * size. Updates and the camera manager's size event both lead to Refresh(), which compares the
 * visible size with the last one used and moves the object only on a change or when forced.
 */
#include "shell/fitting/RepositionToResizeCam.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "native/ScreenSafeArea.h"
#include "shell/cameras/CameraManager.h"

using Engine::Vector2;
using Engine::Vector3;

void RepositionToResizeCam::Describe(Engine::Class<RepositionToResizeCam>& type) {
    type.Field("camera", &RepositionToResizeCam::m_Camera)
        .Field("repositionAxis", &RepositionToResizeCam::m_RepositionAxis)
        .Field("defaultSize", &RepositionToResizeCam::m_DefaultSize)
        .Field("tweakOffset", &RepositionToResizeCam::m_TweakOffset)
        .Field("useAbsolutePosition", &RepositionToResizeCam::m_UseAbsolutePosition)
        .Field("respectSafeArea", &RepositionToResizeCam::m_RespectSafeArea);
}

void RepositionToResizeCam::OnCreated() {
    // Setup() has to come first: it records the start position before the forced refresh moves the
    // object.
    Setup();
    ForceRefresh();
    CameraManager::OnOrthograpicCameraSizeChanged().Add(this, &RepositionToResizeCam::OnCameraSizeChanged);
}

void RepositionToResizeCam::Setup() {
    if (!m_Camera) m_Camera = CameraManager::Instance().GUICamera();
    // Refresh() calls Setup() again while there is no camera; the start position must still be
    // taken only once.
    if (std::exchange(m_Initialized, true)) return;
    m_StartPosition = GetTransform().GetLocalPosition();
}

Vector2 RepositionToResizeCam::GetVisibleSize() const {
    // The orthographic size is half the visible height: 384 gives 768, and at an aspect of 1.5 a
    // width of 1152.
    const float height = 2.0f * m_Camera->GetOrthographicSize();
    const Vector2 visible(height * m_Camera->GetAspect(), height);
    if (!m_RespectSafeArea) return visible;
    const Vector2 safe = ScreenSafeArea::GetNormalizedSymmetricSize();
    return {visible.x * safe.x, visible.y * safe.y};
}

void RepositionToResizeCam::Refresh(bool forceReposition) {
    if (!m_Camera) Setup();
    if (!m_Camera) return;
    const Vector2 visible = GetVisibleSize();
    if ((!forceReposition && visible == m_VisibleSize) || !ShouldReposition()) return;
    // Stored only when the object really moves, so a change held back by ShouldReposition() is
    // noticed again at the next refresh.
    m_VisibleSize = visible;
    Reposition();
}

void RepositionToResizeCam::Reposition() {
    GetTransform().SetLocalPosition(GetNewPosition(m_VisibleSize));
    PositionUpdated.Raise();
}

Vector3 RepositionToResizeCam::GetNewPosition(Vector2 visible) const {
    const auto move = [this](float start, float seen, float designed) {
        // With 1280 units seen of 1024 designed, a start of 400 moves by (1.25 - 1) * 400 = 100.
        // By absolute position it moves by (1280 - 1024) / 2 = 128, and a start of -400 by -128;
        // the tweak offset plays no part there.
        if (!m_UseAbsolutePosition) return (seen / designed - 1.0f) * (start + m_TweakOffset);
        const float grown = (seen - designed) * 0.5f;
        return start < 0.0f ? -grown : grown;
    };
    // Reckoned from the start position, not the current one, so that repeated refreshes do not add
    // up.
    Vector3 position = m_StartPosition;
    if (m_RepositionAxis != eAxis::Y_ONLY) position.x += move(m_StartPosition.x, visible.x, m_DefaultSize.x);
    if (m_RepositionAxis != eAxis::X_ONLY) position.y += move(m_StartPosition.y, visible.y, m_DefaultSize.y);
    return position;
}
