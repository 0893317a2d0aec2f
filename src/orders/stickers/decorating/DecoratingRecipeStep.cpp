/*
 * Reads a decorating step's settings from its XML element, finds the outline of the dish among the
 * scene's objects, and reports what the recipe lacks. Loading fills the fields that FindOutline
 * and other code read later. A scale that the element leaves out becomes NotSet, so that the stage
 * can tell it from a real one.
 */
#include "orders/stickers/decorating/DecoratingRecipeStep.h"

#include "engine/physics/FlatColliders.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "input/trays/TrayData.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void DecoratingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_DecorativeType = element.Attribute("decorativeType", "Default");
    m_BoundingObject = element.Attribute("boundingObject", DECORATIVE_TARGET_NAME);
    m_DefaultAnchor = element.Attribute("defaultAnchor", "");
    m_MinRequiredDecorations = RecipeXml::ReadInt(element, "minRequired", 0);
    m_StickerStartScale = RecipeXml::ReadFloat(element, "stickerStartScale", NotSet);
    m_DragScale = RecipeXml::ReadFloat(element, "dragScale", NotSet);
    m_StickerMaxScale = RecipeXml::ReadFloat(element, "maxStickerScale", NotSet);
}

// The name is that of a template, or of an object inside one.
Engine::FlatPolygonCollider* DecoratingRecipeStep::FindOutline() const {
    // An instance of a template bears "(Clone)" after its name, so "DecorativeAnchor" is sought
    // first as "DecorativeAnchor(Clone)" and only then as it stands.
    const Engine::SceneObject* object = Engine::Scenes::FindObject(m_BoundingObject + "(Clone)");
    if (!object) object = Engine::Scenes::FindObject(m_BoundingObject);
    return object ? object->GetComponentInChildren<Engine::FlatPolygonCollider>(Engine::Inactive::LeftOut) : nullptr;
}

void DecoratingRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"ADDING", "DECORATE"}, {"MAX_ITEMS_HIT", "STICKER_ADDED"});
    if (RetrieveComponentIDByTag(DishTag).empty())
        check.Fault(std::string("needs a component with the tag ") + DishTag);
    // The loop below reads the tray, so the check ends here without one, whereas a missing dish
    // tag lets it go on.
    if (!TrayData()) return check.Fault("needs a tray with things to place");
    for (const StepScrollData& tab : TrayData()->ScrollDatas())
        for (const auto& item : tab.ScrollItems())
            check.NeedsTemplate("Sticker/" + item.m_ItemId);
}
