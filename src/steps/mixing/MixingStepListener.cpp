/*
 * Turns the events that MixingStepView sends into spoken lines.
 */
#include "steps/mixing/MixingStepListener.h"

#include "cooking/tools/MixingEvent.h"
#include "steps/mixing/MixingStepView.h"

void MixingStepListener::OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                           const Engine::Value& parameter) {
    if (eventName == MixingStepView::MIXING_RATIO_CHANGED_EVENT) {
        // The flag is touched only above 0.5, so a ratio of exactly 0.5 does not use up the
        // praise. At 0.6 it is spoken, and 0.7 stays silent until a Reset.
        if (parameter.Or(0.0f) > 0.5f && !std::exchange(m_PraiseVOPlayed, true)) stepView.PlayCustomVO("PRAISE");
    } else if (eventName == MixingStepView::MIXING_EVENT) {
        if (parameter == Engine::Value(eMixingEvent::Reset)) m_PraiseVOPlayed = false;
        if (parameter == Engine::Value(eMixingEvent::MixingExplosion)) stepView.PlayCustomVO("MIXING_FAIL");
    }
}
