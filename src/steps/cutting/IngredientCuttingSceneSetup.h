#pragma once
// The board of the cutting step, and where it, the bowl, the resting knife and the food belong.

#include "recipes/screens/SceneSetup.h"

class RecipeItem;

class IngredientCuttingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<IngredientCuttingSceneSetup>& type);

    RecipeItem& CuttingBoard() const { return *m_CuttingBoard; }
    Engine::Transform& CuttingBoardAnchor() const { return *m_CuttingBoardAnchor; }
    Engine::Transform& BowlAnchor() const { return *m_BowlAnchor; }
    Engine::Transform& ToolAnchor() const { return *m_ToolAnchor; }
    Engine::Transform& IngredientAnchor() const { return *m_IngredientAnchor; } // below the board, to slide with it

private:
    Engine::Ref<RecipeItem> m_CuttingBoard;
    Engine::Ref<Engine::Transform> m_CuttingBoardAnchor, m_BowlAnchor, m_ToolAnchor, m_IngredientAnchor;
};
