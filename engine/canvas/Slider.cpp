/*
 * Turns presses, drags and arrow keys into a number between two ends, and shows it by moving the
 * anchors of a fill and a handle. Input becomes a share of the track and then a value, which
 * SetValue rounds, clamps and announces; PlaceParts goes the other way, from the value to the
 * anchors. A press must come before its drag, since it sets the grip that the drag adds.
 */
#include "engine/canvas/Slider.h"

#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"

namespace Engine {

void Slider::Describe(Class<Slider>& type) {
    type.Base<Selectable>();
    type.Field("fillRect", &Slider::m_FillRect).Field("handleRect", &Slider::m_HandleRect);
    type.Field("vertical", &Slider::m_IsVertical).Field("wholeNumbers", &Slider::m_HasWholeNumbers);
    type.Field("minimum", &Slider::m_Minimum).Field("maximum", &Slider::m_Maximum).Field("value", &Slider::m_Value);
}

void Slider::OnEnabled() {
    Selectable::OnEnabled();
    // A value that was filled in as a field hasn't been clamped yet. An unchanged one places
    // nothing here, hence the call that follows.
    SetValueSilently(m_Value);
    PlaceParts();
}

void Slider::SetValueSilently(float value) {
    value = std::max(m_Minimum, std::min(m_HasWholeNumbers ? std::round(value) : value, m_Maximum));
    if (std::exchange(m_Value, value) != value) PlaceParts();
}

void Slider::SetValue(float value) {
    const float before = m_Value;
    SetValueSilently(value);
    if (m_Value != before) ValueChanged.Raise(m_Value);
}

void Slider::SetRange(float minimum, float maximum) {
    m_Minimum = minimum;
    m_Maximum = maximum;
    // New ends change the share even if the value stays, and then SetValue would place nothing.
    PlaceParts();
    SetValue(m_Value);
}

void Slider::SetHandleShare(float share) {
    if (std::exchange(m_HandleShare, share) != share) PlaceParts();
}

float Slider::GetShare() const {
    return m_Maximum > m_Minimum ? Clamp01((m_Value - m_Minimum) / (m_Maximum - m_Minimum)) : 0.0f;
}

void Slider::PlaceParts() {
    auto place = [this](RectTransform* part, float from, float to) {
        if (!part) return;
        Vector2 low = part->GetAnchorMin(), high = part->GetAnchorMax();
        (m_IsVertical ? low.y : low.x) = from;
        (m_IsVertical ? high.y : high.x) = to;
        part->SetAnchors(low, high);
    };
    // At share 0.5, a handle that covers 0.2 of the track reaches from 0.4 to 0.6.
    const float start = GetShare() * (1.0f - m_HandleShare);
    place(m_FillRect.Get(), 0.0f, GetShare());
    place(m_HandleRect.Get(), start, start + m_HandleShare);
}

float Slider::FindShare(const PointerEvent& event) const {
    const RectTransform* part = m_HandleRect ? m_HandleRect.Get() : m_FillRect.Get();
    const RectTransform& track = part && part->GetParent() ? *part->GetParent() : GetRect();
    const Rect rect = track.GetRect();
    const Vector2 place = track.PixelToLocal(event.position);
    // On a track of 100 with a handle share of 0.2, the handle's middle travels 80, from 10 to 90,
    // so a finger at 50 gives 0.5. A handle as long as the track can't move, and the present share
    // stands.
    const float length = m_IsVertical ? rect.height : rect.width, way = length * (1.0f - m_HandleShare);
    const float distance = m_IsVertical ? place.y - rect.y : place.x - rect.x;
    return way > 0.0f ? (distance - length * m_HandleShare * 0.5f) / way : GetShare();
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    const bool isOnHandle =
        m_HandleRect && m_HandleRect->GetRect().Contains(m_HandleRect->PixelToLocal(event.position));
    // A finger at 0.53 on a handle at 0.5 gives a grip of -0.03, so the press itself changes
    // nothing.
    m_Grip = isOnHandle ? GetShare() - FindShare(event) : 0.0f;
    if (!isOnHandle) Slider::OnDragged(event);
}

void Slider::OnDragged(const PointerEvent& event) {
    if (IsInteractable()) SetValue(Lerp(m_Minimum, m_Maximum, FindShare(event) + m_Grip));
}

void Slider::OnMoved(Direction direction) {
    const float sign = Along(GetVector(direction), m_IsVertical ? Axis::Vertical : Axis::Horizontal);
    // Whole numbers move by at least 1: a tenth of a range of 3 is 0.3, which rounding would undo.
    const float step = (m_Maximum - m_Minimum) * GetStep();
    const bool isAtEnd = sign > 0.0f ? GetShare() > 0.999f : GetShare() < 0.001f;
    if (sign == 0.0f || isAtEnd || !IsInteractable())
        Selectable::OnMoved(direction);
    else
        SetValue(m_Value + sign * (m_HasWholeNumbers ? std::max(1.0f, step) : step));
}

} // namespace Engine
