#include "recipes/run/StepCheck.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Template.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeStep.h"

const RecipeStep* StepCheck::GetNextStep() const {
    return m_Recipe.GetRecipeStep(m_Step.StepIndex() + 1);
}

void StepCheck::Fault(const std::string& fault) {
    m_Faults.push_back(m_Step.Place() + ": " + fault);
}

void StepCheck::NeedsTemplate(const std::string& path) {
    const std::string whole = std::string(RecipeAssetsLoader::TEMPLATES_PATH) + path;
    if (!Engine::Resources::Exists<Engine::Template>(whole)) Fault("there is no template '" + whole + "'");
}

void StepCheck::NeedsComponent(BakingEnums::eComponentTypes type, std::string_view tag) {
    for (const auto& [name, itsTag] : m_Step.StepComponents()) {
        const RecipeComponent* component = m_Recipe.FindComponent(name);
        if (component && component->ComponentType() == type && (tag.empty() || itsTag == tag)) return;
    }
    Fault("lists no " + BakingEnums::EnumToAssetName(type) +
          (tag.empty() ? "" : " with the tag '" + std::string(tag) + "'"));
}

void StepCheck::RunsNoEndActions() {
    for (const RecipeAction& action : m_Step.Actions())
        if (action.ActionTime == RecipeAction::eActionTime::END)
            Fault("the action on '" + action.ItemID + "' never comes: <" + m_Step.StepName() +
                  "> runs none at its end");
}
