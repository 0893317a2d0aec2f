#pragma once
// A finished dish, which takes the colour of the bowl that it was made in when the recipe copies that to it.
// The recipe manager owns it; each dish derives from it.

#include "recipes/items/RecipeItem.h"

class AssembleController;
class ZuvekSprite;

class Dessert : public RecipeItem {
public:
    static void Describe(Engine::Class<Dessert>& type);

    // The main one first; its crumbs have them. Dishes add those of their icings and fruits.
    virtual std::vector<Engine::Color> DessertColors() { return m_DessertColors; }
    virtual Engine::Color DessertMainColor() const;
    virtual void UpdateDessertColor(Engine::Color averageColor);

    AssembleController* GetAssembleController() const { return m_AssembleController.Get(); }
    void SetAssembleController(const Engine::Ref<AssembleController>& controller) { m_AssembleController = controller; }

    void Copy() override;

protected:
    Engine::Color m_DefaultColor;
    bool m_UseDefaultColor = false; // in a recipe without colouring
    std::vector<Engine::Color> m_DessertColors;

private:
    float m_LightenAmount = 0.1f, m_DarkenAmount = 0.1f;
    std::vector<Engine::Ref<ZuvekSprite>> m_AssetsAffectedByAverageColor;
    Engine::Ref<AssembleController> m_AssembleController;
};
