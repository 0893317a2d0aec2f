#pragma once
// The finished dish is shown. Its element is <Payoff>.

#include "recipes/run/RecipeStep.h"

class PayoffRecipeStep : public RecipeStep {
public:
    static constexpr const char* TAKE_RECIPE_PHOTO_IN_PAYOFF_ATTRIBUTE = "takeRecipePhotoInPayoff";

    virtual bool TakeRecipePhotoInPayoff() const { return m_TakeRecipePhotoInPayoff; }
    virtual bool ShowsDish() const { return true; }
    bool ShouldSkipStepOnPrevious() const override { return true; }

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_TakeRecipePhotoInPayoff = true;
};

// The same for a friend who has got what he ordered, else it is left out. Its element is <TavrinPayoff>.
class TavrinPayoffRecipeStep : public PayoffRecipeStep {
public:
    bool AreRequirementsMet() const override;
    bool TakeRecipePhotoInPayoff() const override { return false; } // whatever its element says
};
