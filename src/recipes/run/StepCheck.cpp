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

void StepCheck::Speaks(const Keys& prompts, const Keys& customs) {
    m_Prompts.insert(m_Prompts.end(), prompts.begin(), prompts.end());
    m_Customs.insert(m_Customs.end(), customs.begin(), customs.end());
}

void StepCheck::CheckLines() {
    const auto check = [&](const std::string& key, const Keys& known, const char* kind) {
        if (std::ranges::find(known, key) != known.end()) return;
        std::string keys;
        for (const std::string_view one : known)
            keys += (keys.empty() ? " but " : ", ") + std::string(one);
        Fault(std::string(kind) + " '" + key + "' is never spoken: <" + m_Step.StepName() + "> asks for none" + keys);
    };
    const auto& prompts = m_Step.PromptVOs();
    for (const auto& [key, lines] : prompts)
        if (key != prompts.begin()->first) check(key, m_Prompts, "the prompt");
    for (const auto& [key, lines] : m_Step.CustomVOs())
        check(key, m_Customs, "the custom line");
}
