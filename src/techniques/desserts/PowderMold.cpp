/*
 * Sends the average tint to the bowl's content with a liquid share of zero, so only the powder's
 * ratio counts.
 */
#include "techniques/desserts/PowderMold.h"

#include "cooking/bowls/BowlContentController.h"

void PowderMold::UpdateAverageTint() {
    if (!m_BowlContentController) return;
    m_BowlContentController->SetPowderTint(GetAverageTint());
    m_BowlContentController->UpdateContentAverageTint(0.0f, GetRatio(BakingEnums::eIngredientCategory::POWDER),
                                                      GetAverageTint());
}
