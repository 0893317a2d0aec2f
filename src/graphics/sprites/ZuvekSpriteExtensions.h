#pragma once
// Fits sprites into the places that are meant for them.

namespace Engine {
class Collider;
class SceneObject;
} // namespace Engine
class ZuvekSprite;

class ZuvekSpriteExtensions {
public:
    // Scales the sprite's object, or the one that is given, so that the sprite just fits. It grows this many times at
    // most.
    static void ResizeToCollider(const ZuvekSprite& sprite, const Engine::Collider& collider, float maxScaleIncrease,
                                 Engine::SceneObject* toResize = nullptr);
};
