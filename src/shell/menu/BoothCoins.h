#pragma once
// The row of coins below the booths: one for each, by its name. The one of the booth in the middle lies on a golden ring;
// a tap on a coin is a tap on its booth.

#include "input/scrolling/ItemManager.h"

class MainMenuItemManager;
class UIButton;

class BoothCoins : public ItemManager {
public:
    static void Describe(Engine::Class<BoothCoins>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnScrollSelectItem(ScrollDataItem* dataItem) override;

private:
    Engine::Ref<MainMenuItemManager> m_Booths;
    Engine::Ref<Engine::SceneObject> m_Ring;
    std::vector<Engine::Ref<UIButton>> m_Coins;
    Engine::Ref<Engine::SceneObject> m_ChosenCoin;
    float m_ChosenScale = 1.3f;
    float m_Haste = 14.0f; // how much of the way is left after a second: e to the minus that
};
