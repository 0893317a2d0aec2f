#pragma once
// The game's own recipe sheet: it shows the friend who ordered the dish, and speaks when the gallery opens it.

#include "orders/gallery/FinalStepView.h"
#include "recipes/ingredients/RecipeIngredient.h"

class ZuvekSprite;

class CustomFinalStepView : public FinalStepView {
public:
    static void Describe(Engine::Class<CustomFinalStepView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnViewOpened() override;
    void UpdateVisual() override;

    // The fruit of all cutting steps in one line, before the recipe's own list.
    virtual std::string GetSweetFruitPieIngredients() const;
    virtual void CombineIngredients(const Engine::OrderedMap<RecipeIngredient>& toAdd,
                                    Engine::OrderedMap<RecipeIngredient>& addedToDate) const;

private:
    Engine::Ref<Engine::SceneObject> m_CharacterFrame;
    Engine::Ref<ZuvekSprite> m_CharacterSprite, m_RibbonSprite;
};
