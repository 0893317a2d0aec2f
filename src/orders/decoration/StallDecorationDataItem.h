#pragma once
// The button of one decoration in the rewards panel: wrapped as a present until it is won, ticked while the booth shows
// it. The panel makes it anew with each change of its tab.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "orders/decoration/Decoration.h"

class StallDecorationDataItem : public DecorationDataItem {
public:
    static void Describe(Engine::Class<StallDecorationDataItem>& type);

    void Init(std::string_view controllerId, std::string_view itemID, std::string_view anchorType, int cost) override;

    bool IsLocked() const { return m_IsLocked; }
    virtual void EnableLock(bool locked);
    virtual void EnableCheckmark(bool enabled);
    // It takes a second.
    void FadeAndUnlock(float delay, Engine::Callback<> onFadeInComplete);

private:
    void SwitchAssetColors(Engine::Color color);
    Engine::Routine Fade(float delay, Engine::Callback<> onFadeInComplete);

    Engine::Ref<ZuvekSprite> m_Checkmark, m_Background, m_Icon, m_GiftFrame;
    bool m_IsLocked = true;
    Engine::Color m_LockedColor{0.6f, 0.6f, 0.6f, 1.0f};
};
