#pragma once
// A kind of step in which the player adds ingredients. The recipe manager sums up what all of them add.

#include "recipes/ingredients/RecipeIngredient.h"

class IAddsIngredients {
public:
    virtual ~IAddsIngredients() = default;
    // By the ingredient's id, each amount on its own.
    virtual const Engine::OrderedMap<std::vector<RecipeIngredient>>& ToAddIngredientsList() const = 0;
};
