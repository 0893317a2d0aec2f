#pragma once
// A panel at the side with an open button: it slides between closed, opened and hidden, and covers what lies behind it
// while it isn't closed. Its subjects are its buttons, which rest while it moves. Observers hear where it arrives.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class InterpolationAnimation;
class UIButton;

class SidePanel : public SubjectObserver {
public:
    static void Describe(Engine::Class<SidePanel>& type);

    enum class eState { OPENING = 0, OPENED = 1, CLOSING = 2, CLOSED = 3, HIDDING = 4, HIDDEN = 5 };
    eState GetState() const { return m_State; }
    float GetTransitionDuration() const { return m_TransitionDuration; }
    void SetTransitionDuration(float seconds) { m_TransitionDuration = seconds; }

    // These also turn round a panel that is on its way.
    virtual void Open();
    virtual void Close();
    void Hide();
    // As its button does: ignored while it moves.
    void Toggle() { TogglePanel(m_State == eState::CLOSED ? eState::OPENED : eState::CLOSED); }
    // The touch blocker gets the opposite.
    void EnableButtons(bool isEnabled);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    virtual void OnPreOpen() {}
    virtual void OnPostClose() {}
    virtual void OnPreHide() {}

private:
    void TogglePanel(eState target);
    void OnArrived(Engine::SceneObject& object);
    void ShowTouchBlocker(bool isShown);

    Engine::Ref<UIButton> m_OpenButton, m_TouchBlocker;
    Engine::Vector2 m_ClosedPosition, m_OpenedPosition;
    Engine::Vector3 m_HiddenPosition;
    float m_TransitionDuration = 0.4f;
    eState m_State = eState::CLOSED;
    Engine::Ref<InterpolationAnimation> m_Animation;
};
