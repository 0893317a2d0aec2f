#pragma once
// The base of appliances and hand tools. A subclass decides what it means to be switched on.

#include "recipes/items/RecipeItem.h"

class ApplianceTool : public RecipeItem {
public:
    virtual void EnableAppliance(bool isEnabled) {}
};
