#pragma once
// A window, the box collider beside it, through which a finger scrolls something larger along one axis; no gap ever
// opens at its edges. Placed in scenes. Its observers get the Engine::TouchPhase: Began, Moved, Ended.

#include "core/observers/Subject.h"
#include "input/touch/TouchableComponent.h"
#include "shell/title/DragGlide.h"

class UIButton;
namespace Engine {
class BoxCollider;
class Shader;
} // namespace Engine

class ScrollableView : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<ScrollableView>& type);

    // After the window or the content has changed. It finds out by itself that it has moved, or the content has grown.
    virtual void Refresh();
    void MoveWithDelta(float delta);
    void SnapTopOrLeft();
    void SnapBottomOrRight();

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void UpdateBoundingBox();
    virtual void ClipBoxToScreen();
    // For all that is shown at and below the parent. A shader that is none isn't set.
    virtual void UpdateClipingShader(Engine::SceneObject& parent, float clipPosTopOrLeft, float clipPosBottomOrRight,
                                     const std::shared_ptr<const Engine::Shader>& clipShader,
                                     const std::shared_ptr<const Engine::Shader>& clipTextShader);

private:
    // Places along the axis, in the world.
    float GetScrollViewTopOrLeft() const;
    float GetScrollViewBottomOrRight() const;
    float GetScrollingObjectTopOrLeft() const;
    float GetScrollingObjectBottomOrRight() const;

    float Along(Engine::Vector3 vector) const { return m_IsVertical ? vector.y : vector.x; }
    float GetWayToTopOrLeft() const { return m_IsVertical ? 1.0f : -1.0f; }
    Engine::Bounds MeasureContent() const; // from the content's own place
    void Snap(float gap);

    Engine::Ref<Engine::SceneObject> m_ScrollingObject; // its box collider says how large it is
    std::vector<Engine::Ref<UIButton>> m_ButtonsToCancelOnMove;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Interface6;
    bool m_IsVertical = true;
    bool m_IsClipBoxToScreen = false;
    Engine::Ref<Engine::SceneObject> m_ParentRoot; // stands for the middle of the screen when the window is cut to it
    bool m_HandleMultiTouches = true;
    // Empty: what lies outside of the window is seen all the same.
    std::string m_VerticalClipShader = "Zuvek Studios/Clip Height Alpha";
    std::string m_HorizontalClipShader = "Zuvek Studios/Clip Width Alpha";
    std::string m_VerticalTextClipShader = "Zuvek Studios/Clipped Height 3D Text Shader";
    std::string m_HoriontalTextClipShader = "Zuvek Studios/Clipped Width 3D Text Shader";

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    Engine::Ref<Engine::BoxCollider> m_BoxCollider;
    Engine::Vector3 m_ScrollingObjectHalfSize, m_ScrollingObjectBoundCenter;
    Engine::Vector3 m_LastPosition;
    DragGlide m_Drag;
};
