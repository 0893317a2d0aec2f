#pragma once
// A number that a finger or the arrow keys choose along a track, which runs to the right or upwards. Its fill and its
// handle move inside their parents. Owned by its scene object.

#include "engine/base/Event.h"
#include "engine/canvas/Selectable.h"

namespace Engine {

class Slider : public Selectable, public DragHandler {
public:
    static void Describe(Class<Slider>& type);

    Event<float> ValueChanged;

    float GetValue() const { return m_Value; }
    // Kept between the two ends.
    void SetValue(float value);
    void SetValueSilently(float value);
    void SetRange(float minimum, float maximum);

    void OnPointerDown(const PointerEvent& event) override;
    void OnDragBegan(const PointerEvent& event) override {}
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override {}
    // Along its track the keys move it; at its end, they move on.
    void OnMoved(Direction direction) override;

protected:
    void OnEnabled() override;

    // How much of the track the handle covers, beside what it has of its own.
    void SetHandleShare(float share);
    // For one press of a key, as a share of the range.
    virtual float GetStep() const { return 0.1f; }

private:
    float GetShare() const;
    // Where the finger is between the handle's first and last place.
    float FindShare(const PointerEvent& event) const;
    void PlaceParts();

    Ref<RectTransform> m_FillRect, m_HandleRect;
    bool m_IsVertical = false;
    bool m_HasWholeNumbers = false;
    float m_Minimum = 0.0f, m_Maximum = 1.0f, m_Value = 0.0f;
    float m_HandleShare = 0.0f;
    float m_Grip = 0.0f; // a handle that is taken by its edge doesn't jump
};

} // namespace Engine
