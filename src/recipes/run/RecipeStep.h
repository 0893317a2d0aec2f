#pragma once
// One step of a recipe, as the recipe's file describes it, and what the player added in it. Owned by its recipe; its
// screen reads it. Each kind of step derives from it: the element AddIngredients makes an AddIngredientsRecipeStep.

#include "audio/voice/VOController.h"
#include "engine/base/Value.h"
#include "recipes/ingredients/BakingEnums.h"
#include "recipes/run/RecipeAction.h"

#include <memory>

class ApplianceTool;
class StepCheck;
class TrayData;
namespace Engine {
class XmlElement;
}

class RecipeStep : public Engine::Object {
public:
    // One of them is spoken.
    using VOGroup = std::vector<VOController::sVOInfo>;

    RecipeStep();
    ~RecipeStep() override;
    // Reads the element once the whole step exists, so that the loader of its own kind runs. What can't be read raises
    // std::invalid_argument.
    void Load(const Engine::XmlElement& element);

    // --- What its kind decides

    virtual bool CanShowMoreApps() const { return !m_TrayData; }
    virtual bool ShowPausePanel() const { return true; }
    virtual bool ShouldSkipStepOnPrevious() const { return false; }
    // Else the player goes on to the step after it.
    virtual bool AreRequirementsMet() const { return true; }
    // The lines of the recipe sheet.
    virtual std::string GetIngredientText() const { return ""; }
    virtual std::string GetInstruction() const;
    // Names what a step of this kind needs of its recipe and lacks. Only the checker of the content asks.
    virtual void Check(StepCheck& check) const {}

    // --- What the player added

    virtual void AddItem(std::string_view item, float quantity);
    virtual void RemoveItem(std::string_view item, float quantity);
    virtual void ClearAddedItems() { m_AddedItems.Clear(); }
    const Engine::OrderedMap<float>& AddedItems() const { return m_AddedItems; }
    void SetAddedItems(Engine::OrderedMap<float> items) { m_AddedItems = std::move(items); }

    // --- As written

    const std::string& StepName() const { return m_StepName; }
    const std::string& StepNickName() const { return m_StepNickName; }
    // The flow action that leads to its screen.
    const std::string& StepSceneName() const { return m_StepSceneName; }
    // "File:line", for messages.
    const std::string& Place() const { return m_Place; }
    // Its own, or that of the recipe manager.
    std::string DessertType() const;
    const std::string& InstructionSectionKey() const { return m_InstructionSectionKey; }
    int InstructionSectionIndex() const { return m_InstructionSectionIndex; }
    int IngredientSectionIndex() const { return m_IngredientSectionIndex; }
    int SceneSetupIndex() const { return m_SceneSetupIndex; }
    const std::string& SpecialOrderType() const { return m_SpecialOrderType; }
    bool PlayConfettiOnSuccess() const { return m_PlayConfettiOnSuccess; }
    bool MuteMusicForConfetti() const { return m_MuteMusicForConfetti; }
    bool ShowCheckmarkOnSuccess() const { return m_ShowCheckmarkOnSuccess; }
    bool TakeRecipePhoto() const { return m_TakeRecipePhoto; }
    // The player chooses among the appliances; else the one that was chosen in an earlier step of this type is taken.
    bool SelectAppliance() const { return m_SelectAppliance; }
    const std::string& ApplianceType() const { return m_ApplianceType; }
    const std::vector<std::string>& Appliances() const { return m_Appliances; }
    const std::vector<RecipeAction>& Actions() const { return m_Actions; }
    const ::TrayData* TrayData() const { return m_TrayData.get(); } // none without a tray

    int StepIndex() const { return m_StepIndex; }
    void SetStepIndex(int index) { m_StepIndex = index; }
    // What the step before handed over when the player came forward.
    const Engine::Table& StepParameters() const { return m_StepParameters; }
    void SetStepParameters(Engine::Table parameters) { m_StepParameters = std::move(parameters); }

    // --- The components that it uses, by name, each with its tag

    const Engine::OrderedMap<std::string>& StepComponents() const { return m_StepComponents; }
    bool IsUsingComponent(std::string_view componentName) const { return m_StepComponents.Has(componentName); }
    // The first one with this tag; empty if there is none.
    std::string RetrieveComponentIDByTag(std::string_view componentTag) const;
    // The same among those of one type; without a tag any will do.
    std::string RecipeComponent(BakingEnums::eComponentTypes componentType, std::string_view tag) const;
    std::string RecipeStepBowl(std::string_view tag) const {
        return RecipeComponent(BakingEnums::eComponentTypes::BOWL, tag);
    }
    std::string RecipeStepDessert(std::string_view tag) const {
        return RecipeComponent(BakingEnums::eComponentTypes::DESSERT, tag);
    }
    std::string RecipeStepTool(std::string_view tag) const {
        return RecipeComponent(BakingEnums::eComponentTypes::APPLIANCE_TOOL, tag);
    }
    std::vector<ApplianceTool*> GetToolsInStep() const;

    // --- What is said

    const std::vector<VOGroup>& IntroVOs() const { return m_IntroVOs; }
    const std::vector<VOGroup>& OutroVOs() const { return m_OutroVOs; }
    const std::vector<VOGroup>& PromoVOs() const { return m_PromoVOs; } // while the player chooses an appliance
    const std::vector<VOGroup>& RepeatableVOs() const { return m_RepeatableVOs; }
    const Engine::OrderedMap<VOGroup>& CustomVOs() const { return m_CustomVOs; }
    // When the player does nothing. Whoever plays one counts it.
    Engine::OrderedMap<VOGroup>& PromptVOs() { return m_PromptVOs; }
    const Engine::OrderedMap<VOGroup>& PromptVOs() const { return m_PromptVOs; }
    const std::string& CurrentPromptKey() const { return m_CurrentPromptKey; }
    // Begins anew with its first pause. A key without lines changes nothing.
    void SetCurrentPromptKey(std::string_view key);
    // Seconds until the next one; 0 for none.
    float CurrentPromptTime() const;

    // Logs the events that the step lists under this key. False if there are none.
    bool NotifyTelemetry(std::string_view key, const Engine::Value& param = {}) const;

    // In the markup of the game's texts.
    static std::string SetTextToBold(std::string_view text);
    // "kiwi, mango" in bold, parted as the language does; whatever is kept of each.
    static std::string NameIngredients(const auto& ingredients) {
        std::string names;
        for (const auto& [id, amount] : ingredients)
            AddName(names, id);
        return SetTextToBold(names);
    }

protected:
    // An override runs the one of its base first. Without an element there is nothing to read.
    virtual void LoadStep(const Engine::XmlElement& element);
    virtual void LoadActions(const Engine::XmlElement& element);
    virtual void LoadComponents(const Engine::XmlElement& element);
    virtual void LoadAppliances(const Engine::XmlElement& element);
    virtual void LoadStepVOs(const Engine::XmlElement& element);
    virtual void LoadTelemetry(const Engine::XmlElement& element);
    virtual void LoadTrayData(const Engine::XmlElement& element);

    static VOGroup LoadVoiceOvers(const Engine::XmlElement& element);

private:
    static void LoadSpecificVoiceOvers(const Engine::XmlElement& element, const char* tag,
                                       std::vector<VOGroup>& groups);
    static void LoadSpecificVoiceOvers(const Engine::XmlElement& element, const char* tag,
                                       Engine::OrderedMap<VOGroup>& groups);
    void LoadPromptVoiceOvers(const Engine::XmlElement& element);
    static void AddName(std::string& names, std::string_view ingredient);

    std::string m_StepName, m_StepSceneName, m_StepNickName, m_Place;
    std::string m_DessertType;
    std::string m_InstructionSectionKey;
    int m_InstructionSectionIndex = -1;
    int m_IngredientSectionIndex = -1;
    std::vector<std::string> m_Appliances;
    Engine::OrderedMap<std::string> m_StepComponents;
    Engine::Table m_StepParameters;
    Engine::OrderedMap<std::vector<std::string>> m_StepTelemetry;
    std::vector<RecipeAction> m_Actions;
    std::unique_ptr<::TrayData> m_TrayData;
    Engine::OrderedMap<float> m_AddedItems;
    std::string m_SpecialOrderType;
    std::vector<VOGroup> m_IntroVOs, m_OutroVOs, m_PromoVOs, m_RepeatableVOs;
    Engine::OrderedMap<VOGroup> m_PromptVOs, m_CustomVOs;
    bool m_PlayConfettiOnSuccess = false;
    bool m_SelectAppliance = true;
    std::string m_ApplianceType;
    int m_SceneSetupIndex = 0;
    bool m_TakeRecipePhoto = false;
    std::string m_CurrentPromptKey;
    bool m_ShowCheckmarkOnSuccess = false;
    bool m_MuteMusicForConfetti = false;
    int m_StepIndex = -1;
};
