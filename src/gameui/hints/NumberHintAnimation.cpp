/*
 * ShowAnimation switches the number that belongs to an angle, moves the sparkles to it and punches
 * their scale. A countdown in OnUpdate then hides everything and tells the callback.
 */
#include "gameui/hints/NumberHintAnimation.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintArrowPointing.h"

void NumberHintAnimation::Describe(Engine::Class<NumberHintAnimation>& type) {
    type.Field("numbers", &NumberHintAnimation::m_Numbers).Field("sparkles", &NumberHintAnimation::m_Sparkles);
    type.Field("fifteenDegreesPosition", &NumberHintAnimation::m_FifteenDegreesPosition);
    type.Field("thirtyDegreesPosition", &NumberHintAnimation::m_ThirtyDegreesPosition);
    type.Field("fortyFiveDegreesPosition", &NumberHintAnimation::m_FortyFiveDegreesPosition);
    type.Field("sixtyDegreesPosition", &NumberHintAnimation::m_SixtyDegreesPosition);
}

void NumberHintAnimation::ShowAnimation(float number, bool activate) {
    const std::pair<int, Engine::Vector3> places[] = {
        {HintArrowPointing::FIFTEEN_DEGREES, m_FifteenDegreesPosition},
        {HintArrowPointing::THIRTY_DEGREES, m_ThirtyDegreesPosition},
        {HintArrowPointing::FORTYFIVE_DEGREES, m_FortyFiveDegreesPosition},
        {HintArrowPointing::SIXTY_DEGREES, m_SixtyDegreesPosition}};
    // Numbers and places are paired by index, so the list must be in the order of this table. With
    // a shorter list, the angles beyond its end switch no number and leave the sparkles where they
    // were.
    for (size_t i = 0; i < std::min(std::size(places), m_Numbers.size()); ++i) {
        // The fraction is cut off before the comparison: 30.7 counts as 30, but 29.9 as 29.
        if (places[i].first != int(number)) continue;
        if (m_Numbers[i]) m_Numbers[i]->SetActive(activate);
        if (m_Sparkles) m_Sparkles->GetTransform().SetLocalPosition(places[i].second);
    }
    // Set even if no angle matched or there are no sparkles, as the callback hangs on it. A second
    // call within the 0.6 seconds starts the time anew, so the two share one callback.
    m_TimeLeft = PUNCH_DURATION;
    if (!m_Sparkles) return;
    m_Sparkles->SetActive(activate);
    Engine::TweenArguments punch;
    punch.amount = {PUNCH_AMOUNT, PUNCH_AMOUNT, 0.0f};
    punch.time = PUNCH_DURATION;
    Engine::Tweens::PunchScale(*m_Sparkles, punch);
}

void NumberHintAnimation::OnUpdate() {
    if (m_TimeLeft <= 0.0f) return;
    m_TimeLeft -= Engine::Time::Delta();
    if (m_TimeLeft > 0.0f) return;
    HideItems(); // first: who is told may show the next number
    // Copied so that the callback may replace the member while it runs.
    const auto over = m_OnNumberAnimationOver;
    over();
}

void NumberHintAnimation::HideItems() {
    if (m_Sparkles) Engine::Tweens::Stop(*m_Sparkles); // it would wait and go on when they show again
    for (const auto& number : m_Numbers)
        if (number) number->SetActive(false);
    if (m_Sparkles) m_Sparkles->SetActive(false);
}
