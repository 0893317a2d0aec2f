#pragma once
// The tray at the edge of a step screen. It slides in and out, changes its tabs, scrolls to what is wanted when it
// opens, gives hints, and hands what the player taps and drags to the step screen. It stands on the tray's template.

#include "engine/base/Event.h"
#include "input/scrolling/ItemManager.h"

class ITrayListener;
class ITrayRequest;
class PulseHint;
class ScrollDataItem;
class TabButtonGroup;
class TouchBlocker;
class TrayDataController;
class UIPanel;

class TrayController : public ItemManager {
public:
    static void Describe(Engine::Class<TrayController>& type);

    enum class eState { OPENED = 0, CLOSED = 1 };
    static constexpr float DEFAULT_TIME_BETWEEN_PULSE = 3.0f;
    static constexpr float DEFAULT_MIN_START_SCROLL_SPEED_FACTOR = 0.75f;
    static constexpr float DEFAULT_MAX_START_SCROLL_SPEED_FACTOR = 1.5f;

    // Raised when it has arrived.
    Engine::Event<> m_OnTrayOpenEvent, m_OnTrayCloseEvent;

    void SetTrayListener(ITrayListener* listener);
    TrayDataController* GetTrayDataController() const { return m_TrayDataController.Get(); }
    TabButtonGroup* GetTabButtons() const { return m_TabController.Get(); } // none without tabs
    ScrollDataItem* GetSelectedEntry() const; // the one in the middle; none in an empty tray
    int GetSelectedTabIndex() const { return m_SelectedTabIndex; }
    const std::string& GetChosenId() const { return m_ChosenId; } // of the latest entry that was tapped or dropped
    eState GetTrayState() const { return m_CurrentState; }

    virtual void OpenTray();
    virtual void CloseTray();
    void ToggleTray();
    void SelectTab(int tabIndex);
    void UnloadTabs();
    void SetTopItem(std::string_view itemId);

    // Hints, one after another while the player does nothing.
    bool ShouldRandomPulse() const { return m_ShouldRandomPulse; }
    void SetShouldRandomPulse(bool shouldPulse) { m_ShouldRandomPulse = shouldPulse; }
    bool ShouldPulseTray() const { return m_ShouldPulseTray; }
    void SetShouldPulseTray(bool shouldPulse) { m_ShouldPulseTray = shouldPulse; }
    void StartRandomPulse();
    void PulseRandomItem();
    void PulseItem(std::string_view itemId, bool stopOthers);
    void PulseTray();
    void StopPulsingItems(bool forceStop, bool tapInput, const ItemContainer* container);
    void StopGenericPulsing();
    void HighlightItem(std::string_view itemId);

    // Whether it scrolls to what is wanted when it opens.
    bool AutoScrollsOnStart() const { return m_AutoScrollOnStart; }
    void SetAutoScrollOnStart(bool autoScrolls) { m_AutoScrollOnStart = autoScrolls; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void InitTray();
    void LoadTab(int tabIndex); // without opening the tray
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    virtual void OnTrayOpened();
    virtual void OnTrayClosed();

private:
    void LoadTabButtonGroup();
    void RecordRequests();
    void OnPanelAnimationCompleted(bool isHidden);
    void SetTouchBlockerEnabled(bool isEnabled);
    void StartScrolling();
    float CalculateScrollVelocity(int currentIndex, int indexToReach) const;
    void Pulse();
    void PlayDropSFX() const;

    Engine::Ref<UIPanel> m_UIPanel;
    Engine::Ref<Engine::SceneObject> m_TabAnchor;
    Engine::Ref<TouchBlocker> m_TouchBlocker;
    std::shared_ptr<Engine::AudioClip> m_DropSFX;
    Engine::Ref<TabButtonGroup> m_TabController;
    int m_SelectedTabIndex = 0;
    Engine::Ref<TrayDataController> m_TrayDataController;
    eState m_CurrentState = eState::OPENED;
    Engine::Ref<ITrayListener> m_TrayListener;
    Engine::Ref<Engine::SceneObject> m_DraggedItem; // the latest that was pulled out
    std::string m_ChosenId;
    float m_PulseTimer = 0.0f;
    float m_TimeBetweenPulse = DEFAULT_TIME_BETWEEN_PULSE;
    bool m_ShouldPulse = false;
    std::vector<Engine::Ref<ITrayRequest>> m_Requests; // of the special order, as far as this tray can serve them
    Engine::Ref<PulseHint> m_TrayPulse;
    bool m_ShouldRandomPulse = false;
    bool m_ShouldPulseTray = false;
    float m_MinScrollFactorOnStart = DEFAULT_MIN_START_SCROLL_SPEED_FACTOR;
    float m_MaxScrollFactorOnStart = DEFAULT_MAX_START_SCROLL_SPEED_FACTOR;
    bool m_AutoScrollOnStart = true;
};
