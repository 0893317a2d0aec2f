/*
 * Turns scene objects into rectangles and points in screen pixels. FindOnScreen chooses the
 * camera, measures the object in the world and projects its bounds; FindTouchPoint starts from
 * that rectangle and tries points in it until one reaches the object. On a canvas the canvas's own
 * hit test decides, elsewhere the guide does. No result is kept, so each call measures the scene
 * as it is at that moment.
 */
#include "engine/app/OnScreen.h"

#include "engine/app/Guide.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Selectable.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

// Rebuilds from the topmost rectangle, since the layout of the parents decides where this one
// lies. The two corners are sorted afterwards, because a mirrored or turned transform can swap
// them.
Bounds MeasureOnCanvas(RectTransform& rect) {
    RectTransform* top = &rect;
    while (RectTransform* parent = top->GetParent())
        top = parent;
    Layout::Rebuild(*top); // the player sees it only after that
    const Rect own = rect.GetRect();
    const Transform& transform = rect.GetObject().GetTransform();
    const Vector3 a = transform.ToWorld({own.x, own.y}), b = transform.ToWorld({own.Right(), own.Top()});
    return Bounds::FromCorners(Vector3::Min(a, b), Vector3::Max(a, b));
}

// The first source that exists wins: the canvas rectangle, a collider, the object's own renderer,
// then all renderers below it together. With none of them the bounds are a point at the object's
// position.
Bounds Measure(const SceneObject& object) {
    if (RectTransform* rect = RectTransform::Of(object)) return MeasureOnCanvas(*rect);
    if (const auto* collider = object.GetComponentInChildren<Collider>(Inactive::LeftOut)) return collider->GetBounds();
    if (const auto* renderer = object.GetComponent<Renderer>()) return renderer->GetBounds();
    // Empty rather than a zero box, which would stretch the result to the world's origin.
    // Renderers that are disabled or have no width are left out for the same reason.
    std::optional<Bounds> all;
    for (const auto* renderer : object.GetComponentsInChildren<Renderer>(Inactive::LeftOut)) {
        const Bounds one = renderer->GetBounds();
        if (renderer->IsEnabled() && one.extents.x > 0.0f) all = all ? all->Including(one) : one;
    }
    return all.value_or(Bounds{object.GetTransform().GetPosition(), {}});
}

Guide::Reach GetReachOnCanvas(const SceneObject& object, Vector2 pixel) {
    const Graphic* hit = EventSystem::GetCurrent() ? Canvas::FindHit(pixel) : nullptr;
    if (!hit) return Guide::Reach::None;
    const auto* control = hit->GetComponentInParents<Selectable>(Inactive::LeftOut);
    if (control && !control->IsInteractable()) return Guide::Reach::None;
    // A control that has left its list lies over the panel, which isn't it.
    const bool isOwnControl = object.GetComponentInParents<Selectable>(Inactive::LeftOut) == control;
    // Either the hit lies within the object, or the object lies within the control that was hit.
    // For a label on a button, a hit on the button's picture counts: both have the button as their
    // nearest control, and the label is below it.
    const bool isIt = hit->GetObject().IsBelow(object) ||
                      (isOwnControl && object.IsBelow(control ? control->GetObject() : hit->GetObject()));
    return isIt ? Guide::Reach::Sure : Guide::Reach::None;
}

// A picture or a word on a button is touched through the button.
const SceneObject* FindTouchedPart(const SceneObject& object) {
    if (object.GetComponentInChildren<Collider>(Inactive::LeftOut)) return &object;
    const auto* above = object.GetComponentInParents<Collider>(Inactive::LeftOut);
    return above ? &above->GetObject() : nullptr;
}

} // namespace

const Camera* FindCameraOf(const SceneObject& object) {
    const auto* canvas = RectTransform::Of(object) ? object.GetComponentInParents<Canvas>(Inactive::Included) : nullptr;
    if (const Camera* camera = canvas ? canvas->FindCamera() : nullptr) return camera; // whatever its own layer is
    const auto& cameras = Camera::GetAll();
    // From the back, so the last camera in the list that fits wins. One with a target texture
    // doesn't draw to the screen. Layer 5 is tested by bit 5 of the mask, which is 32.
    for (size_t i = cameras.size(); i-- > 0;)
        if (!cameras[i]->GetTargetTexture() && cameras[i]->GetCullingMask() & 1u << object.GetLayer())
            return cameras[i];
    return nullptr;
}

std::optional<Sighting> FindOnScreen(const SceneObject& object) {
    const Camera* camera = FindCameraOf(object);
    // A right axis of zero length means that the object is scaled to nothing in width.
    if (!camera || object.GetTransform().GetMatrix().right == Vector3()) return std::nullopt;
    const Bounds bounds = Measure(object);
    const Vector2 low = camera->WorldToScreen(bounds.Min()).XY(), high = camera->WorldToScreen(bounds.Max()).XY();
    const Rect pixels{low.x, low.y, high.x - low.x, high.y - low.y};
    // Only the middle counts. The rectangle may reach over the screen's edge, which is why
    // FindTouchPoint checks each of its points again.
    if (!IsOnScreen(pixels.Center())) return std::nullopt;
    return Sighting{pixels, camera->GetPixelsPerUnit()};
}

std::optional<Vector2> FindTouchPoint(const SceneObject& object, const Guide& guide) {
    const auto seen = FindOnScreen(object);
    if (!seen) return std::nullopt;
    const bool isOnCanvas = RectTransform::Of(object) != nullptr;
    const SceneObject* touched = FindTouchedPart(object);
    if (!isOnCanvas && !touched) return seen->bounds.Center(); // only a mark for where to touch something else

    std::optional<Vector2> perhaps;
    // Shares of the width and height, from the middle outwards. Bounds 100 wide around x = 200 are
    // tried at 200, 182, 218, 164 and 236. The whole middle row comes first, then the rows below
    // and above it. No point lies nearer to an edge than 14 % of the size.
    constexpr float Shares[] = {0.0f, -0.18f, 0.18f, -0.36f, 0.36f};
    for (const float y : Shares) {
        for (const float x : Shares) {
            const Vector2 pixel = seen->bounds.Center() + Vector2(x * seen->bounds.width, y * seen->bounds.height);
            if (!IsOnScreen(pixel)) continue;
            const Guide::Reach reach = isOnCanvas ? GetReachOnCanvas(object, pixel) : guide.GetReach(*touched, pixel);
            if (reach == Guide::Reach::Sure) return pixel;
            // Only the first doubtful point is kept, and it is used only if no later one is sure.
            if (reach == Guide::Reach::Perhaps && !perhaps) perhaps = pixel;
        }
    }
    return perhaps;
}

bool IsOnScreen(Vector2 pixel) {
    return Rect{0, 0, float(Screen::GetWidth()), float(Screen::GetHeight())}.Contains(pixel);
}

// The last pixel is one less than the size: on a screen 1080 wide, x ends at 1079.
Vector2 KeepOnScreen(Vector2 pixel) {
    return {std::clamp(pixel.x, 0.0f, float(Screen::GetWidth() - 1)),
            std::clamp(pixel.y, 0.0f, float(Screen::GetHeight() - 1))};
}

} // namespace Engine
