#pragma once
// One tank of the slush machine while it is being filled: its bowl, the controller beside it, and the slush in it,
// which takes the juice's colour as the juice runs in. The machine owns them.

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/DynamicLiquidMixture.h"

// It gets only a part of the recipe's liquid and shall look full, so what it gets counts several times.
class SlushContainerBowl : public Bowl {
public:
    static void Describe(Engine::Class<SlushContainerBowl>& type);

protected:
    void AddIngredientToBowl(std::string_view id, float quantity, BakingEnums::eIngredientUnit unit, Amounts& amounts,
                             bool isTransfer) override;

private:
    float m_Multiplier = 1.0f;
};

// A juice is whatever has "juice" in its id.
class SlushContainerBowlContentController : public BowlContentController {
public:
    void OnIngredientAdded(const Ingredient& ingredient, float quantity, bool isTransfer) override;
    // All that the recipe has of it, in millilitres.
    static float GetInitialQuantityFromIngredient(const Ingredient& ingredient);
};

class SlushContainerDynamicLiquidMixure : public DynamicLiquidMixture {
public:
    static void Describe(Engine::Class<SlushContainerDynamicLiquidMixure>& type);

    float JuiceInContainerRatio() const { return m_JuiceInContainerRatio; }
    void SetJuiceInContainerRatio(float ratio) { m_JuiceInContainerRatio = ratio; }

    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;

protected:
    virtual void UpdateLiquidRamps(float ratio);
    virtual void SetRatio(Engine::Renderer& spriteRenderer, float ratio);

private:
    bool m_UpdateLiquidRamps = false;
    float m_JuiceInContainerRatio = 0.0f;
};
