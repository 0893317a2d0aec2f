#pragma once
// The show of a spoon that is used again and again: before each tipping it scoops. The spoon is full while its spoonful
// is shown.

#include "cooking/ingredients/animations/SpoonAnimation.h"

class SpoonTransferAnimation : public SpoonAnimation {
public:
    static void Describe(Engine::Class<SpoonTransferAnimation>& type);

    // What its observers are told.
    enum class SpoonTransferAnimationEvents { SCOOP = 0 };

    // Ends as a sequence does; at once if the spoon is still full.
    virtual void StartScoopAnimation();
    // An event of the scooping clip calls it when the spoon dips in.
    virtual void OnScoopIngredients();
    virtual void Initialize() {}

protected:
    void OnAnimationClipEnd(const std::string& animationName) override;
    // The spoonful is back in the spoon, as if it had never fallen.
    virtual void ResetAsset();

private:
    std::string m_ScoopAnimationName = "IngredientTool_Scoop";
};
