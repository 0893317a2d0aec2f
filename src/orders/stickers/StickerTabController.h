#pragma once
// The sliding panel with the tabs of a sticker tray. Another tab fills the tray with its own list; the one in front
// opens and closes the panel. Its tabs are the subjects that its scene lists for it.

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

private:
    void ReorderStickerTabs(const StickerTab* latestStickerTab);
    void SetScrollData(const StickerTab* latestStickerTab);

    Engine::Ref<ScrollItemController> m_ScrollItemController;
    float m_DepthBetweenStickerTabs = 1.0f;
    std::vector<Engine::Ref<StickerTab>> m_StickerTabs; // the one in front first
    Engine::Ref<StickerTab> m_SelectedStickerTab;
};
