#pragma once
// Food is soaked in a bowl, and turned over between the dips. Its element is <DipAndFlip>.

#include "recipes/run/RecipeStep.h"

class DipAndFlipRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "DippingItem";
    static constexpr const char* BOWL_TAG = "DippingBowl";

    // The bowl comes from the other side.
    bool DippedItemEntersFromLeft() const { return m_DippedItemEntersFromLeft; }
    int NumberOfDipsRequired() const { return m_NumberOfDipsRequired; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_DippedItemEntersFromLeft = true;
    int m_NumberOfDipsRequired = 0;
};
