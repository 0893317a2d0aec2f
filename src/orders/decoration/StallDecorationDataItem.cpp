/*
 * Keeps a reward button's lock, tint and gift frame in step with each other. Init asks the order
 * manager whether the reward is won, and the payoff can then wrap the button again and unwrap it
 * with a fade.
 */
#include "orders/decoration/StallDecorationDataItem.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/requests/DynamicOrderManager.h"

using namespace Engine;

void StallDecorationDataItem::Describe(Class<StallDecorationDataItem>& type) {
    using Self = StallDecorationDataItem;
    type.Base<DecorationDataItem>().Field("background", &Self::m_Background).Needed();
    type.Field("icon", &Self::m_Icon).Needed().Field("lockedColor", &Self::m_LockedColor);
    type.Field("checkmark", &Self::m_Checkmark).Field("giftFrame", &Self::m_GiftFrame);
}

void StallDecorationDataItem::Init(std::string_view controllerId, std::string_view itemID, std::string_view anchorType,
                                   int cost) {
    DecorationDataItem::Init(controllerId, itemID, anchorType, cost);
    EnableLock(!DynamicOrderManager::Instance().IsRewardUnlocked(itemID));
}

void StallDecorationDataItem::EnableLock(bool locked) {
    m_IsLocked = locked;
    SwitchAssetColors(locked ? m_LockedColor : Color::White);
    // The frame and the checkmark are optional; the background and the icon are needed.
    if (m_GiftFrame) m_GiftFrame->GetObject().SetActive(locked);
}

void StallDecorationDataItem::EnableCheckmark(bool enabled) {
    if (m_Checkmark) m_Checkmark->GetObject().SetActive(enabled);
}

void StallDecorationDataItem::SwitchAssetColors(Color color) {
    m_Background->SetColor(color);
    m_Icon->SetColor(color);
}

void StallDecorationDataItem::FadeAndUnlock(float delay, Callback<> onFadeInComplete) {
    StartRoutine(Fade(delay, std::move(onFadeInComplete)));
}

// Progress grows by the seconds of each frame: at 0.25 a frame it draws 0, 0.25, 0.5 and 0.75,
// then ends. Halfway, the default tint of 0.6 has reached 0.8 and the frame is half transparent.
// The item counts as locked until the end.
Routine StallDecorationDataItem::Fade(float delay, Callback<> onFadeInComplete) {
    if (delay > 0.0f) co_await Seconds(delay);
    for (float progress = 0.0f; progress < 1.0f; progress += Time::Delta()) {
        SwitchAssetColors(Lerp(m_LockedColor, Color::White, progress));
        if (m_GiftFrame) m_GiftFrame->SetColor(Color::White.WithAlpha(1.0f - progress));
        co_await NextFrame();
    }
    // The frame gets its full alpha back before it is hidden, or a later lock would show it
    // transparent.
    if (m_GiftFrame) m_GiftFrame->SetColor(Color::White);
    EnableLock(false);
    onFadeInComplete();
}
