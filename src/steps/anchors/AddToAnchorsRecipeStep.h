#pragma once
// Things from the tray are put on the places that are made for them, such as berries on doughnuts.
// Its element is <AddToAnchors>; its recipe owns it.

#include "recipes/run/RecipeStep.h"

namespace Engine {
class ClassInfo;
}

class AddToAnchorsRecipeStep : public RecipeStep {
public:
    // The step fills the anchors of this type.
    const std::string& AnchorType() const { return m_AnchorType; }
    // The recipe item that each template has; none for templates that are mere pictures.
    const Engine::ClassInfo* ItemType() const { return m_ItemType; }
    // The templates' folder: as written, else named like the item type.
    const std::string& ItemTemplatePath() const { return m_ItemTemplatePath; }
    // Whether what is placed becomes one of the recipe's bowls.
    bool AddToRecipeManager() const { return m_AddToRecipeManager; }
    bool RemoveAnchorItemOnReset() const { return m_RemoveAnchorItemOnReset; }

    // The id of what was placed last.
    const std::string& SelectedItem() const { return m_SelectedItem; }
    void SetSelectedItem(std::string_view id) { m_SelectedItem = id; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_AnchorType;
    const Engine::ClassInfo* m_ItemType = nullptr;
    std::string m_ItemTemplatePath;
    bool m_AddToRecipeManager = false;
    bool m_RemoveAnchorItemOnReset = true;
    std::string m_SelectedItem;
};
