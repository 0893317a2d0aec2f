/*
 * Builds a recipe from an XML text resource and then answers questions about its components, its
 * steps, the friend's order and the colours chosen earlier. Loading reads the components, then the
 * steps, and then matches the two to note when each component can be unloaded. A fault on the way
 * empties both collections. Lookups by name, index or type give null when nothing fits, and the
 * colour functions give an empty list.
 */
#include "recipes/run/Recipe.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/data/Template.h"
#include "input/trays/IcingScrollDataItem.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/run/RecipeStepBuilder.h"
#include "recipes/run/RecipeXml.h"

#include <algorithm>

using namespace Engine;

Recipe::Recipe(std::string recipeName, const std::string& path) : m_RecipeName(std::move(recipeName)) {
    LoadRecipe(path);
}

Recipe::~Recipe() = default;

// --- Reading

void Recipe::LoadRecipe(const std::string& path) {
    const auto text = Resources::Load<TextResource>(path);
    if (!text) {
        Log::Error(" The path to recipe named {0} doesn't exist ", path);
        return;
    }
    const auto document = XmlDocument::Parse(text->GetText(), path + ".xml");
    if (!document) return; // it has said why
    try {
        const XmlElement root = document->Root();
        LoadComponents(root);
        LoadSteps(root);
        // Needs both collections complete, as it looks for every component in the steps.
        AssignUnloadIndexToRecipeComponent();
        // Read after components and steps, so a fault in either of those leaves these texts empty.
        m_IngredientKey = root.Attribute(INGREDIENT_KEY, "");
        m_InstructionKey = root.Attribute(INSTRUCTION_KEY, "");
        m_BoothColor = root.Attribute(BoothColorKey, "");
    } catch (const std::exception& fault) {
        Log::Error("The recipe {0} isn't loaded: {1}", m_RecipeName, fault.what());
        // Steps read before the fault are dropped too, so NbRecipeSteps is 0 and callers find
        // nothing to play.
        m_Components.clear();
        m_RecipeSteps.clear();
    }
}

void Recipe::LoadComponents(const XmlElement& root) {
    for (const XmlElement& element : root.Child("Components").Children("Component")) {
        const std::string name = element.Attribute("name", ""), templateName = element.Attribute("templateName", "");
        if (name.empty() || templateName.empty()) RecipeXml::Fail(element, "needs a name and a templateName");
        const std::string typeName = element.Attribute("type", "");
        const auto type = BakingEnums::Parse<BakingEnums::eComponentTypes>(typeName);
        // Fail has to leave this function by throwing, because the type is dereferenced further
        // down.
        if (!type)
            RecipeXml::Fail(element, "has the type '" + typeName +
                                         "'; it can be BOWL, DESSERT, APPLIANCE_TOOL, INGREDIENT or RECIPE_ITEM");
        // Looks through all types, so a bowl and a tool can't share a name. FindComponent relies
        // on this, since it returns the first match without regard to type.
        if (FindComponent(name))
            RecipeXml::Fail(element, "component named " + name + " of type " + typeName + " is already registered");
        RecipeComponent component(name, templateName, *type);
        component.SetCopyFrom(element.Attribute("copyFrom", ""));
        m_Components[*type].Set(name, std::move(component));
    }
}

void Recipe::LoadSteps(const XmlElement& root) {
    for (const XmlElement& element : root.Child("steps").Children()) {
        auto step = RecipeStepBuilder::BuildStep(element);
        if (!step) RecipeXml::Fail(element, "is no kind of step");
        // Set before the step is added, so the count is the place it is about to take: 0 for the
        // first. The index thus matches GetRecipeStep(int).
        step->SetStepIndex(NbRecipeSteps());
        m_RecipeSteps.push_back(std::move(step));
    }
}

// A step counts as using a component if it says so itself or if one of its actions names it. The
// steps are walked upwards and a later match overwrites an earlier one: in a recipe of six steps,
// a component used in steps 1 and 3 ends with 3.
void Recipe::AssignUnloadIndexToRecipeComponent() {
    for (auto& [type, components] : m_Components)
        for (auto& [name, component] : components)
            for (int i = 0; i < NbRecipeSteps() - 1; ++i) {
                const RecipeStep& step = *m_RecipeSteps[i];
                if (step.IsUsingComponent(name) ||
                    std::ranges::any_of(step.Actions(), [&](const auto& action) { return action.ItemID == name; }))
                    component.SetUnloadRecipeStepIndex(i);
            }
}

// --- Finding

RecipeStep* Recipe::GetRecipeStep(int index) const {
    return index >= 0 && index < NbRecipeSteps() ? m_RecipeSteps[index].get() : nullptr;
}

// If two steps share a nickname, the earlier one is returned.
RecipeStep* Recipe::GetRecipeStep(std::string_view nickName) const {
    for (const auto& step : m_RecipeSteps)
        if (step->StepNickName() == nickName) return step.get();
    return nullptr;
}

const Recipe::ComponentMap* Recipe::GetComponents(BakingEnums::eComponentTypes type) const {
    // Uses find rather than the index operator, which would add an empty entry and isn't allowed
    // in a const method.
    const auto found = m_Components.find(type);
    return found == m_Components.end() ? nullptr : &found->second;
}

const RecipeComponent* Recipe::FindComponent(std::string_view name) const {
    for (const auto& [type, components] : m_Components)
        if (const RecipeComponent* component = components.Find(name)) return component;
    return nullptr;
}

ISpecialOrder* Recipe::CurrentSpecialOrder() {
    // An order is kept once it is found. While there is none, each call asks again, so orders that
    // become available later are still noticed.
    if (!m_CurrentSpecialOrder) m_CurrentSpecialOrder = FindNextRecipeOrder();
    return m_CurrentSpecialOrder.Get();
}

ISpecialOrder* Recipe::FindNextRecipeOrder() {
    auto* orders = CoreServices::Get<ISpecialOrders>();
    // Without a service for orders there is simply no order.
    return orders ? orders->FindFirstIncompleteSpecialOrder() : nullptr;
}

std::vector<Color> Recipe::GetIcingColors(std::string_view icingStepNickName, std::string_view scrollDataName) const {
    std::vector<Color> colors;
    const RecipeStep* step = GetRecipeStep(icingStepNickName);
    const auto scrollData = Resources::Load<Template>(SCROLLDATA_PATH + std::string(scrollDataName));
    if (!step || !scrollData) return colors;
    // Inactive entries are searched as well, so an icing hidden in the tray still gives its
    // colour.
    const auto icings = scrollData->GetRoot().GetComponentsInChildren<IcingScrollDataItem>(Inactive::Included);
    // Follows the order of the added items. An item without a matching icing is left out, so the
    // list can be shorter than the choices and its places needn't line up with them.
    for (const auto& [item, quantity] : step->AddedItems()) {
        const auto icing = std::ranges::find(icings, item, &ScrollDataItem::GetItemId);
        if (icing != icings.end()) colors.push_back((*icing)->GetInlineColor());
    }
    return colors;
}

std::vector<Color> Recipe::GetFruitsColors(std::string_view fruitCuttingStepNickName) const {
    std::vector<Color> colors;
    const RecipeStep* step = GetRecipeStep(fruitCuttingStepNickName);
    if (!step) return colors;
    // The colour is the ingredient's catalogue tint. Items that the catalogue lacks are left out:
    // three choices with one unknown give two colours.
    for (const auto& [item, quantity] : step->AddedItems())
        if (const Ingredient* fruit = RecipeManager::FindIngredient(item)) colors.push_back(fruit->Tint());
    return colors;
}
