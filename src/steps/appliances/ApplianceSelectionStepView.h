#pragma once
// The screen behind the chooser when there is nothing else to do: it ends as soon as an appliance is chosen.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/appliances/ApplianceSelectionRecipeStep.h"

class ApplianceSelectionSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<ApplianceSelectionSceneSetup>& type);

    // Without one the appliance stays where it is made.
    Engine::Transform* ApplianceAnchor() const { return m_ApplianceAnchor.Get(); }

private:
    Engine::Ref<Engine::Transform> m_ApplianceAnchor;
};

class ApplianceSelectionStepView : public RecipeStepView<ApplianceSelectionRecipeStep> {
protected:
    void LoadStep() override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnStepStarted() override;

private:
    void KeepAppliance(ApplianceTool& appliance);
};
