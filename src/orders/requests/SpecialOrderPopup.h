#pragma once
// The screen with all open orders, which slides down from the top of the fair and back. A tap on one starts
// its dish.

#include "gameui/buttons/UIButton.h"
#include "shell/flow/View.h"

namespace Engine {
class Template;
}
class ScrollDataItem;
class ScrollItemController;
class SpecialOrder;
class SpecialOrderScrollData;

class SpecialOrderPopup : public View {
public:
    static constexpr float TRANSITION_DURATION = 0.6f;
    static constexpr const char* INTRO_VO_PATH = "SpecialOrders/Orders01";

    static void Describe(Engine::Class<SpecialOrderPopup>& type);

    void OnSpecialOrderChosen(const SpecialOrder& order);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void StartOpeningSequence() override;
    void OnViewOpened() override;
    void StartClosingSequence() override;

private:
    void RebuildList();
    void AddEntry(SpecialOrder& order);
    void BlockTouches(bool isBlocked);
    // Where the container stands when its lower edge, or its upper one, meets the top of the screen.
    Engine::Vector3 GetPlace(bool isShown) const;
    void Slide(bool isShown);

    Engine::Ref<Engine::SceneObject> m_TouchBlockerAll, m_SpecialOrdersContainer;
    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<SpecialOrderScrollData> m_ScrollData;
    Engine::Ref<ScrollDataItem> m_Header;
    std::shared_ptr<Engine::Template> m_Entry; // with a card, a play button and the dish's picture
    std::shared_ptr<Engine::AudioClip> m_OpenSFX, m_CloseSFX;
};

// The button of an entry: it knows which order it stands for.
class SpecialOrderPlayButton : public UIButton {
public:
    Engine::Ref<SpecialOrder> m_SpecialOrder;
};
