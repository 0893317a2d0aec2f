/*
 * Punches the scale of its own object on each dip, by the described amount and duration, and keeps
 * no state between dips.
 */
#include "techniques/frying/DipWobble.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"

void DipWobble::Describe(Engine::Class<DipWobble>& type) {
    type.Field("amount", &DipWobble::m_Amount).Field("duration", &DipWobble::m_Duration);
}

void DipWobble::OnObjectDipped() {
    Engine::TweenArguments punch;
    punch.amount = m_Amount;
    punch.time = m_Duration;
    Engine::Tweens::PunchScale(GetObject(), punch);
}
