/*
 * Runs a step's tray: its panel, tabs, opening scroll and hints, and the hand-over of the player's
 * choice to one listener. Creation fills the list and makes the tabs; the start then records the
 * requests this tray can meet, for which the cells must exist. Opening or closing sets the state
 * at once, and the end of the panel's animation confirms it, raises the event and starts or stops
 * the pulse timer. With no panel to move, the event is raised directly. Touches go to the listener
 * and quieten the hints.
 */
#include "input/trays/TrayController.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/panels/TabButtonGroup.h"
#include "gameui/panels/UIPanel.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/touch/TouchBlocker.h"
#include "input/trays/ITrayListener.h"
#include "input/trays/TrayDataController.h"
#include "input/trays/TraySources.h"

void TrayController::Describe(Engine::Class<TrayController>& type) {
    using Self = TrayController;
    type.Base<ItemManager>().Field("uiPanel", &Self::m_UIPanel).Field("tabAnchor", &Self::m_TabAnchor);
    type.Field("touchBlocker", &Self::m_TouchBlocker).Field("dropSFX", &Self::m_DropSFX);
    type.Field("trayDataController", &Self::m_TrayDataController).Needed().Field("trayPulse", &Self::m_TrayPulse);
    type.Field("timeBetweenPulse", &Self::m_TimeBetweenPulse).Field("shouldRandomPulse", &Self::m_ShouldRandomPulse);
    type.Field("shouldPulseTray", &Self::m_ShouldPulseTray).Field("autoScrollOnStart", &Self::m_AutoScrollOnStart);
    type.Field("minScrollFactorOnStart", &Self::m_MinScrollFactorOnStart);
    type.Field("maxScrollFactorOnStart", &Self::m_MaxScrollFactorOnStart);
}

// One listener at a time: a new one replaces the last, and null leaves taps and drops without
// sound or highlight.
void TrayController::SetTrayListener(ITrayListener* listener) {
    m_TrayListener = listener;
}

ScrollDataItem* TrayController::GetSelectedEntry() const {
    ScrollItemController* tray = m_TrayDataController ? m_TrayDataController->GetScrollItemController() : nullptr;
    return tray ? tray->GetSelectedComponent() : nullptr;
}

// --- Its life

void TrayController::OnCreated() {
    ItemManager::OnCreated();
    if (m_UIPanel) {
        m_CurrentState = m_UIPanel->HidesOnStart() ? eState::CLOSED : eState::OPENED;
        // Set before InitTray may hide the panel, so that an end reported by that hiding also
        // arrives here.
        m_UIPanel->SetPanelAnimationComplete({this, &TrayController::OnPanelAnimationCompleted});
    }
    InitTray();
    LoadTabButtonGroup();
}

void TrayController::InitTray() {
    if (m_TrayDataController) m_TrayDataController->InitTrayData();
    if (m_UIPanel && m_UIPanel->HidesOnStart()) m_UIPanel->Hide(true, true, false);
}

void TrayController::OnStarted() {
    ItemManager::OnStarted();
    RecordRequests();
}

void TrayController::OnDestroyed() {
    ItemManager::OnDestroyed();
    // The callback points to this tray, so it is taken back in case the panel lives longer.
    if (m_UIPanel) m_UIPanel->SetPanelAnimationComplete(nullptr);
    m_OnTrayOpenEvent.Clear();
    m_OnTrayCloseEvent.Clear();
}

void TrayController::RecordRequests() {
    const auto* order = CoreServices::Get<ITrayOrder>();
    const ScrollItemController* tray = m_TrayDataController ? m_TrayDataController->GetScrollItemController() : nullptr;
    if (!order || !tray || !order->IsInProgress()) return;
    // A request is recorded only while it is open and some cell carries its id. It stays recorded
    // once accomplished, which is why Pulse asks again.
    for (ITrayRequest* request : order->GetRequests())
        for (const auto& container : tray->GetItemContainers())
            if (!request->IsAccomplished() && container && container->GetItemId() == request->GetValue())
                m_Requests.emplace_back(request);
}

// --- Tabs

void TrayController::LoadTabButtonGroup() {
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    const TrayData* data = recipe ? recipe->GetCurrentTrayData() : nullptr;
    // A tray without tabs is normal and returns silently. A named template that cannot be loaded
    // is logged, and the tray goes on without tabs.
    if (!data || data->TrayTabsTemplateName().empty()) return;
    const std::string path =
        std::string("Templates/GameScene/") + TrayData::TAB_TEMPLATE_PATH + data->TrayTabsTemplateName();
    const auto source = Engine::Resources::Load<Engine::Template>(path);
    if (!source) {
        Engine::Log::Error("Resource doesn't exist in this path {0}", path);
        return;
    }
    Engine::SceneObject& tabs = source->Make(m_TabAnchor ? m_TabAnchor.Get() : &GetObject());
    tabs.GetTransform().SetLocalPosition({});
    m_TabController = tabs.GetComponent<TabButtonGroup>();
    if (!m_TabController) return;
    m_TabController->RegisterObserver(*this);
    // A notice sent back from this call would name the tab already selected, and OnNotify ignores
    // that.
    m_TabController->SetActiveButton(m_SelectedTabIndex);
}

void TrayController::UnloadTabs() {
    if (m_TabController) Engine::Destroy(&m_TabController->GetObject());
    m_TabController = nullptr;
    m_SelectedTabIndex = 0;
}

// Tab and list share one index: tab 2 shows scroll data 2. The tray is not opened here; SelectTab
// does that afterwards.
void TrayController::LoadTab(int tabIndex) {
    if (m_TabController) m_TabController->SetActiveButton(tabIndex);
    if (m_TrayDataController) m_TrayDataController->SetScrollData(tabIndex);
    m_SelectedTabIndex = tabIndex;
}

void TrayController::SelectTab(int tabIndex) {
    LoadTab(tabIndex);
    OpenTray();
}

void TrayController::OnNotify(ISubject& subject, const Engine::Value& args) {
    ItemManager::OnNotify(subject, args);
    const int* tabIndex = args.Get<int>();
    // The group test matters because other subjects may send a number too. Choosing the current
    // tab again does nothing, so it neither restarts the scroll nor opens a closed tray.
    if (tabIndex && dynamic_cast<ToggleButtonGroup*>(&subject) && *tabIndex != m_SelectedTabIndex) SelectTab(*tabIndex);
}

// --- Opening and closing

void TrayController::SetTouchBlockerEnabled(bool isEnabled) {
    // The blocker is on while the tray is closed and off while it is open. Without a blocker or a
    // collider on it, nothing happens.
    if (auto* collider = m_TouchBlocker ? m_TouchBlocker->GetComponent<Engine::Collider>() : nullptr)
        collider->SetEnabled(isEnabled);
}

void TrayController::OpenTray() {
    // A tray that is already open skips this part but still scrolls below, so a newly chosen tab
    // gets its run too.
    if (m_CurrentState == eState::CLOSED) {
        StopGenericPulsing();
        m_CurrentState = eState::OPENED;
        SetTouchBlockerEnabled(false);
        if (m_UIPanel && m_UIPanel->IsHidden())
            m_UIPanel->Show(true, true, false);
        else
            m_OnTrayOpenEvent.Raise();
    }
    StartScrolling();
}

void TrayController::CloseTray() {
    // Closing twice therefore raises no second event.
    if (m_CurrentState == eState::CLOSED) return;
    StopGenericPulsing();
    m_CurrentState = eState::CLOSED;
    SetTouchBlockerEnabled(true);
    if (m_UIPanel && !m_UIPanel->IsHidden())
        m_UIPanel->Hide(true, true, false);
    else
        m_OnTrayCloseEvent.Raise();
}

void TrayController::ToggleTray() {
    if (m_CurrentState == eState::CLOSED)
        OpenTray();
    else
        CloseTray();
}

void TrayController::OnPanelAnimationCompleted(bool isHidden) {
    // The panel has the last word, so the state also follows a panel that was shown or hidden
    // without going through this tray.
    m_CurrentState = isHidden ? eState::CLOSED : eState::OPENED;
    if (isHidden)
        OnTrayClosed();
    else
        OnTrayOpened();
}

void TrayController::OnTrayOpened() {
    m_OnTrayOpenEvent.Raise();
    const auto* order = CoreServices::Get<ITrayOrder>();
    // Hints start if an order is running or nothing was recorded. Recorded requests whose order is
    // no longer running keep the tray quiet.
    if ((order && order->IsInProgress()) || m_Requests.empty()) StartRandomPulse();
}

void TrayController::OnTrayClosed() {
    m_OnTrayCloseEvent.Raise();
    m_ShouldPulse = false;
}

// It runs past some of its entries to the wanted one, so that the player sees how much there is.
void TrayController::StartScrolling() {
    ScrollItemController* tray = m_TrayDataController ? m_TrayDataController->GetScrollItemController() : nullptr;
    const ScrollData* list = tray ? tray->GetScrollData() : nullptr;
    const int count = list ? list->CountItems() : 0;
    // An empty list must leave here, since the count divides below.
    if (!m_AutoScrollOnStart || count == 0) return;
    constexpr int Run = 10;
    const bool isWanted = !m_Requests.empty() && m_Requests.front();
    const int target = isWanted ? std::max(list->GetIndex(m_Requests.front()->GetValue()), 0) : 0; // of another tab: 0
    // The start lies ten places before the target, counted round the end of the list: of 30
    // entries with target 4, it is 24. A short list uses what it has: 5 entries with target 0
    // start at 1, and a single entry starts on itself. The added count keeps the sum above zero.
    const int start = std::abs((target - std::min(Run, count - 1) + count) % count);
    tray->SnapToItem(start);
    tray->ScrollTo(CalculateScrollVelocity(start, target), target, false, false);
}

float TrayController::CalculateScrollVelocity(int currentIndex, int indexToReach) const {
    const ScrollItemController& tray = *m_TrayDataController->GetScrollItemController();
    // The farther apart the two indexes, the closer the speed comes to the greatest factor. From 5
    // to 15 among 30 entries the share is a third, so factors of 1 and 4 give twice the tray's
    // velocity.
    const float share = float(std::abs(indexToReach - currentIndex)) / float(tray.CountItems());
    return tray.GetScrollVelocity() * Engine::Lerp(m_MinScrollFactorOnStart, m_MaxScrollFactorOnStart, share);
}

void TrayController::SetTopItem(std::string_view itemId) {
    if (!m_TrayDataController) return;
    // This asks the data controller directly, so the pulse timer keeps running, unlike after this
    // class's own StopPulsingItems.
    m_TrayDataController->StopPulsingItems(true, false, nullptr);
    m_TrayDataController->SetTopItem(itemId);
}

// --- Hints

void TrayController::StartRandomPulse() {
    // The first hint comes a whole interval after the tray has opened, not at once.
    m_PulseTimer = 0.0f;
    m_ShouldPulse = true;
}

void TrayController::OnUpdate() {
    // The timer stands still during a pause and goes on from the same value.
    if (!m_ShouldPulse || PauseManager::Instance().IsPaused()) return;
    m_PulseTimer += Engine::Time::Delta();
    if (m_PulseTimer < m_TimeBetweenPulse) return;
    // Taking off one interval keeps the remainder, so the beat does not drift: at 3 seconds, 3.02
    // leaves 0.02. After a very long frame, what is left may pulse again in the next one.
    m_PulseTimer -= m_TimeBetweenPulse;
    Pulse();
}

void TrayController::Pulse() {
    // Recorded requests shut out the general hints, even once all are accomplished. Only a lone
    // request stops other pulses; with several, each would otherwise end the one before.
    if (!m_Requests.empty()) {
        for (const auto& request : m_Requests)
            if (request && !request->IsAccomplished()) PulseItem(request->GetValue(), m_Requests.size() == 1);
    } else if (m_ShouldRandomPulse) {
        PulseRandomItem();
    } else if (m_ShouldPulseTray) {
        PulseTray();
    }
}

void TrayController::PulseRandomItem() {
    if (m_TrayDataController) m_TrayDataController->PulseRandomItem();
}
void TrayController::PulseItem(std::string_view itemId, bool stopOthers) {
    if (m_TrayDataController) m_TrayDataController->PulseItem(itemId, stopOthers);
}
void TrayController::PulseTray() {
    if (m_TrayPulse) m_TrayPulse->StartPulsing(false, false);
}
void TrayController::HighlightItem(std::string_view itemId) {
    if (m_TrayDataController) m_TrayDataController->HighlightItem(itemId);
}

void TrayController::StopPulsingItems(bool forceStop, bool tapInput, const ItemContainer* container) {
    if (m_TrayDataController)
        m_TrayDataController->StopPulsingItems(forceStop, tapInput, container ? container->GetItem() : nullptr);
    // Stops the timer as well; it starts again when a later opening finishes and OnTrayOpened
    // allows it.
    m_ShouldPulse = false;
}

void TrayController::StopGenericPulsing() {
    // This turns off the setting itself, and nothing in these methods turns it on again. Requests
    // go on pulsing, and without them Pulse falls through to the tray's own pulse if that is
    // enabled.
    m_ShouldRandomPulse = false;
    if (m_ShouldPulseTray && m_TrayPulse) m_TrayPulse->StopPulsing(true, false, nullptr);
}

// --- What the player chooses

void TrayController::PlayDropSFX() const {
    if (m_DropSFX) AudioManager::Instance().PlaySFX(m_DropSFX);
}

void TrayController::OnItemTouchTap(ItemContainer& container) {
    // This has to come before StopGenericPulsing, which clears one of the flags tested here. It
    // works without a listener too.
    if (m_Requests.empty() && (m_ShouldRandomPulse || m_ShouldPulseTray)) StopPulsingItems(false, false, nullptr);
    if (m_TrayListener) {
        PlayDropSFX();
        m_ChosenId = container.GetItemId();
        // The id is kept and highlighted before the listener runs, so neither depends on what the
        // listener does with the cell.
        HighlightItem(m_ChosenId);
        // The container is used again right after this call, so a listener must not destroy it on
        // the spot.
        m_TrayListener->OnItemTouchTap(container);
        StopPulsingItems(false, true, &container);
    }
    StopGenericPulsing();
}

void TrayController::OnItemTouchDrag(ItemContainer& container) {
    // The dragged entry is seen whole, also beyond the tray's ends.
    if (m_TrayDataController && container.GetItem() && m_DraggedItem != container.GetItem()) {
        // Remembering the entry means that further drag calls for it do not switch its clipping
        // off again.
        m_DraggedItem = container.GetItem();
        m_TrayDataController->RefreshAssetClipping(*m_DraggedItem, false);
    }
    if (m_TrayListener) {
        m_TrayListener->OnItemTouchDrag(container);
        StopPulsingItems(false, false, &container);
    }
    StopGenericPulsing();
}

void TrayController::OnItemTouchDrop(ItemContainer& container) {
    if (m_TrayListener) {
        PlayDropSFX();
        m_ChosenId = container.GetItemId();
        HighlightItem(m_ChosenId);
        m_TrayListener->OnItemTouchDrop(container);
        // Unlike a tap, a drop is not reported as tap input. Here too the container must outlast
        // the listener's call.
        StopPulsingItems(false, false, &container);
    }
    StopGenericPulsing();
}
