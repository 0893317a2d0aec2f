#pragma once
// The base of all that takes up ingredients. By it the recipe manager tells bowls from other items.

#include "recipes/items/RecipeItem.h"

class GenericBowl : public RecipeItem {};
