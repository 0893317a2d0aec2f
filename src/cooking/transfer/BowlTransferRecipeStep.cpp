/*
 * Reads the settings of a pouring step from its recipe element and checks them. Loading resolves
 * the two bowls by tag to component ids, and checking demands both bowls and a usable share.
 */
#include "cooking/transfer/BowlTransferRecipeStep.h"

#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void BowlTransferRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    // The member's present value goes in as the fallback, so a recipe without the attribute pours
    // everything.
    m_TransferPercentage = RecipeXml::ReadFloat(element, "transferPercentage", m_TransferPercentage);
    m_BowlFrom_BeforeFill = RecipeXml::ReadFloat(element, "bowlFromBeforeFill", m_BowlFrom_BeforeFill);
    m_BowlTo_BeforeFill = RecipeXml::ReadFloat(element, "bowlToBeforeFill", m_BowlTo_BeforeFill);
    m_BowlTo_AfterFill = RecipeXml::ReadFloat(element, "bowlToAfterFill", m_BowlTo_AfterFill);
    m_MoveToPouringAnchor = RecipeXml::ReadBool(element, "moveToPouringAnchor", m_MoveToPouringAnchor);
    m_BowlFrom = RetrieveComponentIDByTag(SourceTag);
    m_BowlTo = RetrieveComponentIDByTag(DestinationTag);
}

void BowlTransferRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.Speaks({"Drag", "Tilt"});
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL, SourceTag);
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL, DestinationTag);
    // Written as a negated range so that NaN, which fails every comparison, is reported too. 0 and
    // 1.2 are faults, 1 is not.
    if (!(m_TransferPercentage > 0.0f && m_TransferPercentage <= 1.0f))
        check.Fault("transferPercentage is a share: above 0, and 1 at most");
}
