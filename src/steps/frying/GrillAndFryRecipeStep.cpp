/*
 * Reads the grilling step's times and options from its XML element, and checks that the recipe can
 * be played with them. Attributes that are left out keep their defaults.
 */
#include "steps/frying/GrillAndFryRecipeStep.h"

#include "engine/base/Text.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

namespace {

float ReadSeconds(const Engine::XmlElement& element, const char* attribute, float fallback) {
    const auto text = element.Attribute(attribute);
    if (!text) return fallback;
    const auto seconds = Engine::Text::ToFloat(Engine::Text::Trimmed(*text));
    // Text that is present but no number is an error, not a reason for the fallback. Fail must not
    // return, as the value is read next.
    if (!seconds) RecipeXml::Fail(element, std::string(attribute) + "=\"" + *text + "\" is no number");
    return *seconds;
}

} // namespace

void GrillAndFryRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    // The member is its own fallback: without "timer" it stays at 10 seconds.
    m_GrillDuration = ReadSeconds(element, "timer", m_GrillDuration);
    m_FlippingTime = ReadSeconds(element, "flippingBeginningTime", m_FlippingTime);
    m_GrilledItemPanFromLeft = RecipeXml::ReadBool(element, "grilledItemPanFromLeft", true);
    m_ApplianceComponentType = element.Attribute("applianceComponentType").value_or("");
}

void GrillAndFryRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"DRAG_TO_GRILL", "PRESS_DOWN", "FLIP", "DRAG_TO_PLATE"},
                 {"GRILL1", "GRILL_PART_2", "GRILL_PART_3", "FAIL"});
    if (Appliances().empty()) check.Fault("it has no grill among its appliances");
    // Equal times are a fault too: the defaults 5 and 10 pass, 10 and 10 don't.
    if (m_FlippingTime >= m_GrillDuration) check.Fault("its food burns before it is done");
    check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT, ITEM_TAG);
    check.NeedsComponent(BakingEnums::eComponentTypes::RECIPE_ITEM, TONGS_TAG);
}
