/*
 * Scales an object so that a sprite fills a collider's bounds without changing its proportions.
 */
#include "graphics/sprites/ZuvekSpriteExtensions.h"

#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

void ZuvekSpriteExtensions::ResizeToCollider(const ZuvekSprite& sprite, const Engine::Collider& collider,
                                             float maxScaleIncrease, Engine::SceneObject* toResize) {
    const Engine::Vector3 room = collider.GetBounds().extents, size = sprite.GetMeshRenderer().GetBounds().extents;
    if (size.x <= 0.0f || size.y <= 0.0f) return; // it shows nothing
    // The tighter side decides: room of 30 by 20 for a size of 10 by 10 gives 2, or 1.5 if that is
    // the limit. The limit mustn't be below 0, which std::clamp doesn't allow.
    const float factor = std::clamp(std::min(room.x / size.x, room.y / size.y), 0.0f, maxScaleIncrease);
    Engine::Transform& target = (toResize ? *toResize : sprite.GetObject()).GetTransform();
    target.SetLocalScale(target.GetLocalScale() * factor);
}
