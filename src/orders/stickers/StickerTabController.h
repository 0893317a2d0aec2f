#pragma once
// The sliding panel with the tabs of a sticker tray. Another tab fills the tray with its own list; the one in front
// opens and closes the panel; a closed one can come back to a child who waits. Its tabs are the subjects that its scene
// lists for it.

#include "gameui/buttons/UIButton.h"
#include "gameui/panels/UIPanel.h"

class ScrollData;
class ScrollItemController;

class StickerTab : public UIButton {
public:
    static void Describe(Engine::Class<StickerTab>& type);

    ScrollData* GetScrollData() const { return m_ScrollData.Get(); }
    void ShowInFront(bool isInFront) { SwitchSprite(isInFront ? m_FrontSprite : m_BehindSprite); }

private:
    Engine::Ref<ScrollData> m_ScrollData;
    std::string m_FrontSprite, m_BehindSprite; // its looks, if it has two
};

class StickerTabController : public UIPanel {
public:
    static void Describe(Engine::Class<StickerTabController>& type);

    void SelectTab(StickerTab& stickerTab);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    void ReorderStickerTabs(const StickerTab* latestStickerTab);
    void SetScrollData(const StickerTab* latestStickerTab);

    Engine::Ref<ScrollItemController> m_ScrollItemController;
    float m_DepthBetweenStickerTabs = 1.0f;
    float m_ReopeningTime = 0.0f; // without a touch; 0: it stays closed
    float m_IdleTime = 0.0f;
    std::vector<Engine::Ref<StickerTab>> m_StickerTabs; // the one in front first
    Engine::Ref<StickerTab> m_SelectedStickerTab;
};
