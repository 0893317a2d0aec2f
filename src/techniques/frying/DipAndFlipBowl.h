#pragma once
// A shallow bowl in which food is soaked: the places above it and in it, and its splash. The recipe manager owns it.

#include "recipes/items/RecipeItem.h"

namespace Engine {
class BoxCollider;
class ClipPlayer;
} // namespace Engine

class DipAndFlipBowl : public RecipeItem {
public:
    static void Describe(Engine::Class<DipAndFlipBowl>& type);

    // Where the food waits and is flipped, and the box into which it is dropped.
    Engine::Transform& DipAndFlipAnchor() const { return *m_DipAndFlipAnchor; }
    Engine::BoxCollider& DipAndFlipAnchorCollider() const { return *m_DipAndFlipAnchorCollider; }
    // Where it soaks.
    Engine::Transform& DippedItemAnchor() const { return *m_DippedItemAnchor; }
    // It plays by itself whenever its object is switched on.
    Engine::ClipPlayer& DippingSplashAnimation() const { return *m_DippingSplashAnimation; }

private:
    Engine::Ref<Engine::Transform> m_DipAndFlipAnchor, m_DippedItemAnchor;
    Engine::Ref<Engine::BoxCollider> m_DipAndFlipAnchorCollider;
    Engine::Ref<Engine::ClipPlayer> m_DippingSplashAnimation;
};
