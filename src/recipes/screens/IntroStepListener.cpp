/*
 * Answers the opening of the order's card with a spoken line: the event's parameter carries the
 * order, ChooseIntroVO picks the line by reward, number of requests and friend, and the voice
 * controller plays it unless the choice is NULL_VO.
 */
#include "recipes/screens/IntroStepListener.h"

#include "audio/voice/VOData.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/screens/IntroStepView.h"

void IntroStepListener::OnRecipeStepEvent(BaseRecipeStepView&, std::string_view eventName,
                                          const Engine::Value& parameter) {
    // Another event and a parameter that holds no order both end as null here, so neither is
    // answered with a line.
    const auto* order = eventName == IntroStepView::EVENT_PANEL_OPENED ? parameter.AsObject<ISpecialOrder>() : nullptr;
    if (!order) return;
    const auto vo = ChooseIntroVO(*order);
    if (vo != VOData::NULL_VO) VOController::Instance().PlayVO(vo);
}

VOController::sVOInfo IntroStepListener::ChooseIntroVO(const ISpecialOrder& specialOrder) {
    // This test comes first, so an order without a reward name gets the general line even with one
    // request or a known friend.
    if (specialOrder.RewardName().empty()) return VOData::CHALLENGE_PROMPT_NO_REWARD;
    const int count = specialOrder.CountRequests();
    if (count == 1)
        return Engine::Random::Range(0, 2) == 0 ? VOData::CHALLENGE_PROMPT_NO_INGREDIENT
                                                : VOData::CHALLENGE_PROMPT_NO_INGREDIENT_ALT;
    const struct {
        const char* name;
        const std::vector<VOController::sVOInfo>& lines; // for one wish, and for more
    } friends[] = {
        {"amvelle", VOData::CHALLENGE_PROMPT_AMVELLE}, {"dorsika", VOData::CHALLENGE_PROMPT_DORSIKA},
        {"ulvaro", VOData::CHALLENGE_PROMPT_ULVARO},   {"yissen", VOData::CHALLENGE_PROMPT_YISSEN},
        {"marvosa", VOData::CHALLENGE_PROMPT_MARVOSA}, {"nettavi", VOData::CHALLENGE_PROMPT_NETTAVI},
        {"idrune", VOData::CHALLENGE_PROMPT_IDRUNE},   {"pelloria", VOData::CHALLENGE_PROMPT_PELLORIA},
    };
    // Each list needs two entries: a count of 2 reads entry 0, and any other count that gets this
    // far, such as 3, reads entry 1.
    for (const auto& one : friends)
        if (Engine::Text::EqualsIgnoringCase(specialOrder.Friend(), one.name)) return one.lines[count == 2 ? 0 : 1];
    return VOData::NULL_VO;
}
