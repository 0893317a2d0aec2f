#pragma once
// The player only chooses an appliance, for steps to come. Its element is <ApplianceSelection>.

#include "recipes/run/RecipeStep.h"

class ApplianceSelectionRecipeStep : public RecipeStep {
public:
    // The recipe keeps the appliance itself, and not only its name.
    bool AddAsPersistentObject() const { return m_AddAsPersistentObject; }
    bool HideApplianceAfterSelection() const { return m_HideApplianceAfterSelection; }

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_AddAsPersistentObject = false;
    bool m_HideApplianceAfterSelection = false;
};
