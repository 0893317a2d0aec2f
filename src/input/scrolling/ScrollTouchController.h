#pragma once
// The surface of a tray: it takes the fingers that touch the tray beside or behind its cells, tells when one begins to
// scroll, and how far it has dragged the tray. Its collider covers the whole band.

#include "engine/base/Math.h"
#include "input/touch/BaseTouchable.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class BaseItemController;
namespace Engine {
class Camera;
}

class ScrollTouchController : public BaseTouchable, public ITouchable {
public:
    static void Describe(Engine::Class<ScrollTouchController>& type);

    enum class TouchStates { TouchStart = 0, TouchMove = 1, TouchEnd = 2, TouchFail = 3 };
    enum class TouchSubStates { TouchFail = 0, TouchScroll = 1, TouchOutside = 2 };

    TouchStates GetTouchState() const { return m_TouchState; }
    TouchSubStates GetTouchSubState() const { return m_TouchSubState; }
    // This object's place, moved as far as the finger has.
    Engine::Vector3 GetDragPositionOffSet() const { return m_DragPositionOffset; }
    void SetDragPositionOffSet(Engine::Vector3 position) { m_DragPositionOffset = position; }
    Engine::Vector2 GetDragDeltaTolerance() const { return m_DragDeltaTolerance; }

    // Ends the fingers that it holds.
    void CancelTouches();

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    bool IsItemContainerDragged() const;
    bool IsTouchInsideCollider(const TouchEvent& evt) const;
    // Far enough from where it began, along the tray.
    bool IsScroll(const TouchEvent& evt) const;

    Engine::Ref<BaseItemController> m_ScrollItemController;
    bool m_DraggingOutsideCancels = true;
    Engine::Ref<Engine::Camera> m_AssignedCamera;
    bool m_HandleMutipleTouch = true;
    bool m_CancelPreviousTouches = true;
    Engine::Vector2 m_DragDeltaTolerance{10, 10};
    float m_TouchFactor = 1.0f;
    Engine::Vector3 m_OffSet, m_ScreenPoint;
    Engine::Vector3 m_LastTouchedPosition; // where the touch began
    std::unique_ptr<TouchableComponent> m_TouchComponent;
    Engine::Vector3 m_DragPositionOffset;
    TouchStates m_TouchState = TouchStates::TouchFail;
    TouchSubStates m_TouchSubState = TouchSubStates::TouchFail;
};
