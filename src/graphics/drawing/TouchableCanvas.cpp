/*
 * Turns touches into strokes on the canvas and tells observers about them. Each touch event is
 * matched to a Finger by its id, its screen position becomes a texture pixel, and a line is drawn
 * from the finger's last pixel to the new one. Remember then stores the new place as the start of
 * the next line, and Tell notifies the observers last, when the finger's state is up to date.
 */
#include "graphics/drawing/TouchableCanvas.h"

#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchManager.h"

using Engine::Vector2;
using Engine::Vector3;
using State = TouchableComponent::TouchableComponentState;

void TouchableCanvas::Describe(Engine::Class<TouchableCanvas>& type) {
    type.Base<Canvas>()
        .Field("touchPriority", &TouchableCanvas::m_TouchPriority)
        .Field("swallowsTouches", &TouchableCanvas::m_SwallowsTouches)
        .Field("handleMultipleTouch", &TouchableCanvas::m_HandleMultipleTouch)
        .Field("cancelPreviousTouches", &TouchableCanvas::m_CancelPreviousTouches)
        .Field("cameraKey", &TouchableCanvas::m_CameraKey)
        .Field("touchOffset", &TouchableCanvas::m_TouchOffset);
}

void TouchableCanvas::OnCreated() {
    Canvas::OnCreated();
    // At least one place has to remain, because the getters for the first finger read the front of
    // the list unasked.
    m_Fingers.resize(std::max(TouchManager::Instance().GetMaxTouchesCount(), 1));
}

void TouchableCanvas::OnStarted() {
    Canvas::OnStarted();
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    TouchHandler& handler = m_TouchableComponent->GetTouchHandler();
    handler.SetSwallowsTouches(m_SwallowsTouches);
    handler.SetHandleMultipleTouch(m_HandleMultipleTouch);
    handler.SetCancelPreviousTouches(m_CancelPreviousTouches);
}

void TouchableCanvas::OnDestroyed() {
    Canvas::OnDestroyed();
    m_TouchableComponent = nullptr;
}

TouchHandler* TouchableCanvas::GetTouchHandler() const {
    return m_TouchableComponent ? &m_TouchableComponent->GetTouchHandler() : nullptr;
}

// OnTouchMoved doesn't look at the flag, so fingers that are already down are stopped by
// cancelling their touches; the flag alone only turns new ones away.
void TouchableCanvas::SetPaintingEnabled(bool isEnabled) {
    m_IsPaintingEnabled = isEnabled;
    if (!isEnabled && m_TouchableComponent) m_TouchableComponent->GetTouchHandler().CancelAllTouches();
}

Vector2 TouchableCanvas::ToTexturePosition(Vector2 screenPosition, const Engine::Camera* camera,
                                           bool& isInsideTexture) const {
    isInsideTexture = true;
    // Without a camera or a renderer the result is pixel (0, 0), reported as inside.
    if (!camera || !m_Renderer) return {};
    return WorldPositionToTexturePosition(camera->ScreenToWorld(screenPosition) + Vector3(m_TouchOffset),
                                          isInsideTexture);
}

TouchableCanvas::Finger* TouchableCanvas::FindFinger(const TouchEvent& evt) {
    return evt.fingerId >= 0 && evt.fingerId < int(m_Fingers.size()) ? &m_Fingers[evt.fingerId] : nullptr;
}

void TouchableCanvas::Remember(Finger& finger, const TouchEvent& evt, Vector2 canvasPosition, bool isInsideTexture) {
    const Engine::Camera* interface = GameCameras::GetInterface();
    // The same screen point is kept as seen by two cameras. The touch offset is in neither, only
    // in the canvas position.
    finger.position = interface ? interface->ScreenToWorld(evt.position) : Vector3();
    finger.positionOfSelectedCamera = m_Camera ? m_Camera->ScreenToWorld(evt.position) : Vector3();
    finger.canvasPosition = canvasPosition;
    finger.wasInsideTexture = isInsideTexture;
}

void TouchableCanvas::Tell(State state, const Finger* finger) {
    // Set before the observers are called, since they ask HasPainted while being told.
    m_HasPainted = finger && finger->hasPainted;
    NotifyObservers(state);
}

// A finger that has no place in the list still counts as a touch, but paints nothing.
bool TouchableCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsPaintingEnabled) return false;
    if (!m_Camera) m_Camera = GameCameras::Find(m_CameraKey);
    Finger* finger = FindFinger(evt);
    if (finger) {
        bool isInside;
        const Vector2 place = ToTexturePosition(evt.position, m_Camera.Get(), isInside);
        Remember(*finger, evt, place, isInside);
        // Assigned and not only raised, which also clears what an earlier stroke with the same
        // finger id left behind.
        finger->hasPainted = isInside && ShowsPaintAt(finger->positionOfSelectedCamera.XY());
        ResetRenderSmoothLine(finger->bezierLastDirection, finger->lastDirection); // it doesn't go on from the last one
        if (isInside) {
            // Comes before the first line, so that a derived class can still prepare the brush for
            // this stroke, as ZoneCanvas does with its zone.
            OnStrokeBegan(place);
            // A line without length leaves a dot, so a mere tap paints too.
            RenderLine(place, place);
        }
    }
    Tell(State::TouchBegan, finger);
    return true;
}

void TouchableCanvas::OnTouchMoved(const TouchEvent& evt) {
    Finger* finger = FindFinger(evt);
    if (!finger) return;
    bool isInside;
    const Vector2 place = ToTexturePosition(evt.position, m_Camera.Get(), isInside);
    // One end inside is enough. A finger that slides off the right border still gets its line up
    // to there, as outside places are moved to the border; a further move outside draws nothing.
    const bool isPainting = isInside || finger->wasInsideTexture;
    if (isPainting) {
        if (m_UseSmoothLine) {
            RenderSmoothLine(finger->canvasPosition, place, finger->bezierLastDirection, finger->lastDirection);
            // A finger that comes back later starts a fresh curve and isn't bent by the direction
            // in which it left.
            if (!isInside) ResetRenderSmoothLine(finger->bezierLastDirection, finger->lastDirection);
        } else {
            RenderLine(finger->canvasPosition, place);
        }
    }
    // Only now, because the lines above still need the previous pixel and whether it was inside.
    Remember(*finger, evt, place, isInside);
    if (isPainting && !finger->hasPainted) finger->hasPainted = ShowsPaintAt(finger->positionOfSelectedCamera.XY());
    Tell(State::TouchMoved, finger);
}

void TouchableCanvas::OnTouchEnded(const TouchEvent& evt) {
    // The finger's data stays as it is until its next touch, so the last position can still be
    // asked for afterwards.
    Tell(State::TouchEnded, FindFinger(evt));
}
