#pragma once
// The base of what arranges the rectangles right below its own: padding, alignment, and who takes part.
// Owned by its scene object.

#include "engine/canvas/CanvasComponent.h"

#include <vector>

namespace Engine {

enum class TextAnchor;
template <class T>
class Class;

struct Padding {
    float left = 0.0f, right = 0.0f, top = 0.0f, bottom = 0.0f;

    static void Describe(Class<Padding>& type);
    float Before(Axis axis) const { return axis == Axis::Horizontal ? left : top; }
    float Along(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
    bool operator==(const Padding&) const = default;
};

class LayoutGroup : public CanvasComponent {
public:
    static void Describe(Class<LayoutGroup>& type);

    Padding GetPadding() const { return m_Padding; }
    void SetPadding(Padding padding) { Set(m_Padding, padding); }
    TextAnchor GetChildAlignment() const { return m_ChildAlignment; }
    void SetChildAlignment(TextAnchor alignment) { Set(m_ChildAlignment, alignment); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRectChanged() override;
    LayoutWishes GetLayoutWishes(Axis axis) const override { return m_Wishes[int(axis)]; }
    void MeasureLayout(Axis axis) override = 0;
    void ArrangeLayout(Axis axis) override = 0;
    bool ArrangesChildren() const override { return true; }

    // The active children that don't stay out of it. Good until the hierarchy changes.
    const std::vector<RectTransform*>& FindChildren();
    void SetWishes(Axis axis, LayoutWishes wishes) { m_Wishes[int(axis)] = wishes; }
    // The share of free room that lies to the left of a child, or above it.
    float GetShareBefore(Axis axis) const;
    // Where the content begins that needs so much room, from the left or from the top.
    float FindStart(Axis axis, float content) const;

    template <class T>
    void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        RequestLayout();
    }

private:
    void RequestLayout();

    Padding m_Padding;
    TextAnchor m_ChildAlignment{}; // upper left
    LayoutWishes m_Wishes[2];
    std::vector<RectTransform*> m_Children;
};

} // namespace Engine
