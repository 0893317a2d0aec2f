#pragma once
// Sprinkles are strewn over the icing, as many as the player likes. Its element is <Sprinkles>; its recipe owns it.

#include "recipes/run/RecipeStep.h"

class SprinklesRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "SprinkleObject";

    // Only the canvases below the dish's object of this name count; empty: all that are there.
    const std::string& CanvasParent() const { return m_CanvasParent; }
    // Empty unless any were strewn.
    std::string GetInstruction() const override;
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_CanvasParent;
};
