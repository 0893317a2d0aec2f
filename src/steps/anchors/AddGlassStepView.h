#pragma once
// The steps in which the glass for a drink is chosen, <AddGlass> and <SlushAddGlass>. One stands ready, and each that
// is taken from the tray replaces it; from then on it is the recipe's bowl "SlushGlass".

#include "steps/anchors/AddToAnchorsStepView.h"

class SlushMachineBowl;

class AddGlassRecipeStep : public AddToAnchorsRecipeStep {
public:
    static constexpr const char* STARTING_GLASS_ID = "Glass_1";

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;
};

class SlushAddGlassRecipeStep : public AddGlassRecipeStep {};

class AddGlassSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<AddGlassSceneSetup>& type);

    Engine::Transform* BowlAnchor() const { return m_BowlAnchor.Get(); }

private:
    Engine::Ref<Engine::Transform> m_BowlAnchor;
};

class AddGlassStepView : public AddToAnchorsStepView {
public:
    static constexpr const char* GLASS_RECIPE_MANAGER_ID = "SlushGlass";

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const AddGlassRecipeStep*>(&step); }
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnItemDisplayStarted() override;
    void OnStepStarted() override;
    void OnStepChanged() override;
    void Reset() override;
    void RegisterToRecipeManager(std::string_view id, RecipeItem& item) override;
    void UnregisterToRecipeManager(std::string_view id, RecipeItem& item) override;

    // Out of the scene, so that it outlives the step.
    void KeepGlass();

    Engine::Ref<RecipeItem> m_Glass;

private:
    void StageGlass();
};

// The slush machine waits beside the glass, and the first glass counts as chosen until another one is.
class SlushAddGlassStepView : public AddGlassStepView {
public:
    static void Describe(Engine::Class<SlushAddGlassStepView>& type);

protected:
    void LoadStep() override;
    void OnStepStarted() override;
    void LoadAndPlaceItem(ItemContainer& itemContainer, RecipeItemAnchor* anchor) override;
    void OnStepFinish() override;

private:
    Engine::Ref<Engine::Transform> m_SlushMachineAnchor;

    Engine::Ref<SlushMachineBowl> m_SlushMachineBowl;
    std::string m_DefaultGlassName;
    bool m_IsDefaultGlass = true;
};
