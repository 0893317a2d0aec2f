#include "steps/blending/FoodProcessingStepListener.h"

#include "audio/voice/VOData.h"
#include "cooking/tools/blenders/AutomaticBlender.h"
#include "cooking/tools/blenders/ManualBlender.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "steps/blending/FoodProcessingStepView.h"

namespace {
constexpr float WarningDelay = 2.0f, WarningDelayAfterFailure = 3.0f;
}

void FoodProcessingStepListener::OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                                   const Engine::Value& parameter) {
    if (eventName == FoodProcessingStepView::ReadyEvent) {
        if (parameter.AsObject<AutomaticBlender>()) stepView.PlayCustomVO("PULSE");
        if (parameter.AsObject<ManualBlender>()) stepView.PlayCustomVO("ROTATE");
        ArmWarning();
    } else if (eventName == BlendStepView::SuccessEvent) {
        DisarmWarning();
        stepView.PlayCustomVO("BLENDER_SUCCESS");
    } else if (eventName == BlendStepView::FailedEvent) {
        VOController::Instance().PlayVO(VOData::RECIPES_COMMON_TRYAGAIN_OVERBLEND);
        ArmWarning();
        m_OnReset = true;
    }
}

void FoodProcessingStepListener::ArmWarning() {
    DisarmWarning();
    VOController::Instance().m_OnQueuedVOsEnded.Add(this, &FoodProcessingStepListener::OnQueuedVOsEnded);
}

void FoodProcessingStepListener::DisarmWarning() {
    m_TimeToWarning = 0.0f;
    if (!VOController::IsInstanceNull())
        VOController::Instance().m_OnQueuedVOsEnded.Remove(this, &FoodProcessingStepListener::OnQueuedVOsEnded);
}

void FoodProcessingStepListener::OnQueuedVOsEnded() {
    m_TimeToWarning = m_OnReset ? WarningDelayAfterFailure : WarningDelay;
}

void FoodProcessingStepListener::OnUpdate() {
    if (m_TimeToWarning <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_TimeToWarning -= Engine::Time::Delta();
    if (m_TimeToWarning <= 0.0f) VOController::Instance().PlayVO(VOData::RECIPES_COMMON_OVERMIX);
}
