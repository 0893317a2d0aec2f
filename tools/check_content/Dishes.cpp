/*
 * Takes the names of the dishes from the enum eDessertTypes and looks for each in the places that
 * should know it. The checks of booths and orders each get their own copy of the set, strike off
 * what they find and report what is left. The rest is looked up dish by dish in CheckDishes.
 * Faults are added at once, while the texts a dish needs are only handed to Texts, together with
 * the place that needs them.
 */
#include "tools/check_content/Dishes.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/SceneFile.h"
#include "engine/platform/Xml.h"
#include "engine/scene/SceneObject.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TrayData.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/OrderHelpers.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "shell/menu/MainMenuScrollData.h"
#include "shell/menu/MainMenuVoiceOverControler.h"
#include "steps/ingredients/AddFoodColoringRecipeStep.h"
#include "tools/check_content/Faults.h"
#include "tools/check_content/Objects.h"
#include "tools/check_content/Texts.h"

using namespace Engine;

namespace {

using Names = std::set<std::string>;

Names ListDishes() {
    Names dishes;
    for (const EnumMember& type : GetMembers<BakingEnums::eDessertTypes>())
        dishes.insert(BakingEnums::EnumToAssetName(type.name));
    return dishes;
}

void CheckBooths(Names dishes, Faults& faults) {
    const std::string file = Resources::FindBelow("Scenes", "MainMenu", ".scene");
    const SceneFile::Examination fair = SceneFile::Examine(file);
    for (const auto& [component, origin] : fair.origins) {
        const auto* booth = dynamic_cast<const ScrollDataItem*>(component);
        // erase does two things here: it returns 0 for a booth whose name isn't in the set, and it
        // strikes off a dish that is found, so that the loop below is left with the dishes without
        // a booth. The gallery is asked about first, as it is a booth but no dish.
        if (booth && booth->GetItemId() != MainMenuScrollData::GALLERY_ID && !dishes.erase(booth->GetItemId()))
            faults.Add(origin.place, "the booth '" + booth->GetItemId() + "' never opens: eDessertTypes lacks it");
    }
    for (const std::string& dish : dishes)
        faults.Add(file + ":1", "there is no booth for '" + dish + "'");
}

void CheckOrders(Names dishes, Faults& faults) {
    const auto document = OrderHelpers::LoadXml(DynamicOrderManager::XML_PATH);
    // Without the file nothing is known about the orders, and going on would accuse every dish.
    if (!document) return;
    const auto icons = OrderHelpers::LoadIcons(document->Root().Attribute("recipeIconPath", ""));
    for (const XmlElement& ladder : document->Root().Children("Recipe")) {
        const std::string dish = ladder.Attribute("name", "");
        dishes.erase(dish);
        // If the icons can't be loaded, the fault stays empty and only the names are compared.
        if (const std::string fault = icons ? FindSpriteFault(*icons, dish) : ""; !fault.empty())
            faults.Add(ladder.Place(), fault);
    }
    for (const std::string& dish : dishes)
        faults.Add(document->Root().Place(), "nobody orders '" + dish + "'");
}

// What the player takes from this step's tray is named on the sheet, unless that has a sentence of its own.
void CheckNames(const RecipeStep& step, Texts& texts) {
    // An index below zero means that the step has no such section. One with instructions counts
    // only while it has no key for a sentence of its own.
    const bool isOnSheet = step.IngredientSectionIndex() >= 0 ||
                           (step.InstructionSectionIndex() >= 0 && step.InstructionSectionKey().empty());
    if (!step.TrayData() || !isOnSheet) return;
    // Food colours are looked up under their bare names, all other items with the prefix.
    const std::string prefix = dynamic_cast<const AddFoodColoringRecipeStep*>(&step) ? "" : "INGREDIENT_";
    for (const StepScrollData& tab : step.TrayData()->ScrollDatas()) {
        for (const auto& entry : tab.ScrollItems())
            texts.Need(prefix + BakingEnums::AssetNameToEnum(entry.m_ItemId), step.Place());
        // A tab's entries come from two sources: those written in the step, handled above, and
        // those in the template that the tab names. The latter are reported at their place in the
        // template, where they have to be mended.
        const auto list =
            SceneFile::Examine(Resources::Locate(Recipe::SCROLLDATA_PATH + tab.ScrollDataTemplate() + ".template"));
        for (const auto& [component, origin] : list.origins)
            if (const auto* entry = dynamic_cast<const ScrollDataItem*>(component))
                texts.Need(prefix + BakingEnums::AssetNameToEnum(entry->GetItemId()), origin.place);
    }
}

void CheckNames(const Recipe& recipe, Texts& texts) {
    for (int i = 0; i < recipe.NbRecipeSteps(); ++i)
        CheckNames(*recipe.GetRecipeStep(i), texts);
}

} // namespace

void CheckDishes(Texts& texts, Faults& faults) {
    const Names dishes = ListDishes();
    CheckBooths(dishes, faults);
    CheckOrders(dishes, faults);
    // If the atlas itself can't be loaded, the signs aren't checked, instead of blaming each dish
    // for it.
    const auto signs = Resources::Load<ZuvekSpriteAtlasData>("SpriteCollections/Loading/Curtain");
    for (const std::string& dish : dishes) {
        // What is missing has no line to point to, so the first line of the recipe stands for the
        // dish as a whole, even if that file doesn't exist.
        const std::string recipe = RecipeManager::PATH + dish, place = recipe + ".xml:1";
        if (Resources::Exists<TextResource>(recipe))
            CheckNames(Recipe(dish, recipe), texts);
        else
            faults.Add(place, "this dish has no recipe");
        const std::string line = MainMenuVoiceOverControler::GetNameOf(dish).m_VOPath;
        // Only the English recording is asked for.
        if (!Resources::Exists<AudioClip>("Audio/VO/en/" + line))
            faults.Add(place, "nobody has spoken its name, '" + line + "'");
        if (const std::string fault = signs ? FindSpriteFault(*signs, dish) : ""; !fault.empty())
            faults.Add(place, "the curtain has no sign for it - " + fault);
        texts.Need(BakingEnums::AssetNameToEnum(dish), place);
    }
}
