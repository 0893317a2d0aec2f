#include "orders/requests/MainMenuSpecialOrderUI.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/requests/OrderHelpers.h"
#include "recipes/run/ISpecialOrders.h"

void MainMenuSpecialOrderUI::Describe(Engine::Class<MainMenuSpecialOrderUI>& type) {
    using Self = MainMenuSpecialOrderUI;
    type.Field("friendAsset", &Self::m_FriendAsset).Field("rewardAsset", &Self::m_RewardAsset);
    type.Field("ribbonAsset", &Self::m_RibbonAsset).Field("rewardParent", &Self::m_RewardParent);
    type.Field("friendAnimation", &Self::m_FriendAnimation);
}

// The friends don't all wave at the same time.
void MainMenuSpecialOrderUI::OnStarted() {
    if (Engine::ClipState* clip = m_FriendAnimation ? m_FriendAnimation->GetCurrent() : nullptr)
        clip->SetTime(Engine::Random::Range(0.0f, clip->GetLength()));
}

void MainMenuSpecialOrderUI::UpdateSprite(ISpecialOrder& order) {
    if (m_FriendAsset) SpriteFamily::Switch(*m_FriendAsset, order.Friend());
    SwitchSprites(m_RewardAsset && OrderHelpers::ShowReward(*m_RewardAsset, order.RewardName()));
}

bool MainMenuSpecialOrderUI::SwitchSprites(bool rewardUnlocked) {
    if (m_RewardParent) m_RewardParent->SetActive(rewardUnlocked);
    if (m_RewardAsset) m_RewardAsset->GetObject().SetActive(rewardUnlocked);
    if (m_RibbonAsset) m_RibbonAsset->GetObject().SetActive(!rewardUnlocked);
    return rewardUnlocked;
}
