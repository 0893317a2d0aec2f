/*
 * Turns the touches on one cell of a tray into start, move, end and tap, and passes on the events
 * of buttons inside the object it shows. The controller calls SetUp first, which makes it the
 * cell's observer; OnStarted then builds the touch handler from those settings. Touch state and
 * sub-state are shared by all steps: a touch sets them, its end announces them, and they are reset
 * right after. Whether the tray is moving decides at each step what is still accepted, for touches
 * and buttons alike.
 */
#include "input/scrolling/ItemContainer.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/BaseItemController.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchManager.h"

#include <algorithm>

using ButtonState = UIButton::ButtonState;

namespace {
// How far the cell itself may travel from where the touch began before the finger counts as left
// behind.
constexpr float MOVED_BY_TRAY = 10.0f; // units
// After this long, a finger that still rests on the cell gives way to a new one.
constexpr double RESTING_TIME = 1.0;   // seconds
} // namespace

Engine::BoxCollider& ItemContainer::GetCollider() const {
    // Fetched on demand, because the controller sizes the collider as soon as it has made the
    // cell, without waiting for OnStarted.
    if (!m_Collider) m_Collider = &GetObject().GetOrAddComponent<Engine::BoxCollider>();
    return *m_Collider;
}

void ItemContainer::SetUp(BaseItemController& controller, const Settings& settings) {
    // Priority and multiple touch are read once, in OnStarted, so they must be set before it; a
    // later call doesn't change them on a running handler. The threshold and the bounds rule are
    // read at each touch.
    m_Settings = settings;
    // Leaves the old controller first, so that a second call doesn't register the same one twice.
    if (m_ScrollController) UnregisterObserver(*m_ScrollController);
    m_ScrollController = &controller;
    RegisterObserver(controller);
}

void ItemContainer::OnStarted() {
    SubjectObserver::OnStarted();
    if (!m_AssignedCamera) m_AssignedCamera = GameCameras::GetInterface();
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(m_Settings.touchPriority);
    // An entry may have been set before the handler existed, so its choice about buttons is
    // applied here. A cell that detects buttons must not keep the touch from them.
    m_TouchableComponent->GetTouchHandler().SetSwallowsTouches(!m_DetectButtons);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_Settings.handleMultipleTouch);
}

void ItemContainer::OnDestroyed() {
    // The buttons belong to the entry's object and can outlive the cell, so they must stop
    // notifying it.
    for (const auto& subject : m_SubjectsList)
        if (subject) subject->UnregisterObserver(*this);
    SubjectObserver::OnDestroyed();
    m_TouchableComponent.reset();
    m_ScrollController = nullptr;
    m_ScrollDataItem = nullptr;
    m_Item = nullptr;
}

// --- What it shows

void ItemContainer::SetScrollDataItem(ScrollDataItem* dataItem, bool detectButtons) {
    m_ScrollDataItem = dataItem;
    m_Item = dataItem ? dataItem->GetToBeDisplayed() : nullptr;
    // Without an entry, the id, the sounds and the button setting of the last one remain; only the
    // entry and the object are emptied.
    if (dataItem) {
        m_ItemId.reserve(32); // the next ones find room while the tray scrolls
        m_ItemId = dataItem->GetItemId();
        m_SFXTouchBegin = dataItem->GetSFXTouchBegin();
        m_SFXTouchEnded = dataItem->GetSFXTouchEnded();
        m_SFXTap = dataItem->GetSFXTap();
        m_DetectButtons = detectButtons;
        if (m_TouchableComponent) m_TouchableComponent->GetTouchHandler().SetSwallowsTouches(!detectButtons);
    }
    WatchButtons();
}

void ItemContainer::WatchButtons() {
    for (const auto& subject : m_SubjectsList)
        if (subject) subject->UnregisterObserver(*this);
    m_SubjectsList.clear();
    if (!m_Item) return;
    m_Buttons.clear();
    // Hidden buttons are included, since the object may be switched off now and shown later
    // without another call to this method.
    m_Item->CollectInChildren(m_Buttons, Engine::Inactive::Included);
    for (UIButton* button : m_Buttons) {
        button->RegisterObserver(*this);
        m_SubjectsList.emplace_back(button);
    }
}

void ItemContainer::AssignItemAsScrollDataItemChild() {
    if (m_ScrollDataItem && m_Item) m_Item->SetParent(&m_ScrollDataItem->GetObject(), Engine::Keep::Local);
}

// --- Touches

bool ItemContainer::CanTouchStart() const {
    // A cell that is being dragged takes no second start.
    return m_TouchState != TouchStates::TouchMove && CanTouchMove();
}
bool ItemContainer::CanTouchMove() const {
    if (m_IsAnimating) return false;
    return !m_ScrollController || !m_ScrollController->IsItemControllerMoved() ||
           m_ScrollController->AllowInputOnControllerMove();
}
bool ItemContainer::CanTouchEnd() const {
    // Stricter than start and move: AllowInputOnControllerMove doesn't help here, so no tap counts
    // while the tray moves.
    return !m_IsAnimating && (!m_ScrollController || !m_ScrollController->IsItemControllerMoved());
}

Engine::Vector3 ItemContainer::ToWorld(const TouchEvent& evt, float depth) const {
    return m_AssignedCamera ? m_AssignedCamera->ScreenToWorld({evt.position, depth}) : m_CurrentTouchedPosition;
}

void ItemContainer::PlaySFX(const std::shared_ptr<Engine::AudioClip>& clip) const {
    if (clip) AudioManager::Instance().PlaySFX(clip);
}

bool ItemContainer::HasLeftFinger() const {
    // Measures the way of the cell, not of the finger. Exactly 10 units still counts as in place.
    return (GetTransform().GetPosition() - m_PlaceAtTouchBegin).Length() > MOVED_BY_TRAY;
}

bool ItemContainer::OnTouchBegan(const TouchEvent& evt) {
    if (!CanTouchStart()) return false;
    if (m_TouchState == TouchStates::TouchStart) {
        // A cell already held refuses a new finger at first. If the touch began at 5.0 s, one at
        // 5.6 s is refused unless the cell has moved away, and one at 6.0 s is accepted.
        const bool isResting = Engine::Time::Game() - m_TouchBeginTime >= RESTING_TIME;
        if (!isResting && !HasLeftFinger()) return false;
        // The thumb that holds the tablet gives way, wherever the tray has taken the entry meanwhile.
        const Engine::Ref<ItemContainer> self = this;
        m_TouchableComponent->GetTouchHandler().CancelAllTouches();
        // Cancelling can notify observers, and they may destroy this cell or set the tray moving,
        // so both are asked again before any member is used.
        if (!self || !CanTouchStart()) return false;
    }
    if (!m_Settings.handleTouchesOutOfBounds && m_ScrollController && !m_ScrollController->IsInBand(ToWorld(evt)))
        return false;
    const Engine::Vector3 place = m_PlaceAtTouchBegin = GetTransform().GetPosition();
    m_TouchState = TouchStates::TouchStart;
    m_TouchSubState = TouchSubStates::TouchFail;
    m_LastTouchedPosition = m_CurrentTouchedPosition = ToWorld(evt);
    if (m_AssignedCamera) m_ScreenPoint = m_AssignedCamera->WorldToScreen(place);
    // The finger is projected at the cell's own depth, so the offset is a true distance in the
    // world: a cell at x = 200 touched at 180 gives 20.
    m_OffSet = place - ToWorld(evt, m_ScreenPoint.z);
    m_TouchBeginPosition = evt.position;
    m_TouchBeginTime = Engine::Time::Game();
    // Comes last, because observers read the fields set above.
    Notify();
    return true;
}

void ItemContainer::OnTouchMoved(const TouchEvent& evt) {
    float moved = 0.0f;
    if (m_Settings.moveThreshold > 0.0f) {
        // The way is counted from where the touch began, as the mean of two shares of the screen:
        // 40 of 1000 across and 10 of 500 down give (0.04 + 0.02) / 2 = 0.03. With a threshold of
        // 0, moved stays 0 and the cell remains in TouchStart.
        const Engine::Vector2 way = m_TouchBeginPosition - evt.position;
        moved = (std::abs(way.x) / float(Engine::Screen::GetWidth()) +
                 std::abs(way.y) / float(Engine::Screen::GetHeight())) *
                0.5f;
    }
    if (!CanTouchMove() || moved <= m_Settings.moveThreshold) return;
    m_TouchState = TouchStates::TouchMove;
    m_CurrentTouchedPosition = ToWorld(evt);
}

void ItemContainer::OnTouchEnded(const TouchEvent& evt) {
    m_CurrentTouchedPosition = ToWorld(evt);
    // The tap is checked before EndTouch, since it needs the state to be TouchStart still.
    if (CanTouchEnd()) CheckEndTapAction(evt);
    EndTouch(evt);
}

void ItemContainer::EndTouch(const TouchEvent& evt) {
    m_TouchState = TouchStates::TouchEnd;
    // A cancelled touch must not pass as a tap.
    if (evt.phase == Engine::TouchPhase::Canceled) m_TouchSubState = TouchSubStates::TouchFail;
    // Observers must see TouchEnd and the tap, so the reset waits until they have been told.
    Notify();
    ResetTouchStates();
}

void ItemContainer::ResetTouchStates() {
    m_TouchState = TouchStates::TouchFail;
    m_TouchSubState = TouchSubStates::TouchFail;
}

void ItemContainer::CheckEndTapAction(const TouchEvent& evt) {
    if (TouchManager::IsInstanceNull() || !m_TouchableComponent || m_TouchState != TouchStates::TouchStart ||
        m_TouchSubState != TouchSubStates::TouchFail)
        return;
    // The tray went on under the finger, even if it has come to rest since.
    if (HasLeftFinger()) return;
    bool isHit = false;
    // The lifted finger must still hit this cell. Other claimed fingers prevent the tap only if
    // they hit it too; those that have slid off are passed over.
    for (const TouchEvent& claim : m_TouchableComponent->GetTouchHandler().GetClaimedTouches()) {
        const auto* hits = TouchManager::Instance().GetRaycastHitsList(claim.fingerId);
        if (!hits || !std::ranges::any_of(*hits, [&](const sTouchHit& hit) { return hit.IsOn(&GetObject()); }))
            continue;
        if (claim.fingerId != evt.fingerId) return; // another finger still holds it
        isHit = true;
    }
    if (!isHit) return;
    PlaySFX(m_SFXTap);
    m_TouchSubState = TouchSubStates::TouchTap;
}

// --- Buttons inside what it shows

void ItemContainer::OnNotify(ISubject& subject, const Engine::Value& args) {
    auto* button = dynamic_cast<UIButton*>(&subject);
    const ButtonState* state = args.Get<ButtonState>();
    if (!m_DetectButtons || !button || !state || *state == ButtonState::ButtonIdle) return;
    // Each button state is held to the cell's matching rule. In a moving tray that allows input,
    // down and up pass but fire is refused, and the button is cancelled instead of reported.
    const bool isAllowed = *state == ButtonState::ButtonDown   ? CanTouchStart()
                           : *state == ButtonState::ButtonUp   ? CanTouchMove()
                           : *state == ButtonState::ButtonFire ? CanTouchEnd()
                                                               : true;
    if (isAllowed)
        NotifyObservers(button);
    else
        button->CancelButton();
}
