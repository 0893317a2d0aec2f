/*
 * Turns anchors, pivot, offset and extra size into a rectangle and a local position. The setters
 * end in Update, which measures against the parent's rectangle, writes the transform's position
 * and goes on to the children when its own rectangle has changed. Others may move the transform
 * directly, so m_Placed remembers where the last update put it, and NoteMoves takes a difference
 * over into the offset before anything is computed anew. Changes in the hierarchy also ask for a
 * layout or mark the canvas's structure as changed.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Layout.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {
Vector2 Scaled(Vector2 a, Vector2 b) {
    return {a.x * b.x, a.y * b.y};
}
} // namespace

void RectTransform::Describe(Class<RectTransform>& type) {
    type.Property("anchors", &RectTransform::GetAnchors, &RectTransform::SetAnchors); // left, bottom, right, top
    type.Property("pivot", &RectTransform::GetPivot, &RectTransform::SetPivot);
    type.Property("size", &RectTransform::GetExtraSize, &RectTransform::SetExtraSize);
    type.Property("offset", &RectTransform::GetOffset, &RectTransform::SetOffset); // last: the others move it
}

RectTransform* RectTransform::Of(const SceneObject& object) {
    const ClassInfo& type = ClassOf<RectTransform>();
    // Compares the exact class, so the cast needs no check; a class derived from RectTransform
    // would not be found.
    for (const auto& component : object.GetAllComponents())
        if (&component->GetClass() == &type) return static_cast<RectTransform*>(component.get());
    return nullptr;
}

RectTransform* RectTransform::GetParent() const {
    const SceneObject* parent = GetObject().GetParent();
    return parent ? Of(*parent) : nullptr;
}

// With the anchor point at 100 and the object placed at 110, a move to 130 makes the offset 30.
// Otherwise the next Update would put it back to 110.
void RectTransform::NoteMoves() {
    const Vector2 position = GetTransform().GetLocalPosition().XY();
    if (position == m_Placed) return;
    m_Offset = position - m_AnchorPoint;
    m_Placed = position;
}

void RectTransform::Update() {
    NoteMoves();
    const RectTransform* parent = GetParent();
    const Rect around = parent ? parent->m_Rect : Rect();
    // A parent from -200 to 200 with anchors 0.25 and 0.75 gives low -100 and span 200; a pivot of
    // 0.5 puts the anchor point at 0. An extra size of 20 then makes it 220 wide, from -110 to 110
    // in its own space.
    const Vector2 low = Vector2(around.x, around.y) + Scaled(GetAnchorMin(), around.Size());
    const Vector2 span = Scaled(GetAnchorMax() - GetAnchorMin(), around.Size());
    m_AnchorPoint = low + Scaled(span, m_Pivot);
    m_Placed = m_AnchorPoint + m_Offset;
    GetTransform().SetLocalPosition({m_Placed, GetTransform().GetLocalPosition().z});

    const Vector2 size = span + m_ExtraSize, corner = -Scaled(size, m_Pivot);
    const Rect rect{corner.x, corner.y, size.x, size.y};
    // Children count from this rectangle in this object's own space, so a mere move leaves them as
    // they are.
    if (rect == m_Rect) return;
    // Taken before m_Rect is overwritten. A new pivot shifts the rectangle without a new size: the
    // children follow, but the hooks are not called.
    const bool hasNewSize = size != m_Rect.Size();
    m_Rect = rect;
    for (int i = 0; i < GetObject().CountChildren(); ++i)
        if (RectTransform* child = Of(*GetObject().GetChild(i))) child->Update();
    if (!hasNewSize || !GetObject().IsActive()) return;
    const auto& components = GetObject().GetAllComponents();
    for (size_t i = 0; i < components.size(); ++i) // a hook may add some
        if (auto* part = dynamic_cast<CanvasComponent*>(components[i].get()); part && part->IsActiveAndEnabled())
            part->OnRectChanged();
}

void RectTransform::SetSize(Vector2 size) {
    // Only the difference goes to the extra size, since the anchors' span stays: at span 200 and
    // extra 20, a wish for 300 makes the extra 100.
    SetExtraSize(m_ExtraSize + size - GetSize());
}

void RectTransform::SetSize(Axis axis, float size) {
    Vector2 both = GetSize();
    Along(both, axis) = size;
    SetSize(both);
}

void RectTransform::SetAnchors(Vector4 anchors) {
    if (anchors == m_Anchors) return;
    NoteMoves();
    m_Anchors = anchors;
    Update();
}

void RectTransform::SetPivot(Vector2 pivot) {
    m_Pivot = pivot;
    Update();
}

Vector2 RectTransform::GetOffset() const {
    const Vector2 position = GetTransform().GetLocalPosition().XY();
    return position == m_Placed ? m_Offset : position - m_AnchorPoint;
}

void RectTransform::SetOffset(Vector2 offset) {
    // Accepts the present position as placed, or NoteMoves in Update would take an outside move
    // for the offset and overwrite the new one.
    m_Placed = GetTransform().GetLocalPosition().XY();
    m_Offset = offset;
    Update();
}

void RectTransform::SetExtraSize(Vector2 size) {
    m_ExtraSize = size;
    Update();
}

void RectTransform::PlaceAlong(Axis axis, float distance, float size) {
    // Must come before m_Offset is written: a move noted only in Update would replace the offset
    // set below.
    NoteMoves();
    Vector2 low = GetAnchorMin(), high = GetAnchorMax();
    const bool isFromTop = axis == Axis::Vertical;
    const float pivot = Along(m_Pivot, axis);
    // Both anchors meet at one edge, so the span is 0 and the extra size is the whole size. At
    // distance 10, size 40 and pivot 0.5 the offset is 30 from the left, or -30 from the top.
    Along(low, axis) = Along(high, axis) = isFromTop ? 1.0f : 0.0f;
    m_Anchors = {low.x, low.y, high.x, high.y};
    Along(m_ExtraSize, axis) = size;
    Along(m_Offset, axis) = isFromTop ? -distance - size * (1.0f - pivot) : distance + size * pivot;
    Update();
}

std::array<Vector3, 4> RectTransform::GetWorldCorners() const {
    const Matrix& matrix = GetTransform().GetMatrix();
    return {matrix.Point({m_Rect.x, m_Rect.y}), matrix.Point({m_Rect.x, m_Rect.Top()}),
            matrix.Point({m_Rect.Right(), m_Rect.Top()}), matrix.Point({m_Rect.Right(), m_Rect.y})};
}

Vector2 RectTransform::PixelToLocal(Vector2 pixel) const {
    const auto* canvas = GetComponentInParents<Canvas>(Inactive::Included);
    const Camera* camera = canvas ? canvas->FindCamera() : nullptr;
    if (!camera) return {};
    // The pixel alone has no depth; it is taken as far from the camera as this object's position.
    const float distance = camera->WorldToScreen(GetTransform().GetPosition()).z;
    return GetTransform().ToLocal(camera->ScreenToWorld({pixel, distance})).XY();
}

// --- What the hierarchy does

void RectTransform::OnEnabled() {
    Update();
    Layout::Request(*this);
    Canvas::MarkStructureChanged();
}

void RectTransform::OnDisabled() {
    // The parent has to arrange the others without this one.
    if (RectTransform* parent = GetParent()) Layout::Request(*parent);
    Canvas::MarkStructureChanged();
}

void RectTransform::OnParentChanged(Keep keep) {
    if (keep == Keep::Local) {
        Update();
    } else { // it was put into the parent's space: the offset follows from there
        m_Placed = GetTransform().GetLocalPosition().XY();
        // The first Update finds the new parent's anchor point, with the object put right on it;
        // SetOffset then takes it back. Wanted at 30 with the anchor point at 100, the offset
        // becomes -70.
        m_Offset = {};
        const Vector2 wanted = m_Placed;
        Update();
        SetOffset(wanted - m_AnchorPoint);
    }
    Canvas::MarkStructureChanged();
    for (CanvasComponent* part : GetObject().GetComponentsInChildren<CanvasComponent>(Inactive::LeftOut))
        part->OnGroupsChanged();
}

void RectTransform::OnChildrenChanged() {
    Layout::Request(*this);
    Canvas::MarkStructureChanged();
}

void RectTransform::Rebuild(RebuildPhase phase) {
    if (phase == RebuildPhase::Layout) Layout::Rebuild(*this);
}

} // namespace Engine
