#include "orders/decoration/StallDecoratingStepListener.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "orders/decoration/Decoration.h"
#include "orders/decoration/StallDecoratingStepView.h"
#include "orders/requests/FirstPlaceVO.h"
#include "orders/requests/PodiumStepView.h"
#include "recipes/run/ISpecialOrders.h"

void StallDecoratingStepListener::Describe(Engine::Class<StallDecoratingStepListener>& type) {
    type.Base<RecipeStepListener>().Field("itemSelectedSFX", &StallDecoratingStepListener::m_ItemSelectedSFX);
}

void StallDecoratingStepListener::OnRecipeStepEvent(BaseRecipeStepView&, std::string_view eventName,
                                                    const Engine::Value& parameter) {
    using Step = StallDecoratingStepView;
    const bool* flag = parameter.Get<bool>();
    const auto* order = parameter.AsObject<ISpecialOrder>();
    const auto* item = parameter.AsObject<DecorationDataItem>();
    if (eventName == Step::EVENT_POPUP_OPENED && order) OnPopupOpened(*order);
    if (eventName == Step::EVENT_PAYOFF_COMPLETE) OnPayoffComplete();
    if (eventName == Step::EVENT_DECORATION_SELECTED && flag) OnDecorationSelected(*flag);
    if (eventName == Step::EVENT_LOCKED_ITEM_CLICKED && item) OnLockedItemSelected(*item);
    if (eventName == Step::EVENT_INACTIVITY_TIMER_DONE && flag)
        VOController::Instance().PlayVO(*flag ? VOData::BOOTH_FINISHING : VOData::BOOTH_INSTRUCTIONS_01);
}

void StallDecoratingStepListener::OnPopupOpened(const ISpecialOrder& order) {
    if (!order.IsCompleted()) return;
    if (!PodiumRecipeStep::HasJustBeen()) PlayFirstPlaceVO(order.Friend()); // which has told it already
    VOController::Instance().PlayVO(VOData::BOOTH_ORDER_COMPLETE);
}

void StallDecoratingStepListener::OnPayoffComplete() {
    for (const auto& line : {VOData::BOOTH_NEW_DECO_01, VOData::BOOTH_NEW_DECO_02, VOData::BOOTH_INSTRUCTIONS_01})
        VOController::Instance().PlayVO(line);
}

void StallDecoratingStepListener::OnDecorationSelected(bool decorationAlreadySelected) {
    if (decorationAlreadySelected) return;
    VOController::Instance().PlayRandomVO(
        {VOData::BOOTH_PRAISE_CHOICE_01, VOData::BOOTH_PRAISE_CHOICE_02, VOData::BOOTH_PRAISE_CHOICE_03});
    if (m_ItemSelectedSFX) AudioManager::Instance().PlaySFX(m_ItemSelectedSFX);
}

// An item whose id holds a friend's name is won from that friend.
void StallDecoratingStepListener::OnLockedItemSelected(const DecorationDataItem& item) {
    if (VOController::Instance().IsVOPlaying()) return;
    const std::pair<std::string_view, const VOController::sVOInfo&> lines[] = {
        {"Amvelle", VOData::BOOTH_LOCKED_ITEM_AMVELLE},   {"Yissen", VOData::BOOTH_LOCKED_ITEM_YISSEN},
        {"Marvosa", VOData::BOOTH_LOCKED_ITEM_MARVOSA},   {"Nettavi", VOData::BOOTH_LOCKED_ITEM_NETTAVI},
        {"Pelloria", VOData::BOOTH_LOCKED_ITEM_PELLORIA},
    };
    for (const auto& [name, line] : lines)
        if (item.ItemID().find(name) != std::string::npos) return VOController::Instance().PlayVO(line);
    VOController::Instance().PlayVO(VOData::BOOTH_LOCKED_ITEM_GENERIC);
}
