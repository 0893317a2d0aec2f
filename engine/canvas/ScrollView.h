#pragma once
// Lets fingers and the wheel move a content that is larger than its parent, the window through which it is seen. It
// glides on when it is let go, and gives a little at its ends. Owned by its scene object.

#include "engine/canvas/CanvasComponent.h"
#include "engine/canvas/PointerEvent.h"

#include <optional>

namespace Engine {

class ScrollBar;

class ScrollView : public CanvasComponent, public HoverHandler, public DragHandler, public WheelHandler {
public:
    static void Describe(Class<ScrollView>& type);

    RectTransform* GetContent() const;
    // From 0, where the content's lower or left edge shows, to 1. One that has room stands at the upper left.
    float GetNormalizedPosition(Axis axis) const;
    void SetNormalizedPosition(Axis axis, float position);
    // Moves just so far that this part of the content is seen.
    void Reveal(const RectTransform& part);

    void OnPointerEnter(const PointerEvent& event) override; // a finger stops the glide
    void OnPointerExit(const PointerEvent& event) override {}
    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override;
    void OnWheelTurned(Vector2 notches) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    // The way is how far the content has moved from showing its upper or left edge: from 0 to the range.
    float GetRange(Axis axis) const;
    float GetWay(Axis axis) const;
    void SetWay(Axis axis, float way);
    Vector2 FindWayOfFinger(const PointerEvent& event) const;
    bool Scrolls(Axis axis) const { return axis == Axis::Horizontal ? m_IsHorizontal : m_IsVertical; }
    void Glide(Axis axis, float seconds);
    void UpdateBar(Axis axis, ScrollBar* bar) const;
    void OnHorizontalBarMoved(float value) { SetNormalizedPosition(Axis::Horizontal, value); }
    void OnVerticalBarMoved(float value) { SetNormalizedPosition(Axis::Vertical, value); }

    Ref<RectTransform> m_Content;
    Ref<ScrollBar> m_HorizontalBar, m_VerticalBar; // hidden while there is nothing to scroll
    bool m_IsHorizontal = false, m_IsVertical = true;
    float m_Friction = 2.5f;   // a glide goes as far as its speed by this
    float m_Stretch = 120.0f;  // the most that a finger pulls it beyond an end; 0: it stops there
    float m_WheelStep = 80.0f; // for a notch

    std::optional<int> m_Finger;
    Vector2 m_Grip; // the way without the finger's part
    Vector2 m_Speed, m_LastWay;
};

} // namespace Engine
