#include "recipes/run/RecipeStep.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "input/trays/TrayData.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"
#include "telemetry/Telemetry.h"

using namespace Engine;

RecipeStep::RecipeStep() = default;
RecipeStep::~RecipeStep() = default;

// --- Reading

void RecipeStep::Load(const XmlElement& element) {
    m_StepName = m_StepNickName = element.Name();
    m_Place = element.Place();
    LoadStep(element);
}

void RecipeStep::LoadStep(const XmlElement& element) {
    m_StepSceneName = "GO_TO_" + BakingEnums::AssetNameToEnum(m_StepName + "RecipeStep");

    m_SceneSetupIndex = RecipeXml::ReadInt(element, "sceneSetupIndex", 0);
    m_InstructionSectionKey = element.Attribute("instructionSectionKey", "");
    m_InstructionSectionIndex = RecipeXml::ReadInt(element, "instructionSectionIndex", -1);
    m_IngredientSectionIndex = RecipeXml::ReadInt(element, "ingredientSectionIndex", -1);
    m_DessertType = element.Attribute("dessert", "");
    m_SpecialOrderType = element.Attribute("specialOrderType", "");
    m_PlayConfettiOnSuccess = RecipeXml::ReadBool(element, "playConfettiOnSuccess", false);
    if (element.Has("playConfettiOnSuccess"))
        m_MuteMusicForConfetti = RecipeXml::ReadBool(element, "muteMusicForConfetti", false);
    m_TakeRecipePhoto = RecipeXml::ReadBool(element, "takeRecipePhoto", false);
    m_SelectAppliance = RecipeXml::ReadBool(element, "selectAppliance", true);
    m_StepNickName = element.Attribute("stepNickName", m_StepName);
    m_ShowCheckmarkOnSuccess = RecipeXml::ReadBool(element, "showCheckmarkOnSuccess", false);

    LoadComponents(element.Child("components"));
    LoadAppliances(element.Child("Appliances"));
    LoadStepVOs(element.Child("VoiceOvers"));
    LoadTelemetry(element.Child("Telemetry"));
    LoadTrayData(element.Child("Tray"));
    LoadActions(element.Child("Actions"));
}

void RecipeStep::LoadComponents(const XmlElement& element) {
    for (const XmlElement& component : element.Children("component"))
        if (auto name = component.Attribute("name"); name && !m_StepComponents.Has(*name))
            m_StepComponents.Set(*name, component.Attribute("tag", "Default"));
}

void RecipeStep::LoadAppliances(const XmlElement& element) {
    m_ApplianceType = element.Attribute("applianceType", "");
    for (const XmlElement& appliance : element.Children("Appliance"))
        if (auto name = appliance.Attribute("name")) m_Appliances.push_back(*name);
}

void RecipeStep::LoadStepVOs(const XmlElement& element) {
    LoadSpecificVoiceOvers(element, "IntroVoiceOver", m_IntroVOs);
    LoadSpecificVoiceOvers(element, "OutroVoiceOver", m_OutroVOs);
    LoadSpecificVoiceOvers(element, "CustomVoiceOver", m_CustomVOs);
    LoadSpecificVoiceOvers(element, "PromoVoiceOver", m_PromoVOs);
    m_RepeatableVOs = m_IntroVOs;
    LoadPromptVoiceOvers(element);
}

void RecipeStep::LoadSpecificVoiceOvers(const XmlElement& element, const char* tag, std::vector<VOGroup>& groups) {
    for (const XmlElement& child : element.Children(tag))
        if (VOGroup group = LoadVoiceOvers(child); !group.empty()) groups.push_back(std::move(group));
}

void RecipeStep::LoadSpecificVoiceOvers(const XmlElement& element, const char* tag, OrderedMap<VOGroup>& groups) {
    for (const XmlElement& child : element.Children(tag)) {
        const auto key = child.Attribute("key");
        VOGroup group = LoadVoiceOvers(child);
        if (!key || group.empty()) continue;
        if (groups.Has(*key)) RecipeXml::Fail(child, "has the key '" + *key + "', which stands in this step already");
        groups.Set(*key, std::move(group));
    }
}

void RecipeStep::LoadPromptVoiceOvers(const XmlElement& element) {
    LoadSpecificVoiceOvers(element, "PromptVoiceOver", m_PromptVOs);
    for (const XmlElement& child : element.Children("PromptVoiceOver")) {
        VOGroup* group = m_PromptVOs.Find(child.Attribute("key", ""));
        if (!group || !child.Has("key")) continue;
        const float time = RecipeXml::ReadFloat(child, "promptTime", 0.0f);
        const float firstTime = RecipeXml::ReadFloat(child, "firstPromptTime", -1.0f);
        for (VOController::sVOInfo& vo : *group) {
            vo.m_PromptTime = time;
            vo.m_FirstPromptTime = firstTime == -1.0f ? time : firstTime;
        }
    }
    if (!m_PromptVOs.IsEmpty()) m_CurrentPromptKey = m_PromptVOs.begin()->first;
}

RecipeStep::VOGroup RecipeStep::LoadVoiceOvers(const XmlElement& element) {
    VOGroup group;
    for (const XmlElement& child : element.Children("VoiceOver")) {
        const auto path = child.Attribute("path");
        if (!path) continue;
        const std::string queue = child.Attribute("queue", "");
        group.push_back(
            {*path, child.Attribute("animationType", ""), queue.empty() || Text::EqualsIgnoringCase(queue, "true"),
             Text::EqualsIgnoringCase(child.Attribute("force", ""), "true"), VOController::DELAY_BETWEEN_VOS});
    }
    return group;
}

void RecipeStep::LoadTelemetry(const XmlElement& element) {
    for (const XmlElement& method : element.Children("Method")) {
        const std::string key = method.Attribute("key", ""), name = method.Attribute("name", "");
        if (!key.empty() && !name.empty()) m_StepTelemetry[key].push_back(name);
    }
}

void RecipeStep::LoadTrayData(const XmlElement& element) {
    if (element) m_TrayData = std::make_unique<::TrayData>(element);
}

void RecipeStep::LoadActions(const XmlElement& element) {
    for (const XmlElement& child : element.Children("Action")) {
        RecipeAction action{child.Attribute("type", ""), child.Attribute("itemID", "")};
        if (const auto time = child.Attribute(RecipeAction::ACTION_TIME)) {
            const auto parsed = BakingEnums::Parse<RecipeAction::eActionTime>(BakingEnums::AssetNameToEnum(*time));
            if (!parsed)
                RecipeXml::Fail(child,
                                "has the time '" + *time + "'; it can be Start, DisplayCompleted, End or Destroy");
            action.ActionTime = *parsed;
        }
        m_Actions.push_back(std::move(action));
    }
}

// --- What it says of itself

std::string RecipeStep::DessertType() const {
    return m_DessertType.empty() ? RecipeManager::Instance().DefaultDessertType() : m_DessertType;
}

std::string RecipeStep::GetInstruction() const {
    if (m_InstructionSectionKey.empty()) return "";
    const auto* texts = CoreServices::Get<ILocalizationService>();
    return texts ? texts->GetText(m_InstructionSectionKey, m_InstructionSectionKey) : m_InstructionSectionKey;
}

std::string RecipeStep::SetTextToBold(std::string_view text) {
    return text.empty() ? "" : "@" + Text::Replaced(text, " ", " @");
}

void RecipeStep::AddName(std::string& names, std::string_view ingredient) {
    const std::string key = "INGREDIENT_" + BakingEnums::AssetNameToEnum(ingredient);
    LocalizedTextUtility::AddToList(names, LocalizedTextUtility::GetLocalizedText(key, key));
}

// --- Added items

void RecipeStep::AddItem(std::string_view item, float quantity) {
    if (!item.empty()) m_AddedItems[item] += quantity;
}

void RecipeStep::RemoveItem(std::string_view item, float quantity) {
    float* present = m_AddedItems.Find(item);
    if (!present) return;
    *present -= quantity;
    if (*present <= 0.0f) m_AddedItems.Remove(item);
}

// --- Components

std::string RecipeStep::RetrieveComponentIDByTag(std::string_view componentTag) const {
    for (const auto& [name, tag] : m_StepComponents)
        if (tag == componentTag) return name;
    return "";
}

std::string RecipeStep::RecipeComponent(BakingEnums::eComponentTypes componentType, std::string_view tag) const {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const auto* components = recipe ? recipe->GetComponents(componentType) : nullptr;
    if (!components) {
        Log::Error("Could not load the specified component{0} as none is present in the recipe",
                   EnumToText(componentType));
        return "";
    }
    for (const auto& [name, present] : m_StepComponents)
        if (components->Has(name) && (tag.empty() || present == tag)) return name;
    return "";
}

std::vector<ApplianceTool*> RecipeStep::GetToolsInStep() const {
    std::vector<ApplianceTool*> tools;
    for (const auto& [name, tag] : m_StepComponents)
        if (auto* tool = RecipeManager::Instance().GetRecipeItem<ApplianceTool>(
                name, BakingEnums::eComponentTypes::APPLIANCE_TOOL))
            tools.push_back(tool);
    return tools;
}

// --- Prompts and events

void RecipeStep::SetCurrentPromptKey(std::string_view key) {
    VOGroup* group = m_PromptVOs.Find(key);
    if (!group) return;
    m_CurrentPromptKey = key;
    group->front().m_CurrentTimeIndex = 0;
}

float RecipeStep::CurrentPromptTime() const {
    const VOGroup* group = m_PromptVOs.Find(m_CurrentPromptKey);
    if (!group) return 0.0f;
    const VOController::sVOInfo& first = group->front();
    return first.m_CurrentTimeIndex < 1 ? first.m_FirstPromptTime : first.m_PromptTime;
}

bool RecipeStep::NotifyTelemetry(std::string_view key, const Value& param) const {
    const auto* methods = m_StepTelemetry.Find(key);
    if (!methods) return false;
    for (const std::string& method : *methods) {
        try {
            TelemetryInvoker::Call(method, param);
        } catch (const std::invalid_argument& problem) { // the step goes on
            Engine::Log::Error("{0}: {1}", m_Place, problem.what());
        }
    }
    return true;
}
