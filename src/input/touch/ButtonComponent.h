#pragma once
// Makes presses out of fingers: down, up when a finger slides off, down when it slides back, fire when it lifts there.
// The thumb that holds the tablet presses nothing when it lifts, and leaves the button to other fingers.

#include "input/touch/BaseTouchComponent.h"

class IButton {
public:
    virtual ~IButton() = default;
    // Told on every move over the button, too. True claims a new finger.
    virtual bool OnButtonDown() = 0;
    virtual void OnButtonUp() = 0;
    virtual void OnButtonFire() = 0;
    virtual void OnButtonCancel() = 0;
};

class ButtonComponent final : public BaseTouchComponent {
public:
    // Kept by the owner, and what it tells its observers.
    enum class ButtonState { ButtonIdle = 0, ButtonDown = 1, ButtonUp = 2, ButtonCancel = 3, ButtonFire = 4 };

    template <class Owner>
    explicit ButtonComponent(Owner& owner) : BaseTouchComponent(owner), m_ButtonObj(owner) {
        GetTouchHandler().SetSwallowsTouches(true);
    }

    ButtonState GetState() const { return m_ButtonState; }
    void SetState(ButtonState state) { m_ButtonState = state; }
    // A finger that travels this many pixels cancels the press; 0 lets it.
    void SetCancelThreshold(float pixels) { m_CancelThreshold = pixels; }

    bool FingerBegin(const TouchEvent& evt) override;
    void FingerMove(const TouchEvent& evt) override;
    void FingerEnd(const TouchEvent& evt) override;
    void FingerCancel(const TouchEvent& evt) override;

private:
    bool IsOver(int fingerId) const;

    IButton& m_ButtonObj;
    ButtonState m_ButtonState = ButtonState::ButtonIdle;
    float m_CancelThreshold = 0.0f;
    Engine::Vector2 m_FingerBeginPosition;
};
