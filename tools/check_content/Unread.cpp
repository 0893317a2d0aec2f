/*
 * Has the game's own readers go through flow, ingredients, orders and recipes, and finds what they
 * never asked for. FindUnread sets up the watch first, then calls ReadAsTheGame and takes the
 * refused recipes out of the result.
 */
#include "tools/check_content/Unread.h"

#include "engine/platform/Xml.h"
#include "engine/resources/Resources.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowGraph.h"

#include <algorithm>

using namespace Engine;

std::vector<std::string> ReadAsTheGame() {
    FlowGraph::Settings settings;
    FlowGraph::Load("XML/Flow", settings);
    RecipeManager::Instance(); // reads the ingredients
    DynamicOrderManager::Instance();
    DecorationManager::Instance();
    std::vector<std::string> refused;
    for (const auto& text : Resources::LoadAll<TextResource>("XML/Recipes")) {
        const std::string& path = text->GetPath();
        const auto document = XmlDocument::Parse(text->GetText(), path + ".xml");
        // A file without steps is no recipe, so it can't count as refused.
        if (!document || !document->Root().Child("steps")) continue;
        const Recipe recipe(path.substr(path.rfind('/') + 1), path);
        // Steps were written but none came out. The closing colon makes the entry fit the start of
        // a fault's text, which isIn relies on.
        if (recipe.NbRecipeSteps() == 0) refused.push_back(path + ".xml:");
    }
    return refused;
}

std::vector<std::string> FindUnread() {
    const XmlWatch watch;
    const auto refused = ReadAsTheGame();
    auto unread = watch.FindUnread();
    std::erase_if(unread, [&](const std::string& fault) {
        const auto isIn = [&](const std::string& file) { return fault.starts_with(file); };
        return !isIn("XML/") /* atlases are made */ || std::ranges::any_of(refused, isIn);
    });
    return unread;
}
