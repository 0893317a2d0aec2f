/*
 * Holds recipes against the flow graph, the resources and their own steps, and gathers readable
 * lines instead of stopping at the first fault. CheckAll walks the files and calls Check, which
 * builds the Recipe and also parses the same XML, because some rules need what only the elements
 * tell, such as whether an attribute is written at all. Rules for the whole recipe run first, then
 * CheckStep takes each step together with its element. All of them write to m_Faults, and an empty
 * result means that no rule was broken.
 */
#include "recipes/screens/RecipeRules.h"

#include "config/DynamicConfiguration.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Template.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Scene.h"
#include "localization/ContentProviders.h"
#include "localization/LocalizationConfiguration.h"
#include "recipes/ingredients/IAddsIngredients.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"
#include "recipes/screens/PayoffRecipeStep.h"
#include "recipes/screens/PayoffStepView.h"
#include "shell/flow/FlowGraph.h"

#include <algorithm>

using namespace Engine;

std::vector<std::string> RecipeRules::CheckAll(const FlowGraph& flow) {
    std::vector<std::string> faults;
    for (const auto& text : Resources::LoadAll<TextResource>("XML/Recipes")) {
        const auto document = XmlDocument::Parse(text->GetText(), text->GetPath() + ".xml");
        if (!document || !document->Root().Child("steps")) continue; // ingredients and orders lie there, too
        // Check puts PATH in front of the name again, so it is cut off here.
        const std::string name = text->GetPath().substr(std::string_view(RecipeManager::PATH).size());
        std::ranges::move(Check(name, flow), std::back_inserter(faults));
    }
    return faults;
}

std::vector<std::string> RecipeRules::Check(const std::string& recipeName, const FlowGraph& flow) {
    RecipeManager::Instance(); // brings the catalogue: steps leave out the ingredients that it lacks
    const std::string path = RecipeManager::PATH + recipeName;
    const Recipe recipe(recipeName, path);
    // The rules below rely on this return: CheckWayIn takes step 0 without a test, and the file is
    // loaded once more without asking whether it is there.
    if (recipe.NbRecipeSteps() == 0) return {path + ".xml: this recipe has no steps, or can't be read"};
    const auto document = XmlDocument::Parse(Resources::Load<TextResource>(path)->GetText(), path + ".xml");
    RecipeRules rules(recipe, flow);
    rules.CheckComponents(document->Root());
    rules.CheckWayIn();
    rules.CheckUnits();
    // Elements and steps are paired by position, so each child of steps must stand for one step,
    // in the same order.
    int index = 0;
    for (const XmlElement& element : document->Root().Child("steps").Children())
        rules.CheckStep(*recipe.GetRecipeStep(index++), element);
    return rules.m_Faults;
}

void RecipeRules::CheckComponents(const XmlElement& root) {
    for (const XmlElement& element : root.Child("Components").Children("Component")) {
        const RecipeComponent& component = *m_Recipe.FindComponent(element.Attribute("name", ""));
        const std::string path = std::string(RecipeAssetsLoader::TEMPLATES_PATH) +
                                 BakingEnums::EnumToAssetName(component.ComponentType()) + "/" +
                                 component.TemplateName();
        if (!Resources::Exists<Template>(path)) Add(element.Place(), "there is no template '" + path + "'");
        // A component without CopyFrom passes here; if an action lets it copy nevertheless,
        // CheckCopy reports that.
        if (!component.CopyFrom().empty() && !m_Recipe.FindComponent(component.CopyFrom()))
            Add(element.Place(), "copies '" + component.CopyFrom() + "', which is no component of this recipe");
        bool isShown = false;
        for (int i = 0; i < m_Recipe.NbRecipeSteps(); ++i)
            isShown |= m_Recipe.GetRecipeStep(i)->IsUsingComponent(component.ID());
        if (!isShown) Add(element.Place(), "no step lists '" + component.ID() + "', so it is never seen");
    }
}

void RecipeRules::CheckWayIn() {
    const RecipeStep& first = *m_Recipe.GetRecipeStep(0);
    const auto menu = m_Flow.FindView("MAIN_MENU");
    const auto action = menu ? menu->GetAction(first.StepSceneName()) : nullptr;
    // A graph without MAIN_MENU isn't judged. Otherwise that view needs an action whose key is the
    // first step's scene name, and the action must have its loading flag set.
    if (menu && !(action && action->Loading))
        Add(first.Place(), "begins the recipe, but the view MAIN_MENU has no action " + first.StepSceneName() +
                               " with loading=\"true\"");
}

// The recipe's totals add up amounts as they are written.
void RecipeRules::CheckUnits() {
    // One map serves the whole recipe, so a unit is compared across steps and not just within one.
    std::map<std::string, BakingEnums::eIngredientUnit> units;
    for (int i = 0; i < m_Recipe.NbRecipeSteps(); ++i) {
        const RecipeStep& step = *m_Recipe.GetRecipeStep(i);
        const auto* adding = dynamic_cast<const IAddsIngredients*>(&step);
        if (!adding) continue;
        for (const auto& [id, amounts] : adding->ToAddIngredientsList()) {
            for (const RecipeIngredient& amount : amounts) {
                // emplace keeps the unit that came first and returns it. If an ingredient is
                // measured in unit A, then B, then A again, only the step with B is reported.
                if (units.emplace(id, amount.QuantityUnit()).first->second != amount.QuantityUnit())
                    Add(step.Place(), "measures '" + id + "' in another unit than before");
            }
        }
    }
}

void RecipeRules::CheckStep(const RecipeStep& step, const XmlElement& element) {
    CheckScreen(step);
    CheckItems(step);
    CheckCelebration(step, element);
    CheckVoices(step, element);
    // The rules above hold for every step. From here the step adds those of its kind through its
    // own Check, and CheckLines comes after that has run on the same StepCheck.
    StepCheck ofItsKind(m_Recipe, step, m_Faults);
    step.Check(ofItsKind);
    ofItsKind.CheckLines();
    // The sheet is known only by the end of its step name, and the case of the letters counts.
    if (step.StepName().ends_with("Final")) CheckSheet(step);
    if (!step.SelectAppliance()) CheckEarlierChoice(step);
}

void RecipeRules::CheckEarlierChoice(const RecipeStep& step) {
    bool isChosen = false;
    for (int i = 0; i < step.StepIndex(); ++i) {
        const RecipeStep& earlier = *m_Recipe.GetRecipeStep(i);
        // The test for empty keeps two steps that both name no appliance type from matching each
        // other.
        isChosen |= !earlier.ApplianceType().empty() && earlier.ApplianceType() == step.ApplianceType();
    }
    // A single appliance is reported whatever came before. Two or more need an earlier step of the
    // same type, and a step with none is left alone.
    if (step.Appliances().size() == 1)
        Add(step.Place(),
            "has one appliance and lets the player choose none: that one is taken whatever was chosen before");
    else if (!step.Appliances().empty() && !isChosen)
        Add(step.Place(), "has selectAppliance=\"false\", but no step before it chooses its applianceType");
}

void RecipeRules::CheckScreen(const RecipeStep& step) {
    const auto action = m_Flow.FindAction(step.StepSceneName());
    const auto view = action ? m_Flow.FindView(action->View) : nullptr;
    // A missing action, a view that the graph lacks and a view without a scene all give the same
    // fault. The return is needed because the comparison below reads the action.
    if (!view || !Scenes::Exists(view->Name)) {
        Add(step.Place(), "the flow action " + step.StepSceneName() + " leads to no screen");
        return;
    }
    // The first step asks for index -1 here and counts on null as the answer, which skips the
    // comparison.
    const RecipeStep* before = m_Recipe.GetRecipeStep(step.StepIndex() - 1);
    const auto actionBefore = before ? m_Flow.FindAction(before->StepSceneName()) : nullptr;
    // Only neighbours are compared: screens A, B, A need no reload, while A, A need it on the
    // second action.
    if (actionBefore && actionBefore->View == action->View && !action->Reload)
        Add(step.Place(), "has the same screen as the step before it, but " + action->Key + " doesn't reload it");
}

void RecipeRules::CheckItems(const RecipeStep& step) {
    for (const auto& [name, tag] : step.StepComponents())
        if (!m_Recipe.FindComponent(name))
            Add(step.Place(), "lists '" + name + "', which is no component of this recipe");
    for (const RecipeAction& action : step.Actions()) {
        const RecipeComponent* component = m_Recipe.FindComponent(action.ItemID);
        // An unknown item is reported once and not looked at further, since CheckCopy needs the
        // component itself.
        if (!component)
            Add(step.Place(), "acts on '" + action.ItemID + "', which is no component of this recipe");
        else if (action.ActionType == RecipeAction::ACTION_COPY_KEY)
            CheckCopy(step, *component);
        if (action.ActionTime == RecipeAction::eActionTime::START && step.StepComponents().IsEmpty())
            Add(step.Place(), "has an action at its start, which never comes: no item slides in");
    }
}

// The source is destroyed after the last step that lists it.
void RecipeRules::CheckCopy(const RecipeStep& step, const RecipeComponent& copy) {
    // Null covers both an empty CopyFrom and a name that isn't found. A source with unload index 3
    // may still be copied in step 3 but not in step 4, and a negative index raises no fault.
    const RecipeComponent* source = m_Recipe.FindComponent(copy.CopyFrom());
    if (!source)
        Add(step.Place(), "lets '" + copy.ID() + "' copy, which names no component to copy from");
    else if (source->UnloadRecipeStepIndex() >= 0 && source->UnloadRecipeStepIndex() < step.StepIndex())
        Add(step.Place(),
            "copies '" + source->ID() + "', which is gone by then: copy at the end of the last step that lists it");
}

void RecipeRules::CheckCelebration(const RecipeStep& step, const XmlElement& element) {
    // Asks the element and not the step: what matters is that the attribute is written, whatever
    // its value.
    if (element.Has("muteMusicForConfetti") && !step.PlayConfettiOnSuccess())
        Add(step.Place(), "muteMusicForConfetti counts only beside playConfettiOnSuccess");
    const auto* payoff = dynamic_cast<const PayoffRecipeStep*>(&step);
    if (!payoff) return;
    if (step.PlayConfettiOnSuccess()) Add(step.Place(), "a payoff can't have confetti; the step before it may");
    // A kind of payoff whose ShowsDish says no may leave out the tag.
    if (payoff->ShowsDish() && step.RetrieveComponentIDByTag(PayoffStepView::PAYOFF_SCENE_ITEM).empty())
        Add(step.Place(), "shows no dish: no component has the tag 'SceneItem'");
}

void RecipeRules::CheckVoices(const RecipeStep& step, const XmlElement& element) {
    // The voices lie two levels down, in groups of any name. Each path is looked up among the
    // English recordings only, so a line that is missing in another language isn't noticed here.
    for (const XmlElement& group : element.Child("VoiceOvers").Children())
        for (const XmlElement& voice : group.Children("VoiceOver"))
            if (!Resources::Exists<AudioClip>("Audio/VO/en/" + voice.Attribute("path", "")))
                Add(voice.Place(), "nobody has spoken '" + voice.Attribute("path", "") + "'");
    // The first voice speaks for its whole group, so no group may be empty. A time of exactly 0 is
    // a fault, too.
    for (const auto& [key, group] : step.PromptVOs())
        if (group.front().m_PromptTime <= 0.0f)
            Add(step.Place(), "the prompt '" + key + "' needs a promptTime, or it never comes");
    // Counting starts at 1 because the first group has nothing before it to cut off. Of three
    // groups, a forced voice in group 0 passes, and one in group 1 or 2 is reported. Lists with
    // fewer than two groups are passed over.
    for (const auto* groups : {&step.IntroVOs(), &step.OutroVOs(), &step.PromoVOs()})
        for (size_t i = 1; i < groups->size(); ++i)
            for (const auto& voice : (*groups)[i])
                if (voice.m_IsForced)
                    Add(step.Place(), "'" + voice.m_VOPath + "' is forced, so the line before it is never heard");
}

// The recipe's sheet, which ends it.
void RecipeRules::CheckSheet(const RecipeStep& step) {
    // Indexes start at 0: in a recipe of eight steps the sheet must have index 7.
    if (step.StepIndex() != m_Recipe.NbRecipeSteps() - 1) Add(step.Place(), "the recipe's sheet must be its last step");
    if (!step.StepComponents().IsEmpty()) Add(step.Place(), "the recipe's sheet can't list components");
    // Each step adds 0 or 1, so two photos are as much a fault as none.
    int photos = 0;
    for (int i = 0; i < step.StepIndex(); ++i)
        photos += m_Recipe.GetRecipeStep(i)->TakeRecipePhoto();
    if (photos != 1) Add(step.Place(), "one step before the recipe's sheet must have takeRecipePhoto=\"true\"");
    // Both texts go through the same method. The member pointer tells it which of a step's two
    // section numbers belongs to the text.
    CheckSheetText(step, m_Recipe.IngredientKey(), &RecipeStep::IngredientSectionIndex);
    CheckSheetText(step, m_Recipe.InstructionKey(), &RecipeStep::InstructionSectionIndex);
}

// In every language that has the text, each step that writes a section finds its place, and no place stays open.
void RecipeRules::CheckSheetText(const RecipeStep& sheet, const std::string& key,
                                 int (RecipeStep::*sectionIndex)() const) {
    if (key.empty()) return;
    const auto configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
    configuration->Load();
    for (const Locale& locale : configuration->SupportedLocales()) {
        const StringTable texts = XmlContentProvider().GetStrings(locale, "");
        const auto text = texts.find(key);
        if (text == texts.end()) continue;
        // A working copy loses the places that steps fill, while the search below uses the whole
        // text. So two steps may both write section 0: the second still finds {0} in the text,
        // though it is gone from the copy.
        std::string open = text->second;
        for (int i = 0; i < sheet.StepIndex(); ++i) {
            const RecipeStep& step = *m_Recipe.GetRecipeStep(i);
            const int section = (step.*sectionIndex)();
            const std::string placeholder = "{" + std::to_string(section) + "}";
            // A negative section means that the step writes nothing into this text, so no place is
            // asked for.
            if (section >= 0 && text->second.find(placeholder) == std::string::npos)
                Add(step.Place(), "the text '" + key + "' has no " + placeholder + " in '" + locale.ID() + "'");
            open = Text::Replaced(open, placeholder, "");
        }
        // What is left open was filled by no step. If only section 0 is written, "Mix {0}, bake
        // {1}" becomes "Mix , bake {1}": the braces stand at 11 and 13, and 13 - 11 + 1 = 3
        // characters give "{1}". Only the first open place is named for each language.
        if (const size_t place = open.find('{'); place != std::string::npos)
            Add(sheet.Place(), "no step fills " + open.substr(place, open.find('}', place) - place + 1) +
                                   " of the text '" + key + "' in '" + locale.ID() + "'");
    }
}
