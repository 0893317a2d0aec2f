#pragma once
// The items that carry the pie from step to step until it is baked: its sheets of dough, the bowl of its filling, the
// empty shell, the pie to crimp, and the pie in the oven. The recipe manager owns them.

#include "cooking/bowls/Bowl.h"
#include "cooking/transfer/TransferPlate.h"
#include "techniques/cutting/CuttableDough.h"
#include "techniques/ovens/IBakingItem.h"

class MixedFruits;
class SweetFruitPieShapeLoader;

// Two sheets: the first cut gives the pie's top, the second its bottom.
class SweetFruitPieCuttableDough : public CuttableDough {
public:
    static void Describe(Engine::Class<SweetFruitPieCuttableDough>& type);

    void CutShape(std::string_view shapeId, int cutNumber) override;

private:
    using Sheet = Engine::Ref<Engine::SceneObject>;

    void Reveal(const Sheet& cutTop, const Sheet& cutBottom, int cutNumber);

    Sheet m_UncutTop, m_UncutBottom;
    Sheet m_CircleCutTop, m_CircleCutBottom, m_HeartCutTop, m_HeartCutBottom, m_StrawberryTopCut, m_StrawberryBottomCut;
};

class SweetPieMixingBowl : public Bowl {
public:
    static void Describe(Engine::Class<SweetPieMixingBowl>& type);

    // It shows the fruit that the player has cut.
    void UpdateState(int stateIndex) override;
    // That of its juice, which splashes.
    Engine::Color GetAverageTint() const override;

private:
    Engine::Ref<MixedFruits> m_FruitLayer;
    Engine::Color m_JuiceColor; // without fruit
};

// This one and the next have their shape's loader on their own object.
class SweetFruitPieTransferPlate : public TransferPlate {
public:
    void SetupRecipeItem(Engine::Vector3 displayPosition, Engine::Vector3 displayScale, bool displayFromLeftSide,
                         bool shouldHideOnPrevious, bool shouldHideOnNext, bool shouldMove) override;
    virtual void StartTransfer(const std::vector<std::string>& fruits);
};

class SweetFruitPieRecipeItem : public RecipeItem {
public:
    void SetupRecipeItem(Engine::Vector3 displayPosition, Engine::Vector3 displayScale, bool displayFromLeftSide,
                         bool shouldHideOnPrevious, bool shouldHideOnNext, bool shouldMove) override;
};

// The baked look fades in over the crimped one.
class SweetFruitPieBakingItem : public RecipeItem, public IBakingItem {
public:
    static void Describe(Engine::Class<SweetFruitPieBakingItem>& type);

    void OnBaked() override {}
    void OnBaking(float ratio) override;
    void Reset() override;
    Engine::Vector3 ScaleInOven() const override { return m_ScaleInOven; }

private:
    Engine::Vector3 m_ScaleInOven{1, 1, 1};
    Engine::Ref<SweetFruitPieShapeLoader> m_BakedShapeLoader, m_CrimpedShapeLoader;
};
