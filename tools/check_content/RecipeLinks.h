#pragma once
// Whether what a recipe names outside of itself is there: set-ups of scenes, desserts, icons, analytics events.
// The rules of cooking are the game's own, in RecipeRules.

#include <string>

class Faults;
struct FlowGraph;

// Any other XML file is passed over.
void CheckRecipeLinks(const std::string& file, const FlowGraph& flow, Faults& faults);
