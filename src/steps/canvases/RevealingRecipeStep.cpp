#include "steps/canvases/RevealingRecipeStep.h"

#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/run/RecipeXml.h"

void RevealingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_CompletionThreshold = RecipeXml::ReadFloat(element, "completionThreshold", 0.0f);
    m_CanvasParent = element.Attribute("canvasParent", "");
    m_CompleteOnAllCanvasFilled = Engine::Text::Lower(element.Attribute("mustFillAllCanvas", "")) == "true";
}

void FryGreaseRecipeStep::LoadStep(const Engine::XmlElement& element) {
    GreaseRecipeStep::LoadStep(element);
    m_ApplianceComponentType = element.Attribute("applianceComponentType", "");
}

std::string IcingRecipeStep::GetIngredientText(const Engine::OrderedMap<float>& icingIngredientsList) {
    const auto* texts = CoreServices::Get<ILocalizationService>();
    std::string names;
    for (const auto& [id, strokes] : icingIngredientsList) {
        const std::string key = "INGREDIENT_" + BakingEnums::AssetNameToEnum(id);
        names += (names.empty() ? "" : ", ") + (texts ? texts->GetText(key, key) : key);
    }
    return SetTextToBold(names);
}
