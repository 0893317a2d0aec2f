/*
 * Keeps an on/off flag and shows it by an animation or a sprite, plus an icon if there is one.
 * Press, release, cancel and fire first change the look, then go through Tell, which hands the
 * state to buttonCtrl and to the observers. Initialize builds buttonCtrl on the first SetButtonOn,
 * at the latest when the component starts.
 */
#include "gameui/buttons/UIToggleButton.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

void UIToggleButton::Describe(Engine::Class<UIToggleButton>& type) {
    using Self = UIToggleButton;
    type.Base<BaseTouchable>().Field("uiButtonID", &Self::m_UIButtonID).Field("buttonOn", &Self::m_ButtonOn);
    type.Field("buttonFireSFX", &Self::m_ButtonFireSFX).Field("buttonIsDownSFX", &Self::m_ButtonIsDownSFX);
    type.Field("buttonOnAnimationId", &Self::m_ButtonOnAnimationId);
    type.Field("buttonOffAnimationId", &Self::m_ButtonOffAnimationId);
    type.Field("buttonOnSpriteName", &Self::m_ButtonOnSpriteName);
    type.Field("buttonOffSpriteName", &Self::m_ButtonOffSpriteName);
    type.Field("touchPriority", &Self::m_TouchPriority).Field("swallowsTouches", &Self::m_SwallowsTouches);
    type.Field("useMultiTouches", &Self::m_UseMultiTouches).Field("iconSprite", &Self::m_IconSprite);
    type.Field("buttonOnIconSpriteName", &Self::m_ButtonOnIconSpriteName);
    type.Field("buttonOffIconSpriteName", &Self::m_ButtonOffIconSpriteName);
    type.Field("useButtonPressState", &Self::m_UseButtonPressState);
    type.Field("switchIconOnButtonPress", &Self::m_SwitchIconOnButtonPress).Field("sprite", &Self::m_Sprite);
}

void UIToggleButton::Initialize() {
    // The flag is raised before the work, so each later call returns here and the touch component
    // is registered once.
    if (std::exchange(m_Initialized, true)) return;
    buttonCtrl = std::make_unique<ButtonComponent>(*this);
    buttonCtrl->RegisterTouchComponent(m_TouchPriority);
    buttonCtrl->GetTouchHandler().SetSwallowsTouches(m_SwallowsTouches);
    buttonCtrl->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    m_AnimatedSprite = GetComponent<ZuvekAnimatedSprite>();
    if (!m_Sprite) m_Sprite = GetComponent<ZuvekSprite>();
}

void UIToggleButton::OnStarted() {
    // If SetButtonOn was called before the start, its state is already shown and must not be
    // applied again.
    if (!m_Initialized) SetButtonOn(m_ButtonOn);
}

void UIToggleButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    // From here on Tell and CancelButton do nothing. m_Initialized stays true, so a late
    // SetButtonOn builds no new controller.
    buttonCtrl.reset();
}

// --- Looks

void UIToggleButton::SetButtonOn(bool isOn) {
    Initialize();
    m_ButtonOn = isOn;
    ShowLook(isOn);
    ShowIcon(isOn);
}

void UIToggleButton::ShowLook(bool isOn) {
    const std::string& name = isOn ? m_ButtonOnSpriteName : m_ButtonOffSpriteName;
    // An animated sprite takes precedence, and the sprite names then go unused.
    if (m_AnimatedSprite)
        m_AnimatedSprite->Play(isOn ? m_ButtonOnAnimationId : m_ButtonOffAnimationId, false);
    else if (m_Sprite && !name.empty())
        m_Sprite->SwitchSprite(name);
}

void UIToggleButton::ShowIcon(bool isOn) {
    const std::string& name = isOn ? m_ButtonOnIconSpriteName : m_ButtonOffIconSpriteName;
    if (m_IconSprite && !name.empty()) m_IconSprite->SwitchSprite(name);
}

// A button that is off looks as if it were on while it is pressed.
void UIToggleButton::ShowPress(bool isPressed) {
    // A button that is on keeps its look, so past this line the released look is the off one.
    if (!m_UseButtonPressState || m_ButtonOn) return;
    ShowLook(isPressed);
    if (m_SwitchIconOnButtonPress) ShowIcon(isPressed);
}

// --- Presses

void UIToggleButton::Tell(ButtonState state) {
    if (!buttonCtrl) return;
    buttonCtrl->SetState(state);
    // Down sets the lock, cancel and fire lift it, and up leaves it as it was.
    if (state != ButtonState::ButtonUp) SetTouchLocked(state == ButtonState::ButtonDown);
    NotifyObservers(state);
    // An observer may have caused OnDestroyed, which resets buttonCtrl, so it is tested again.
    if (buttonCtrl) buttonCtrl->SetState(ButtonState::ButtonIdle);
}

bool UIToggleButton::OnButtonDown() {
    if (!IsActive()) return false;
    ShowPress(true);
    Tell(ButtonState::ButtonDown);
    return true;
}

void UIToggleButton::OnButtonUp() {
    ShowPress(false);
    Tell(ButtonState::ButtonUp);
}

void UIToggleButton::OnButtonCancel() {
    ShowPress(false);
    Tell(ButtonState::ButtonCancel);
}

void UIToggleButton::OnButtonFire() {
    // The sound is chosen before the flip: a button that is still on is about to go off and takes
    // m_ButtonIsDownSFX.
    if (const auto& clip = m_ButtonOn ? m_ButtonIsDownSFX : m_ButtonFireSFX)
        AudioManager::Instance().PlayUISFX(clip, true);
    SetButtonOn(!m_ButtonOn);
    // Told after the flip, so observers that ask IsButtonOn get the new state.
    Tell(ButtonState::ButtonFire);
}

void UIToggleButton::CancelButton() {
    if (!buttonCtrl) return;
    buttonCtrl->GetTouchHandler().ClearClaimedTouches();
    OnButtonCancel();
}
