#include "shell/menu/BoothCoins.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/UIButton.h"
#include "input/trays/ScrollDataItem.h"
#include "shell/menu/MainMenuItemManager.h"

using Engine::Ease;
using Engine::Tweens;

void BoothCoins::Describe(Engine::Class<BoothCoins>& type) {
    type.Base<ItemManager>().Field("booths", &BoothCoins::m_Booths).Field("ring", &BoothCoins::m_Ring);
    type.Field("chosenScale", &BoothCoins::m_ChosenScale).Field("moveTime", &BoothCoins::m_MoveTime);
}

void BoothCoins::OnStarted() {
    ItemManager::OnStarted();
    Choose(m_Booths->GetSelectedId(), 0.0f);
}

void BoothCoins::OnNotify(ISubject& subject, const Engine::Value& args) {
    ItemManager::OnNotify(subject, args);
    const auto* coin = dynamic_cast<UIButton*>(&subject);
    if (coin && coin->IsFired(subject, args)) m_Booths->TapBooth(coin->GetObject().GetName());
}

void BoothCoins::OnScrollSelectItem(ScrollDataItem* dataItem) {
    if (dataItem) Choose(dataItem->GetItemId(), m_MoveTime);
}

void BoothCoins::Choose(const std::string& boothId, float seconds) {
    Engine::SceneObject* coin = GetObject().FindChild(boothId);
    if (!coin || m_ChosenCoin == coin) return;
    const float large = m_ChosenScale;
    if (m_ChosenCoin) Tweens::Scale(*m_ChosenCoin, {.scale = {1, 1, 1}, .time = seconds, .easeType = Ease::QuadOut});
    Tweens::Scale(*coin, {.scale = {large, large, 1}, .time = seconds, .easeType = Ease::QuadOut});
    m_ChosenCoin = coin;
    Engine::Vector3 place = coin->GetTransform().GetLocalPosition();
    place.z = m_Ring->GetTransform().GetLocalPosition().z;
    Tweens::Move(*m_Ring, {.position = place, .time = seconds, .easeType = Ease::QuadOut, .isLocal = true});
}
