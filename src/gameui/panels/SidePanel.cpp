/*
 * Slides a panel between an opened, a closed and a hidden place. Open, Close and Hide go through
 * TogglePanel, which sets a passing state, blocks touches and starts the animation; OnArrived then
 * turns that state into the final one and tells the observers. m_State is thus the only record of
 * which move is under way.
 */
#include "gameui/panels/SidePanel.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"

void SidePanel::Describe(Engine::Class<SidePanel>& type) {
    type.Base<SubjectObserver>().Field("openButton", &SidePanel::m_OpenButton);
    type.Field("touchBlocker", &SidePanel::m_TouchBlocker).Field("closedPosition", &SidePanel::m_ClosedPosition);
    type.Field("openedPosition", &SidePanel::m_OpenedPosition).Field("hiddenPosition", &SidePanel::m_HiddenPosition);
    type.Field("transitionDuration", &SidePanel::m_TransitionDuration);
}

void SidePanel::OnCreated() {
    ShowTouchBlocker(false);
}

void SidePanel::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    // The animation holds a callback into this panel, so it must not outlive it.
    if (m_Animation) m_Animation->StopAnimation(false);
}

void SidePanel::ShowTouchBlocker(bool isShown) {
    if (m_TouchBlocker) m_TouchBlocker->GetObject().SetActive(isShown);
}

void SidePanel::EnableButtons(bool isEnabled) {
    // The blocker goes the other way round: its collider is on while those of the buttons are off.
    for (const auto& subject : m_SubjectsList)
        if (auto* collider = subject ? subject->GetComponent<Engine::Collider>() : nullptr)
            collider->SetEnabled(subject.Get() == m_TouchBlocker.Get() ? !isEnabled : isEnabled);
}

void SidePanel::OnNotify(ISubject& subject, const Engine::Value& args) {
    for (const auto& button : {m_OpenButton, m_TouchBlocker})
        if (button && button->IsFired(subject, args)) return Toggle();
}

void SidePanel::Open() {
    if (m_State == eState::OPENED) return;
    // Pretends to be at rest, since TogglePanel refuses while the panel moves. An Open during a
    // closing slide thus gets through, stops that slide and starts from where the panel is. Close
    // and Hide do the same.
    m_State = eState::CLOSED;
    TogglePanel(eState::OPENED);
}

void SidePanel::Close() {
    if (m_State == eState::CLOSED) return;
    m_State = eState::OPENED;
    TogglePanel(eState::CLOSED);
}

void SidePanel::Hide() {
    if (m_State == eState::HIDDEN) return;
    m_State = eState::CLOSED;
    TogglePanel(eState::HIDDEN);
}

void SidePanel::TogglePanel(eState target) {
    // Turns away a caller that has not set a resting state first, so a move under way is not
    // disturbed by it.
    if (m_State == eState::OPENING || m_State == eState::CLOSING || m_State == eState::HIDDING) return;
    if (m_Animation) m_Animation->StopAnimation(false);
    Engine::Vector2 destination = m_ClosedPosition;
    if (target == eState::OPENED) {
        m_State = eState::OPENING;
        OnPreOpen();
        destination = m_OpenedPosition;
    } else if (target == eState::HIDDEN) {
        m_State = eState::HIDDING;
        OnPreHide();
        // Only x and y are used, as the panel keeps its own depth in every move.
        destination = m_HiddenPosition.XY();
    } else {
        m_State = eState::CLOSING;
    }
    const Engine::Transform& transform = GetTransform();
    m_Animation = &InterpolationAnimation::InterpolateObject(
        GetObject(), {destination, transform.GetLocalPosition().z}, transform.GetLocalAngles(),
        transform.GetLocalScale(), m_TransitionDuration, InterpolationAnimation::EaseInOutType::Quad,
        {this, &SidePanel::OnArrived});
    ShowTouchBlocker(true);
    EnableButtons(false);
    m_Animation->StartAnimation();
}

void SidePanel::OnArrived(Engine::SceneObject&) {
    if (m_State == eState::OPENING) {
        // The state is settled before the observers are told, so one that asks for another move at
        // once is not taken for a call in mid-slide.
        m_State = eState::OPENED;
        NotifyObservers(eState::OPENED);
        EnableButtons(true);
    } else if (m_State == eState::CLOSING) {
        ShowTouchBlocker(false);
        EnableButtons(true);
        m_State = eState::CLOSED;
        NotifyObservers(eState::CLOSED);
        OnPostClose();
    } else if (m_State == eState::HIDDING) {
        // The buttons are not enabled here, so they stay off until the panel has arrived opened or
        // closed.
        ShowTouchBlocker(false);
        m_State = eState::HIDDEN;
        NotifyObservers(eState::HIDDEN);
    }
}
