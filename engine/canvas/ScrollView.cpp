/*
 * Scrolls by shifting the content's offset along the axes that are switched on. Drags, the wheel,
 * the bars and Reveal turn their wish into a way and hand it to SetWay; a drag may go beyond the
 * range, the others are clamped to it. OnLateUpdate measures the speed while a finger holds the
 * content, and otherwise lets it glide on or spring back. The bars are brought up to date last,
 * from where the content then stands.
 */
#include "engine/canvas/ScrollView.h"

#include "engine/base/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {
constexpr float Resting = 4.0f;      // units in a second
constexpr float Close = 0.25f;       // units
constexpr float Springing = 14.0f;   // how quickly it comes back from beyond an end
constexpr float SpeedMemory = 0.05f; // seconds over which a finger's speed is taken
} // namespace

void ScrollView::Describe(Class<ScrollView>& type) {
    type.Base<CanvasComponent>();
    type.Field("content", &ScrollView::m_Content).Needed();
    type.Field("horizontal", &ScrollView::m_IsHorizontal).Field("vertical", &ScrollView::m_IsVertical);
    type.Field("horizontalBar", &ScrollView::m_HorizontalBar).Field("verticalBar", &ScrollView::m_VerticalBar);
    type.Field("friction", &ScrollView::m_Friction).Field("stretch", &ScrollView::m_Stretch);
    type.Field("wheelStep", &ScrollView::m_WheelStep);
}

void ScrollView::OnEnabled() {
    CanvasComponent::OnEnabled();
    if (m_HorizontalBar) m_HorizontalBar->ValueChanged.Add(this, &ScrollView::OnHorizontalBarMoved);
    if (m_VerticalBar) m_VerticalBar->ValueChanged.Add(this, &ScrollView::OnVerticalBarMoved);
}

void ScrollView::OnDisabled() {
    CanvasComponent::OnDisabled();
    if (m_HorizontalBar) m_HorizontalBar->ValueChanged.Remove(this, &ScrollView::OnHorizontalBarMoved);
    if (m_VerticalBar) m_VerticalBar->ValueChanged.Remove(this, &ScrollView::OnVerticalBarMoved);
    // A drag cut off here could otherwise keep its finger, and OnDragBegan would turn away the
    // next one.
    m_Finger.reset();
    m_Speed = {};
}

// --- Where the content stands

RectTransform* ScrollView::GetContent() const {
    return m_Content.Get();
}

float ScrollView::GetRange(Axis axis) const {
    const RectTransform* window = m_Content->GetParent();
    // A content of 1000 in a window of 400 has a range of 600; one that fits has 0.
    return window ? std::max(0.0f, Along(m_Content->GetSize() - window->GetSize(), axis)) : 0.0f;
}

float ScrollView::GetWay(Axis axis) const {
    const RectTransform* window = m_Content->GetParent();
    if (!window) return 0.0f;
    const Vector3 place = m_Content->GetTransform().GetLocalPosition();
    const Rect inner = m_Content->GetRect(), outer = window->GetRect();
    // Measured from where the content really stands, in the window's space. With its left edge at
    // -250 and the window's at -200 the way is 50; with its top at 260 and the window's at 200 it
    // is 60.
    return axis == Axis::Horizontal ? outer.x - (place.x + inner.x) : place.y + inner.Top() - outer.Top();
}

void ScrollView::SetWay(Axis axis, float way) {
    Vector2 offset = m_Content->GetOffset();
    // Moves by the difference, so anchors and pivot do not matter. A growing way takes the content
    // to the left, but upwards.
    Along(offset, axis) += (way - GetWay(axis)) * (axis == Axis::Horizontal ? -1.0f : 1.0f);
    m_Content->SetOffset(offset);
}

float ScrollView::GetNormalizedPosition(Axis axis) const {
    // At way 150 of 600 the share is 0.25, which reads as 0.25 across and 0.75 upright. Without a
    // range it is 0 and 1: the upper left.
    const float range = GetRange(axis), share = range > 0.0f ? Clamp01(GetWay(axis) / range) : 0.0f;
    return axis == Axis::Horizontal ? share : 1.0f - share;
}

void ScrollView::SetNormalizedPosition(Axis axis, float position) {
    SetWay(axis, GetRange(axis) * Clamp01(axis == Axis::Horizontal ? position : 1.0f - position));
    // A glide still running would carry it away from the place just set.
    Along(m_Speed, axis) = 0.0f;
}

void ScrollView::Reveal(const RectTransform& part) {
    constexpr float Margin = 16.0f;
    if (!m_Content->GetParent() || !part.GetObject().IsBelow(m_Content->GetObject())) return;
    const auto corners = part.GetWorldCorners();
    const Rect whole = m_Content->GetRect();
    auto findWay = [&](Vector3 corner) {
        const Vector3 place = m_Content->GetTransform().ToLocal(corner);
        return Vector2(place.x - whole.x, whole.Top() - place.y);
    };
    // The ways at which the part's upper left corner meets that of the window, and its lower right
    // corner the window's lower right.
    const Vector2 start = findWay(corners[1]), end = findWay(corners[3]) - m_Content->GetParent()->GetSize();
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        // A part from 500 to 550 in a window of 400 allows ways from 166 to 484: from 0 it moves
        // to 166, from 600 back to 484. If the part is larger than the window, min comes last and
        // its start wins.
        const float way = std::min(std::max(GetWay(axis), Along(end, axis) + Margin), Along(start, axis) - Margin);
        if (Scrolls(axis)) SetWay(axis, std::clamp(way, 0.0f, GetRange(axis)));
    }
}

// --- Fingers and the wheel

Vector2 ScrollView::FindWayOfFinger(const PointerEvent& event) const {
    // In the view's own space, not the content's, which moves along under the finger.
    const Vector2 place = GetRect().PixelToLocal(event.position);
    return {-place.x, place.y};
}

void ScrollView::OnPointerEnter(const PointerEvent&) {
    // A second finger must not wipe out the speed that is being measured for the first.
    if (!m_Finger) m_Speed = {};
}

void ScrollView::OnDragBegan(const PointerEvent& event) {
    if (m_Finger) return;
    m_Finger = event.fingerId;
    // Also the start for measuring speed; an old value would make the first frame count as a leap.
    m_LastWay = {GetWay(Axis::Horizontal), GetWay(Axis::Vertical)};
    // At way 100 with the finger at 30 the grip is 70, so a finger at 50 wants 120.
    m_Grip = m_LastWay - FindWayOfFinger(event);
}

void ScrollView::OnDragged(const PointerEvent& event) {
    if (m_Finger != event.fingerId) return;
    const Vector2 wanted = m_Grip + FindWayOfFinger(event);
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        if (!Scrolls(axis)) continue;
        const float inside = std::clamp(Along(wanted, axis), 0.0f, GetRange(axis));
        const float beyond = Along(wanted, axis) - inside;
        // The pull weakens and never reaches m_Stretch: at 120, a finger 100 beyond moves it about
        // 35, one 240 beyond moves it 60. The test for 0 avoids 0 / 0 when the stretch is 0.
        SetWay(axis, inside + (beyond == 0.0f ? 0.0f : m_Stretch * beyond / (std::abs(beyond) + 2.0f * m_Stretch)));
    }
}

void ScrollView::OnDragEnded(const PointerEvent& event) {
    if (m_Finger != event.fingerId) return;
    m_Finger.reset();
    // Otherwise the speed stays, and Glide goes on with it.
    if (event.isCanceled) m_Speed = {};
}

void ScrollView::OnWheelTurned(Vector2 notches) {
    if (m_Finger) return;
    // A view that scrolls only sideways takes the upright wheel too. Away from the player lessens
    // the way.
    const Vector2 steps = m_IsVertical ? Vector2(notches.x, -notches.y) : Vector2(notches.x - notches.y, 0.0f);
    m_Speed = {};
    for (Axis axis : {Axis::Horizontal, Axis::Vertical})
        if (Scrolls(axis))
            SetWay(axis, std::clamp(GetWay(axis) + Along(steps, axis) * m_WheelStep, 0.0f, GetRange(axis)));
}

// --- By itself

void ScrollView::OnLateUpdate() {
    // Unscaled, so that it also moves while the game's time stands still. A frame of 0 seconds
    // would divide by 0 below.
    const float seconds = Time::UnscaledDelta();
    if (!m_Content || seconds <= 0.0f) return;
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        if (!Scrolls(axis)) continue;
        if (m_Finger) {
            const float way = GetWay(axis), moved = way - std::exchange(Along(m_LastWay, axis), way);
            // A frame of 0.01 seconds counts for a fifth. A finger that rests before it lets go
            // thus brings the speed down towards 0.
            Along(m_Speed, axis) = Lerp(Along(m_Speed, axis), moved / seconds, seconds / SpeedMemory);
        } else {
            Glide(axis, seconds);
        }
    }
    UpdateBar(Axis::Horizontal, m_HorizontalBar.Get());
    UpdateBar(Axis::Vertical, m_VerticalBar.Get());
}

void ScrollView::Glide(Axis axis, float seconds) {
    float& speed = Along(m_Speed, axis);
    const float way = GetWay(axis) + speed * seconds, inside = std::clamp(way, 0.0f, GetRange(axis));
    // At rest within the ends the offset is left alone.
    if (speed == 0.0f && std::abs(way - inside) < 0.01f) return;
    // As a power of the time, two short frames bring it back as far as one long one.
    const float spring = std::exp(-Springing * seconds);
    const float beyond = std::clamp((way - inside) * spring, -m_Stretch, m_Stretch);
    // Beyond an end the speed dies by the spring squared, at 28 a second, instead of by friction.
    speed *= way == inside ? std::exp(-m_Friction * seconds) : spring * spring;
    // The powers alone would never get to 0; the same goes for the last bit of the way back below.
    if (std::abs(speed) < Resting) speed = 0.0f;
    SetWay(axis, std::abs(beyond) < Close ? inside : inside + beyond);
}

void ScrollView::UpdateBar(Axis axis, ScrollBar* bar) const {
    if (!bar) return;
    const float range = GetRange(axis);
    bar->GetObject().SetActive(range > Close);
    if (range <= Close) return;
    // Range 600 of a content of 1000 leaves 0.4, the window's share.
    bar->SetSize(1.0f - range / Along(m_Content->GetSize(), axis));
    // A value that came back through ValueChanged would end the glide, as SetNormalizedPosition
    // clears the speed.
    bar->SetValueSilently(GetNormalizedPosition(axis));
}

} // namespace Engine
