/*
 * Ties a row of coins to the booths of the menu, with the name of a coin's object as the id of its
 * booth. Taps go to the booths' manager, while the carousel's selection comes back and decides
 * which coin is chosen. Each frame eases all coins and the ring towards that choice.
 */
#include "shell/menu/BoothCoins.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ScrollDataItem.h"
#include "shell/menu/MainMenuItemManager.h"

using Engine::Vector3;

void BoothCoins::Describe(Engine::Class<BoothCoins>& type) {
    type.Base<ItemManager>().Field("booths", &BoothCoins::m_Booths).Field("ring", &BoothCoins::m_Ring);
    type.Field("chosenScale", &BoothCoins::m_ChosenScale).Field("haste", &BoothCoins::m_Haste);
}

void BoothCoins::OnStarted() {
    ItemManager::OnStarted();
    for (UIButton* coin : GetComponentsInChildren<UIButton>(Engine::Inactive::Included))
        m_Coins.emplace_back(coin);
    m_ChosenCoin = GetObject().FindChild(m_Booths->GetSelectedId());
}

void BoothCoins::OnNotify(ISubject& subject, const Engine::Value& args) {
    ItemManager::OnNotify(subject, args);
    const auto* coin = dynamic_cast<UIButton*>(&subject);
    if (coin && coin->IsFired(subject, args)) m_Booths->TapBooth(coin->GetObject().GetName());
}

void BoothCoins::OnScrollSelectItem(ScrollDataItem* dataItem) {
    // Without an item the former coin stays chosen.
    if (dataItem) m_ChosenCoin = GetObject().FindChild(dataItem->GetItemId());
}

void BoothCoins::OnUpdate() {
    // An exponential step makes the pace independent of the frame rate. With a haste of 14, a
    // frame of 1/60 second covers about 21 percent of the remaining way; two of them leave about
    // 63 percent, just as one frame of 1/30 does.
    const float step = 1.0f - std::exp(-m_Haste * Engine::Time::Delta());
    for (const auto& coin : m_Coins) {
        if (!coin) continue;
        const float target = m_ChosenCoin == &coin->GetObject() ? m_ChosenScale : 1.0f;
        const float scale = Engine::Lerp(coin->GetTransform().GetLocalScale().x, target, step);
        coin->GetTransform().SetLocalScale({scale, scale, 1.0f});
    }
    if (!m_ChosenCoin) return;
    // Only x follows the coin. Both places are local, so the ring and the coins need parents with
    // the same origin and scale.
    Vector3 place = m_Ring->GetTransform().GetLocalPosition();
    place.x = Engine::Lerp(place.x, m_ChosenCoin->GetTransform().GetLocalPosition().x, step);
    m_Ring->GetTransform().SetLocalPosition(place);
}
