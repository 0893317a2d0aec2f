#include "engine/app/OnScreen.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

Vector3 FindMiddle(const SceneObject& object) {
    if (RectTransform* rect = RectTransform::Of(object)) {
        RectTransform* top = rect;
        while (RectTransform* parent = top->GetParent())
            top = parent;
        Layout::Rebuild(*top); // the player sees it only after that
        return object.GetTransform().ToWorld(rect->GetRect().Center());
    }
    if (const auto* collider = object.GetComponentInChildren<Collider>(Inactive::LeftOut))
        return collider->GetBounds().center;
    if (const auto* renderer = object.GetComponentInChildren<Renderer>(Inactive::LeftOut))
        return renderer->GetBounds().center;
    return object.GetTransform().GetPosition();
}

} // namespace

std::optional<Vector2> FindOnScreen(const SceneObject& object) {
    const Vector3 middle = FindMiddle(object);
    const auto& cameras = Camera::GetAll();
    for (size_t i = cameras.size(); i-- > 0;) { // the last one draws over the others
        const Camera& camera = *cameras[i];
        if (camera.GetTargetTexture() || !(camera.GetCullingMask() & 1u << object.GetLayer())) continue;
        const Vector3 place = camera.WorldToViewport(middle);
        if (Rect{0, 0, 1, 1}.Contains(place.XY())) return camera.WorldToScreen(middle).XY();
    }
    return std::nullopt;
}

} // namespace Engine
