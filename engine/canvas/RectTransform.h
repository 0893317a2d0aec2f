#pragma once
// The rectangle of an object on a canvas: as large as the part of the parent's rectangle between its anchors, and what
// it has beyond that. Owned by its scene object, whose position then counts from the anchors, at the pivot.

#include "engine/base/Math.h"
#include "engine/canvas/CanvasComponent.h"
#include "engine/canvas/CanvasUpdates.h"

#include <array>

namespace Engine {

template <class T>
class Class;

class RectTransform : public Component, public CanvasElement {
public:
    static void Describe(Class<RectTransform>& type);
    static RectTransform* Of(const SceneObject& object);

    // In its own space, where the pivot is the origin.
    Rect GetRect() const { return m_Rect; }
    Vector2 GetSize() const { return m_Rect.Size(); }
    void SetSize(Vector2 size); // whatever its anchors are
    void SetSize(Axis axis, float size);

    // Shares of the parent's rectangle, from its lower left corner.
    Vector2 GetAnchorMin() const { return {m_Anchors.x, m_Anchors.y}; }
    Vector2 GetAnchorMax() const { return {m_Anchors.z, m_Anchors.w}; }
    void SetAnchors(Vector2 low, Vector2 high) { SetAnchors(Vector4{low.x, low.y, high.x, high.y}); }
    // The point of its own rectangle that its place means, about which it turns and grows.
    Vector2 GetPivot() const { return m_Pivot; }
    void SetPivot(Vector2 pivot);
    // From the anchors to the pivot. Whoever moves the object by its transform changes it as well.
    Vector2 GetOffset() const;
    void SetOffset(Vector2 offset);
    // How much larger it is than the part between its anchors.
    Vector2 GetExtraSize() const { return m_ExtraSize; }
    void SetExtraSize(Vector2 size);

    // Puts it so far from the parent's left or upper edge. Its anchors move to that corner.
    void PlaceAlong(Axis axis, float distance, float size);

    // In the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> GetWorldCorners() const;
    // A pixel of the screen in its own space, as the camera of its canvas sees it.
    Vector2 PixelToLocal(Vector2 pixel) const;
    RectTransform* GetParent() const;

protected:
    void OnLoaded() override { Update(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged(Keep keep) override;
    void OnChildrenChanged() override;

private:
    void Rebuild(RebuildPhase phase) override; // as the top of a layout
    Vector4 GetAnchors() const { return m_Anchors; }
    void SetAnchors(Vector4 anchors);
    void Update();
    void NoteMoves();

    Vector4 m_Anchors{0.5f, 0.5f, 0.5f, 0.5f};
    Vector2 m_Pivot{0.5f, 0.5f};
    Vector2 m_Offset;
    Vector2 m_ExtraSize{100.0f, 100.0f};

    Rect m_Rect;
    Vector2 m_AnchorPoint; // in the parent's space, at the last update
    Vector2 m_Placed;      // where the object was put then; elsewhere, somebody has moved it
};

} // namespace Engine
