/*
 * Holds each step of a recipe against the scenes, atlases, templates and analytics events that it
 * refers to. CheckRecipeLinks takes the same recipe in two forms, the XML elements and the Recipe
 * made from them, and walks both side by side. The element tells what was written and where, the
 * step tells what the game makes of it. Both must therefore keep the same order and number. A file
 * that isn't a recipe, or has no steps, ends the check without a fault.
 */
#include "tools/check_content/RecipeLinks.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/platform/Xml.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "input/trays/TrayData.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "shell/flow/FlowGraph.h"
#include "telemetry/Telemetry.h"
#include "tools/check_content/Faults.h"
#include "tools/check_content/Objects.h"

#include <filesystem>

using namespace Engine;

namespace {

// Follows the step's action through the flow to its view, from there to the scene file and to the
// step view in it. A link that is missing makes all later ones null, so a single test at the end
// is enough.
void CheckSceneSetup(const RecipeStep& step, const FlowGraph& flow, Faults& faults) {
    const auto action = flow.FindAction(step.StepSceneName());
    const auto node = action ? flow.FindView(action->View) : nullptr;
    const std::string file = node ? Resources::FindBelow("Scenes", node->Name, ".scene") : "";
    const auto root = file.empty() ? nullptr : SceneFile::ReadTemplate(file);
    const auto* view = root ? root->GetComponent<BaseRecipeStepView>() : nullptr;
    if (!view) return; // the rules tell of a step without a screen
    // The view belongs to the root, which must stay alive up to here. The field "sceneSetups" must
    // keep its name and type, as FindValue gives null otherwise.
    const int count = int(FindValue<std::vector<Ref<SceneSetup>>>(*view, "sceneSetups")->size());
    // A scene without set-ups still allows index 0, hence the max: with 0 set-ups only 0 passes,
    // with 3 set-ups 0 to 2 do.
    if (step.SceneSetupIndex() < 0 || step.SceneSetupIndex() >= std::max(count, 1))
        faults.Add(step.Place(), Text::Format("there is no sceneSetupIndex {0}: the scene {1} has {2} set-ups",
                                              step.SceneSetupIndex(), node->Name, count));
}

void CheckDessert(const XmlElement& element, Faults& faults) {
    const std::string dessert = element.Attribute("dessert", "");
    // The recipe spells the dessert like an asset, so the name is turned into the enum's spelling
    // before it is parsed. A step without a dessert passes.
    if (!dessert.empty() && !BakingEnums::Parse<BakingEnums::eDessertTypes>(BakingEnums::AssetNameToEnum(dessert)))
        faults.Add(element.Place(), "there is no dessert '" + dessert + "' in BakingEnums::eDessertTypes");
}

// One of the kind that steps send with this key. None for a key that no step sends.
std::optional<Value> MakeArgument(std::string_view key) {
    constexpr std::string_view WithText[] = {"ADDED_INGREDIENT",
                                             "SELECTED_APPLIANCE",
                                             "SELECTED_CUTTER",
                                             "EXIT",
                                             "SPECIAL_ORDER_SERVED_PAID",
                                             "SPECIAL_ORDER_COMPLETED_PAID",
                                             "DECORATION_SELECTED_PAID",
                                             "BOOTH_COMPLETED_PAID",
                                             "RIBBBON_WON"};
    // An empty Value says that the key is sent without an argument. That differs from nullopt
    // below, which says that the key isn't sent.
    if (key == "STARTED" || key == "FINISHED" || key.starts_with("INGREDIENT_CUT_COMPLETED_")) return Value();
    if (key == "ALL_SELECTED_INGREDIENTS") return Value(std::vector<std::string>());
    // The key itself serves as the text, since only the kind of the argument matters.
    if (key.starts_with("INGREDIENT_SELECTED_") || std::ranges::count(WithText, key)) return Value(std::string(key));
    return std::nullopt;
}

void CheckTelemetry(const XmlElement& element, Faults& faults) {
    for (const XmlElement& method : element.Child("Telemetry").Children("Method")) {
        const std::string key = method.Attribute("key", "");
        const auto argument = MakeArgument(key);
        // The argument is read only if there is one; an unknown key gets its own message, and its
        // method isn't looked up.
        const std::string fault =
            argument ? TelemetryInvoker::FindFault(method.Attribute("name", ""), *argument) : "no step sends it";
        if (!fault.empty()) faults.Add(method.Place(), "key '" + key + "' - " + fault);
    }
}

void CheckIcon(const std::string& atlasPath, const std::string& name, const RecipeStep& step, Faults& faults) {
    const auto atlas = Resources::Load<ZuvekSpriteAtlasData>(atlasPath);
    // A missing atlas becomes a fault of its own, so FindSpriteFault always gets one that exists.
    const std::string fault = atlas ? FindSpriteFault(*atlas, name) : "there is no atlas '" + atlasPath + "'";
    if (!fault.empty()) faults.Add(step.Place(), "an icon is missing - " + fault);
}

// The chooser shows the first one as a picture, the others at work, with a small picture beside them.
void CheckAppliances(const RecipeStep& step, Faults& faults) {
    const auto& names = step.Appliances();
    // With fewer than two appliances there is nothing to choose, and no pictures are needed.
    if (!step.SelectAppliance() || names.size() < 2) return;
    for (size_t i = 0; i < names.size(); ++i) {
        const std::string atWork = "Templates/GameScene/ApplianceButton/ApplianceAnimation_" + names[i];
        // For "Oven" and "Mixer", the first needs the icon "Oven". The second needs the template
        // "ApplianceAnimation_Mixer" and the icon "Mixer_MiniIcons", which is looked for only if
        // the template exists.
        if (i > 0 && !Resources::Exists<Template>(atWork))
            faults.Add(step.Place(), "an icon is missing - there is no template '" + atWork + "'");
        else
            CheckIcon("SpriteCollections/Appliances/Icons", names[i] + (i == 0 ? "" : "_MiniIcons"), step, faults);
    }
}

void CheckTray(const TrayData& tray, const RecipeStep& step, Faults& faults) {
    // A tab without an atlas path has no icons to look for; in the others each item's id is the
    // name of its picture.
    for (const StepScrollData& tab : tray.ScrollDatas())
        for (const auto& item : tab.ScrollItems())
            if (!tab.IconAtlasPath().empty())
                CheckIcon("SpriteCollections/Tray/Icons/" + tab.IconAtlasPath(), item.m_ItemId, step, faults);
}

} // namespace

void CheckRecipeLinks(const std::string& file, const FlowGraph& flow, Faults& faults) {
    const std::string name = std::filesystem::path(file).stem(), path = RecipeManager::PATH + name;
    // The path is built anew from the bare file name, so a file in a folder below that of the
    // recipes doesn't match and is passed over.
    if (!file.ends_with(path + ".xml")) return;
    const auto document = XmlDocument::Parse(Resources::ReadFile(file).value_or(""), file);
    if (!document || !document->Root().Child("steps")) return;
    const Recipe recipe(name, path);
    int index = 0;
    for (const XmlElement& element : document->Root().Child("steps").Children()) {
        // The index moves on with every child of "steps", which keeps element and step in pace.
        const RecipeStep* step = recipe.GetRecipeStep(index++);
        if (!step) return; // the rules tell of a recipe that can't be read
        // Only an index that was written is checked, not the one that a step has by default.
        if (element.Has("sceneSetupIndex")) CheckSceneSetup(*step, flow, faults);
        CheckDessert(element, faults);
        CheckTelemetry(element, faults);
        CheckAppliances(*step, faults);
        if (step->TrayData()) CheckTray(*step->TrayData(), *step, faults);
    }
}
