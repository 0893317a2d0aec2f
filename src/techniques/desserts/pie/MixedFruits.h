#pragma once
// A handful of fruit pieces in an even, random mix, each turned at random: in a bowl, on a spoon, in a pie.
// It stands in what holds the fruit. The pieces' atlas names a sprite after each fruit.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class ZuvekSprite;

class MixedFruits : public Engine::Component {
public:
    static void Describe(Engine::Class<MixedFruits>& type);

    using OnFruitDropped = Engine::Callback<int>; // with the sprite id of the piece that has landed

    static constexpr const char* FRUIT_CUTTING_STEP_NICKNAME = "FruitCutting";
    static constexpr float DEPTH_LAYER_OFFSET = -0.001f;
    static constexpr float FRUIT_MAX_ANGLE_ROTATION = 60.0f, FRUIT_DROP_TIME = 0.5f;

    OnFruitDropped m_OnFruitDropped;

    const std::vector<Engine::Ref<ZuvekSprite>>& FruitSprites();
    std::vector<std::string> FruitList(); // of each piece

    // --- The mix. Until it is given one, it has one of its own.

    virtual void SetAvailableItemList(std::vector<std::string> fruits);
    // What the player has cut in this recipe, if anything.
    void TakeCutFruits();
    // All pieces are there again.
    virtual void Reset(bool randomize);
    virtual void SetRandomAngleOnAllItems();

    // --- Piece by piece

    virtual void RegisterInitialPosition();
    virtual void ResetToInitialPosition();
    virtual void DropNextFruit(float distance);
    bool IsDropFinished();

protected:
    void OnCreated() override { FruitSprites(); }
    virtual void AssignItemToTransforms();
    virtual void OnFruitDroppedCallback(Engine::SceneObject& piece);

private:
    void SetItemsDepth();

    Engine::Ref<Engine::Transform> m_FruitTransform; // the parent of the pieces
    bool m_IsShuffled = true; // else the fruits take turns: what is seen again in a later step looks the same
    std::vector<Engine::Ref<ZuvekSprite>> m_FruitSprites;
    std::vector<std::string> m_AvailableFruits = {"Apple", "Strawberry", "Raspberry", "Kiwi"};
    std::vector<Engine::Vector3> m_InitialPositions;
    size_t m_DropIndex = 0;
};
