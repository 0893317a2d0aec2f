#include "tools/check_content/Unread.h"

#include "engine/resources/Resources.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowGraph.h"

using namespace Engine;

void ReadAsTheGame() {
    FlowGraph::Settings settings;
    FlowGraph::Load("XML/Flow", settings);
    RecipeManager::Instance(); // reads the ingredients
    DynamicOrderManager::Instance();
    DecorationManager::Instance();
    for (const auto& text : Resources::LoadAll<TextResource>("XML/Recipes")) {
        const auto document = XmlDocument::Parse(text->GetText(), text->GetPath() + ".xml");
        if (document && document->Root().Child("steps")) const Recipe recipe("", text->GetPath());
    }
}
