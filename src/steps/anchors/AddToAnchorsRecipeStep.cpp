/*
 * Reads which anchors a step fills and which templates it fills them with, then checks that each
 * thing in the tray has such a template.
 */
#include "steps/anchors/AddToAnchorsRecipeStep.h"

#include "engine/data/ClassInfo.h"
#include "input/trays/TrayData.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void AddToAnchorsRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_AnchorType = element.Attribute("anchorType", "");
    m_AddToRecipeManager = RecipeXml::ReadBool(element, "addToRecipeManager", false);
    m_RemoveAnchorItemOnReset = RecipeXml::ReadBool(element, "removeItemOnReset", true);
    m_ItemTemplatePath = element.Attribute("itemTemplatePath", "");

    const auto typeName = element.Attribute("itemType");
    // Without an itemType the templates are loaded as plain objects, and no folder name is
    // derived.
    if (!typeName) return;
    m_ItemType = Engine::ClassRegistry::Find(*typeName);
    if (!m_ItemType || !m_ItemType->DerivesFrom(Engine::ClassOf<RecipeItem>()))
        RecipeXml::Fail(element, "has the itemType '" + *typeName + "', which is no kind of recipe item");
    // With the itemType "Berry" and no path the folder is "Berry", so Check asks for "Berry/Blue"
    // for an item "Blue".
    if (m_ItemTemplatePath.empty()) m_ItemTemplatePath = *typeName;
}

void AddToAnchorsRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"Choose"});
    if (m_AnchorType.empty()) check.Fault("needs an anchorType");
    if (!TrayData()) {
        check.Fault("needs a tray with things to place");
        // The loop below reads the tray's data and can't run without it.
        return;
    }
    for (const StepScrollData& tab : TrayData()->ScrollDatas())
        for (const auto& item : tab.ScrollItems())
            check.NeedsTemplate(m_ItemTemplatePath + "/" + item.m_ItemId);
}
