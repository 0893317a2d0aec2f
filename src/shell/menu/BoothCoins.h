#pragma once
// The row of coins below the booths: one for each, by its name. The one of the booth in the middle lies on a golden ring;
// a tap on a coin is a tap on its booth.

#include "input/trays/ItemManager.h"

class MainMenuItemManager;

class BoothCoins : public ItemManager {
public:
    static void Describe(Engine::Class<BoothCoins>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnScrollSelectItem(ScrollDataItem* dataItem) override;

private:
    void Choose(const std::string& boothId, float seconds);

    Engine::Ref<MainMenuItemManager> m_Booths;
    Engine::Ref<Engine::SceneObject> m_Ring;
    Engine::Ref<Engine::SceneObject> m_ChosenCoin;
    float m_ChosenScale = 1.3f;
    float m_MoveTime = 0.25f; // seconds
};
