#pragma once
// A lump of dough, and the sheet that it becomes: two halves that grow until their scale is 1. An item of the recipe;
// the rolling controller does the growing.

#include "recipes/items/RecipeItem.h"

class LineHintAnimation;
class ZuvekSprite;
namespace Engine {
class BoxCollider;
}

class RollableDough : public RecipeItem {
public:
    static void Describe(Engine::Class<RollableDough>& type);

    // The pin rolls a half where it meets its collider.
    Engine::BoxCollider& TopCollider() const { return *m_TopSection; }
    Engine::BoxCollider& BottomCollider() const { return *m_BottomSection; }
    Engine::Transform& TopSection() const;
    Engine::Transform& BottomSection() const;
    // What of the lump stretches with each half, and its picture. Each may be missing.
    Engine::Transform* TopStartingDoughSection() const { return m_TopStartingDoughSection.Get(); }
    Engine::Transform* BottomStartingDoughSection() const { return m_BottomStartingDoughSection.Get(); }
    ZuvekSprite* StartingDoughSprite() const { return m_StartingDoughSprite.Get(); }

    // Where strokes end, in the world.
    Engine::Vector3 TopRollingTarget() const;
    Engine::Vector3 BottomRollingTarget() const;
    LineHintAnimation* LineHintAnimationGoingUp() const { return m_LineHintAnimationGoingUp.Get(); }
    LineHintAnimation* LineHintAnimationGoingDown() const { return m_LineHintAnimationGoingDown.Get(); }
    void StopHints();

private:
    Engine::Ref<Engine::BoxCollider> m_TopSection, m_BottomSection;
    Engine::Ref<Engine::Transform> m_TopStartingDoughSection, m_BottomStartingDoughSection;
    Engine::Ref<ZuvekSprite> m_StartingDoughSprite;
    Engine::Ref<Engine::Transform> m_TopRollingTarget, m_BottomRollingTarget;
    Engine::Ref<LineHintAnimation> m_LineHintAnimationGoingDown, m_LineHintAnimationGoingUp;
};
