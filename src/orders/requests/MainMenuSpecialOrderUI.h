#pragma once
// The friend who waits at a booth of the fair, with the reward that can be won there, or a ribbon.

#include "engine/scene/Component.h"
#include "shell/menu/IMenuBooth.h"

class ZuvekSprite;
namespace Engine {
class ClipPlayer;
}

class MainMenuSpecialOrderUI : public Engine::Component, public IOrderBadge {
public:
    static void Describe(Engine::Class<MainMenuSpecialOrderUI>& type);

    void UpdateSprite(ISpecialOrder& order) override;
    bool SwitchSprites(bool rewardUnlocked); // gives its argument back

protected:
    void OnStarted() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_FriendAnimation;
    Engine::Ref<ZuvekSprite> m_FriendAsset, m_RewardAsset, m_RibbonAsset;
    Engine::Ref<Engine::SceneObject> m_RewardParent;
};
