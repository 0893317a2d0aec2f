#pragma once
// A kind of step in which the player cuts ingredients of his own choice. Trays of later steps offer what was cut.

#include "recipes/ingredients/RecipeIngredient.h"

class ICutsIngredients {
public:
    virtual ~ICutsIngredients() = default;
    // By id, in the order in which each was first cut.
    virtual const Engine::OrderedMap<RecipeIngredient>& AddedIngredients() const = 0;
};
