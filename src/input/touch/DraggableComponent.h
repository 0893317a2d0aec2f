#pragma once
// Moves its owner with one finger, on the chosen axes.

#include "engine/base/Math.h"
#include "input/touch/TouchableComponent.h"

namespace Engine {
class Camera;
}

class DraggableComponent final : public BaseTouchComponent {
public:
    enum class eDragAxis { X_AXIS = 0, Y_AXIS, Z_AXIS, XY_AXIS, XZ_AXIS, YZ_AXIS, ALL_AXIS };

    // Without a camera the main one counts.
    template <class Owner>
    explicit DraggableComponent(Owner& owner, Engine::Camera* camera = nullptr)
        : BaseTouchComponent(owner), m_AssignedCamera(camera), m_DraggableObj(owner) {
        GetTouchHandler().SetSwallowsTouches(true);
    }

    eDragAxis GetAxis() const { return m_Axis; }
    void SetAxis(eDragAxis axis) { m_Axis = axis; }

    bool FingerBegin(const TouchEvent& evt) override;
    void FingerMove(const TouchEvent& evt) override;
    void FingerEnd(const TouchEvent& evt) override { m_DraggableObj.OnTouchEnded(evt); }
    void FingerCancel(const TouchEvent& evt) override { m_DraggableObj.OnTouchEnded(evt); }

private:
    // The finger's place on the axes that it drags, 0 on the others.
    Engine::Vector3 GetDraggedPart(const TouchEvent& evt) const;
    const Engine::Camera* GetCamera() const;

    Engine::Ref<Engine::Camera> m_AssignedCamera;
    ITouchable& m_DraggableObj;
    Engine::Vector3 offSet;
    Engine::Vector3 screenPoint;
    eDragAxis m_Axis = eDragAxis::ALL_AXIS;
};
