#pragma once
// The bowl of cut fruit and its spoon, from which the pieces tumble one by one into a spot of the pie. An item of the
// recipe, with the parts that it is made of.

#include "cooking/transfer/BowlAndSpoon.h"
#include "cooking/transfer/SpoonBowl.h"
#include "cooking/transfer/SpoonTransferAnchor.h"
#include "cooking/transfer/SpoonTransferAnimation.h"

class MixedFruits;

// Each scoop takes one of its packs away.
class SpoonBowlFruits : public SpoonBowl {
public:
    static void Describe(Engine::Class<SpoonBowlFruits>& type);

    void Reset() override;
    void OnScoopAnimation() override;

private:
    std::vector<Engine::Ref<MixedFruits>> m_MixedFruitsPacks;
    size_t m_ScoopCount = 0;
};

// A spot with hidden pieces, which shows one for each that lands.
class FruitTransferAnchor : public SpoonTransferAnchor {
public:
    static void Describe(Engine::Class<FruitTransferAnchor>& type);

    // Those that it has no room for are lost in the heap.
    void ItemDropped(int spriteId);

protected:
    void OnStarted() override;

private:
    Engine::Ref<MixedFruits> m_FruitPack;
    size_t m_RevealCount = 0;
};

class FruitSpoonTransferAnimation : public SpoonTransferAnimation {
public:
    static void Describe(Engine::Class<FruitSpoonTransferAnimation>& type);

    void Initialize() override;
    void SetCurrentTransferAnchor(FruitTransferAnchor* spot) { m_TransferAnchor = spot; }

protected:
    void ResetAsset() override;
    void OnAddAnimationStarted() override;
    void UpdateDrop() override;
    void OnAddAnimationEnded() override {} // it ends when the last piece has landed
    virtual void OnObjectDropped(int spriteId);

private:
    Engine::Ref<MixedFruits> m_MixedFruitSpoonContent;
    Engine::Ref<FruitTransferAnchor> m_TransferAnchor;
    float m_TimeBetweenDrop = 0.0f;
    size_t m_DropCount = 0;
};

class FruitSpoonAndBowl : public BowlAndSpoon {
public:
    static void Describe(Engine::Class<FruitSpoonAndBowl>& type);

    void Init(ISpoonTransferReceiver& receiver) override;

protected:
    void MoveToContainerAnchor() override;
    void OnAddIngredientsAnimationStarted() override;

private:
    std::vector<Engine::Ref<MixedFruits>> m_FruitLayers;
};
