#include "techniques/ovens/BakingConventionnalTimerVisual.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/ovens/TimerLamps.h"

using namespace Engine;

void BakingConventionnalTimerVisual::Describe(Class<BakingConventionnalTimerVisual>& type) {
    type.Base<Observer>()
        .Field("timerHandle", &BakingConventionnalTimerVisual::m_TimerHandle)
        .Field("lamps", &BakingConventionnalTimerVisual::m_Lamps);
}

float BakingConventionnalTimerVisual::GetAngleOf(float bakeDuration) {
    return Lerp(0.0f, -360.0f, std::fmod(bakeDuration, BAKE_OVEN_TIMER_MAX_DURATION) / BAKE_OVEN_TIMER_MAX_DURATION);
}

void BakingConventionnalTimerVisual::Init(float bakeDuration) {
    m_InitialAngle = GetAngleOf(bakeDuration);
    if (m_Lamps) m_Lamps->SetMark(m_InitialAngle);
    UpdateTimer(0.0f);
}

void BakingConventionnalTimerVisual::UpdateTimer(float ratio) {
    const float angle = Lerp(m_InitialAngle, 0.0f, ratio);
    if (m_Lamps) m_Lamps->Show(angle);
    if (!m_TimerHandle) return;
    Transform& hand = m_TimerHandle->GetTransform();
    hand.SetLocalAngles({hand.GetLocalAngles().XY(), angle});
}
