#include "steps/anchors/AddToAnchorsRecipeStep.h"

#include "engine/data/ClassInfo.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeXml.h"

void AddToAnchorsRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_AnchorType = element.Attribute("anchorType", "");
    m_AddToRecipeManager = RecipeXml::ReadBool(element, "addToRecipeManager", false);
    m_RemoveAnchorItemOnReset = RecipeXml::ReadBool(element, "removeItemOnReset", true);
    m_ItemTemplatePath = element.Attribute("itemTemplatePath", "");

    const auto typeName = element.Attribute("itemType");
    if (!typeName) return;
    m_ItemType = Engine::ClassRegistry::Find(*typeName);
    if (!m_ItemType || !m_ItemType->DerivesFrom(Engine::ClassOf<RecipeItem>()))
        RecipeXml::Fail(element, "has the itemType '" + *typeName + "', which is no kind of recipe item");
    if (m_ItemTemplatePath.empty()) m_ItemTemplatePath = *typeName;
}
