#pragma once
// The steps in which a covering is painted onto something: <Revealing>, <Grease>, <FryGrease> and <Icing>.
// Owned by their recipe.

#include "recipes/run/RecipeStep.h"

class RevealingRecipeStep : public RecipeStep {
public:
    // The tag of the component that is painted.
    virtual const char* GetItemTag() const { return "RevealingObject"; }
    float CompletionThreshold() const { return m_CompletionThreshold; }
    // Only the canvases below the object of this name count; empty: all of the item's.
    const std::string& CanvasParent() const { return m_CanvasParent; }
    // Else one is enough.
    bool CompleteOnAllCanvasFilled() const { return m_CompleteOnAllCanvasFilled; }
    void SetCompleteOnAllCanvasFilled(bool needsAll) { m_CompleteOnAllCanvasFilled = needsAll; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    float m_CompletionThreshold = 0.0f;
    std::string m_CanvasParent;
    bool m_CompleteOnAllCanvasFilled = false;
};

class GreaseRecipeStep : public RevealingRecipeStep {
public:
    const char* GetItemTag() const override { return "GreaseObject"; }
    void Check(StepCheck& check) const override;
};

class FryGreaseRecipeStep : public GreaseRecipeStep {
public:
    // The kind of appliance that stands behind what is greased: the one that the player chose earlier.
    const std::string& ApplianceComponentType() const { return m_ApplianceComponentType; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_ApplianceComponentType;
};

// Its lines on the recipe sheet name the colours that were used.
class IcingRecipeStep : public RevealingRecipeStep {
public:
    const char* GetItemTag() const override { return "IcingObject"; }
    void Check(StepCheck& check) const override;
    std::string GetInstruction() const override { return GetIngredientText(); }
    std::string GetIngredientText() const override { return GetIngredientText(AddedItems()); }
    static std::string GetIngredientText(const Engine::OrderedMap<float>& icingIngredientsList) {
        return NameIngredients(icingIngredientsList);
    }
};
