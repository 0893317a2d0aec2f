#pragma once
// Something that a recipe can show across several of its steps, and the template that shows it. A plain record.

#include "recipes/ingredients/BakingEnums.h"

class RecipeComponent {
public:
    RecipeComponent(std::string id, std::string templateName, BakingEnums::eComponentTypes type)
        : m_ID(std::move(id)), m_TemplateName(std::move(templateName)), m_ComponentType(type) {}

    const std::string& ID() const { return m_ID; }
    const std::string& TemplateName() const { return m_TemplateName; }
    BakingEnums::eComponentTypes ComponentType() const { return m_ComponentType; }
    // The component whose state this one can take over; empty for none.
    const std::string& CopyFrom() const { return m_CopyFrom; }
    void SetCopyFrom(std::string id) { m_CopyFrom = std::move(id); }
    // The last step that needs it, the recipe's very last one left out; -1: it stays until the recipe ends.
    int UnloadRecipeStepIndex() const { return m_UnloadRecipeStepIndex; }
    void SetUnloadRecipeStepIndex(int index) { m_UnloadRecipeStepIndex = index; }

private:
    std::string m_ID;
    std::string m_TemplateName;
    std::string m_CopyFrom;
    BakingEnums::eComponentTypes m_ComponentType;
    int m_UnloadRecipeStepIndex = -1;
};
