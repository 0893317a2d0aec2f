#pragma once
// A screen with a list for orders, which slides down from the top and back. Choosing one starts its recipe.

#include "gameui/buttons/UIButton.h"
#include "shell/flow/View.h"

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

protected:
    void OnStarted() override;
    void StartOpeningSequence() override;
    void OnViewOpened() override;
    void StartClosingSequence() override;

private:
    void RebuildList();
    void BlockTouches(bool isBlocked);
    // Where the container stands when its lower edge, or its upper one, meets the top of the screen.
    Engine::Vector3 GetPlace(bool isShown) const;
    void Slide(bool isShown);

    Engine::Ref<Engine::SceneObject> m_TouchBlockerAll, m_SpecialOrdersContainer;
    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<SpecialOrderScrollData> m_ScrollData;
    Engine::Ref<ScrollDataItem> m_Header;
    std::shared_ptr<Engine::AudioClip> m_OpenSFX, m_CloseSFX;
};

// The button of an entry: it knows which order it stands for.
class SpecialOrderPlayButton : public UIButton {
public:
    Engine::Ref<SpecialOrder> m_SpecialOrder;
};
