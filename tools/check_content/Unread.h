#pragma once
// What the readers of recipes, flow, orders and ingredients ask for. What stands in these files besides is mostly
// misspelt, and would be passed over in silence.

#include <string>
#include <vector>

// Reads them all as the game does. Only for those that nobody has read before. The answer is the recipes that were
// refused, as in "XML/Recipes/Pie.xml:".
std::vector<std::string> ReadAsTheGame();

// A refused recipe was read no further than its fault, which is told: the rest says nothing.
std::vector<std::string> FindUnread();
