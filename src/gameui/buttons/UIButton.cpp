/*
 * Turns the steps of a press into looks, sounds, events and notifications. OnButtonDown,
 * OnButtonUp, OnButtonFire and OnButtonCancel set a state on buttonCtrl, raise the matching event
 * and then tell the observers. NotifyObservers sends that state and puts it back to idle, so a
 * state lasts for one telling. OnCreated builds buttonCtrl from the described fields and
 * OnDestroyed drops it, which is why the methods that use it elsewhere test the pointer first.
 */
#include "gameui/buttons/UIButton.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "telemetry/TelemetryContext.h"
#include "telemetry/ZuvekTelemetry.h"

void UIButton::Describe(Engine::Class<UIButton>& type) {
    type.Base<BaseTouchable>().Field("sprite", &UIButton::m_Sprite).Field("iconSprite", &UIButton::m_IconSprite);
    type.Field("iconObject", &UIButton::m_IconObject).Field("isEnabled", &UIButton::m_IsEnabled);
    type.Field("uiButtonID", &UIButton::m_UIButtonID);
    type.Field("buttonFireSFX", &UIButton::m_ButtonFireSFX).Field("buttonDownSFX", &UIButton::m_ButtonDownSFX);
    type.Field("isPlaySFXOneShot", &UIButton::m_IsPlaySFXOneShot).Field("muteSFX", &UIButton::m_MuteSFX);
    type.Field("telemetryEnabled", &UIButton::m_TelemetryEnabled);
    type.Field("buttonUpSpriteName", &UIButton::m_ButtonUpSpriteName);
    type.Field("buttonDownSpriteName", &UIButton::m_ButtonDownSpriteName);
    type.Field("buttonDisableSpriteName", &UIButton::m_ButtonDisableSpriteName);
    type.Field("iconEnableSpriteName", &UIButton::m_IconEnableSpriteName);
    type.Field("iconDisableSpriteName", &UIButton::m_IconDisableSpriteName);
    type.Field("iconObjectDownOffset", &UIButton::m_IconObjectDownOffset);
    type.Field("touchPriority", &UIButton::m_TouchPriority).Field("swallowsTouches", &UIButton::m_SwallowsTouches);
    type.Field("useMultiTouches", &UIButton::m_UseMultiTouches);
    type.Field("cancelPreviousTouches", &UIButton::m_CancelPreviousTouches);
    type.Field("cancelThreshold", &UIButton::m_CancelThreshold).Field("actionKey", &UIButton::m_ActionKey);
}

void UIButton::OnCreated() {
    // The controller has to exist before the settings below, which go to its touch handler. A
    // priority or threshold set earlier was kept in its field and takes effect here.
    buttonCtrl = std::make_unique<ButtonComponent>(*this);
    buttonCtrl->RegisterTouchComponent(m_TouchPriority);
    buttonCtrl->GetTouchHandler().SetSwallowsTouches(m_SwallowsTouches);
    buttonCtrl->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    buttonCtrl->GetTouchHandler().SetCancelPreviousTouches(m_CancelPreviousTouches);
    buttonCtrl->SetCancelThreshold(m_CancelThreshold);
}

void UIButton::OnStarted() {
    // Taken once, while the icon is at rest, because MoveIcon counts its offsets from this place.
    if (m_IconObject) m_IconObjectInitialPosition = m_IconObject->GetTransform().GetLocalPosition();
    RefreshVisualStartState();
}

void UIButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    buttonCtrl.reset();
}

// --- Looks

void UIButton::SwitchSprite(std::string_view name) {
    // An empty name means that the button has no sprite for this look, so the present one stays.
    if (m_Sprite && !name.empty()) m_Sprite->SwitchSprite(name);
}

void UIButton::SwitchIconSprite(std::string_view name) {
    if (m_IconSprite && !name.empty()) m_IconSprite->SwitchSprite(name);
}

void UIButton::SetButtonEnabled(bool isEnabled) {
    m_IsEnabled = isEnabled;
    SwitchSprite(isEnabled ? m_ButtonUpSpriteName : m_ButtonDisableSpriteName);
    SwitchIconSprite(isEnabled ? m_IconEnableSpriteName : m_IconDisableSpriteName);
}

void UIButton::RefreshVisualStartState() {
    // A sprite set in the data wins; otherwise one is looked for in the children, inactive ones
    // left out.
    if (!m_Sprite) m_Sprite = GetComponentInChildren<ZuvekSprite>(Engine::Inactive::LeftOut);
    SetButtonEnabled(m_IsEnabled);
}

void UIButton::MoveIcon(Engine::Vector3 offset) {
    // The offset is added to the rest place, not to the present one, so repeated calls do not
    // drift: rest y 10 with offset -4 gives 6 each time, and an empty offset brings back 10.
    if (m_IconObject) m_IconObject->GetTransform().SetLocalPosition(m_IconObjectInitialPosition + offset);
}

// --- Touches

void UIButton::SetTouchPriority(TouchHandler::Priority priority) {
    m_TouchPriority = priority;
    if (buttonCtrl) buttonCtrl->GetTouchHandler().SetPriority(priority);
}

void UIButton::SetCancelThreshold(float pixels) {
    m_CancelThreshold = pixels;
    if (buttonCtrl) buttonCtrl->SetCancelThreshold(pixels);
}

void UIButton::SetSwallowsTouches(bool swallowsTouches) {
    if (!buttonCtrl) return;
    m_SwallowsTouches = swallowsTouches;
    buttonCtrl->GetTouchHandler().SetSwallowsTouches(swallowsTouches);
}

void UIButton::CancelButton() {
    if (!buttonCtrl) return;
    // The claims go first, so the finger has already lost the button when listeners hear of the
    // cancel.
    buttonCtrl->GetTouchHandler().ClearClaimedTouches();
    OnButtonCancel();
}

void UIButton::SetState(ButtonState state) {
    if (buttonCtrl) buttonCtrl->SetState(state);
}

void UIButton::PlaySound(const std::shared_ptr<Engine::AudioClip>& clip) const {
    if (clip && !m_MuteSFX) AudioManager::Instance().PlayUISFX(clip, m_IsPlaySFXOneShot);
}

bool UIButton::OnButtonDown() {
    // A refused press returns before anything has changed: no state, sound, event or notification.
    if (!IsActive() || !m_IsEnabled) return false;
    SetState(ButtonState::ButtonDown);
    m_State = BaseTouchableState::isActive;
    SwitchSprite(m_ButtonDownSpriteName);
    PlaySound(m_ButtonDownSFX);
    // Event listeners come before observers, and both find ButtonDown as the state.
    // NotifyObservers then makes it idle.
    ButtonDownResponse.Raise();
    NotifyObservers({});
    MoveIcon(m_IconObjectDownOffset);
    return true;
}

// Leaves m_State alone, unlike fire and cancel, which set it to isDeactive.
void UIButton::OnButtonUp() {
    SetState(ButtonState::ButtonUp);
    SwitchSprite(m_ButtonUpSpriteName);
    ButtonUpResponse.Raise();
    MoveIcon({});
    NotifyObservers({});
}

// Does not test m_IsEnabled, so code that fires the button by itself has to ask first, as
// UIButtonKeys does.
void UIButton::OnButtonFire() {
    SwitchSprite(m_ButtonUpSpriteName);
    if (m_TelemetryEnabled) {
        const auto context = ZuvekTelemetry::GetCurrentContext();
        // An object "Play" in a context "Shop" logs "Shop.Play_Tapped"; without a context it logs
        // "Play_Tapped".
        ZuvekTelemetry::LogEvent((context ? context->ContextName() + "." : "") + GetObject().GetName() + "_Tapped");
    }
    if (buttonCtrl) {
        SetState(ButtonState::ButtonFire);
        m_State = BaseTouchableState::isDeactive;
        ButtonFiredResponse.Raise();
        SetState(ButtonState::ButtonFire); // a listener that opens a popup cancels the touch
        // The nested cancel would have left the state idle through its own NotifyObservers, and
        // observers would then miss the fire.
        NotifyObservers({});
    }
    PlaySound(m_ButtonFireSFX);
    MoveIcon({});
}

void UIButton::OnButtonCancel() {
    SetState(ButtonState::ButtonCancel);
    m_State = BaseTouchableState::isDeactive;
    // A button disabled in the middle of a press keeps its disabled sprite.
    if (m_IsEnabled) SwitchSprite(m_ButtonUpSpriteName);
    ButtonCancelResponse.Raise();
    MoveIcon({});
    NotifyObservers({});
}

// --- Observers

void UIButton::NotifyObservers(const Engine::Value& args) {
    // A state passed in is not sent on as it is: it counts like an empty value, and observers get
    // the controller's state instead.
    if (!args.IsNone() && !args.Is<ButtonState>()) return BaseTouchable::NotifyObservers(args);
    if (!buttonCtrl) return;
    BaseTouchable::NotifyObservers(buttonCtrl->GetState());
    // Reset only after the observers have run, since they may ask GetState during the call.
    SetState(ButtonState::ButtonIdle);
}

bool UIButton::Tells(ButtonState state, const ISubject& subject, const Engine::Value& args) const {
    // An empty value falls back to idle, which none of the four questions below asks for.
    return &subject == this && args.Or(ButtonState::ButtonIdle) == state;
}
bool UIButton::IsFired(const ISubject& subject, const Engine::Value& args) const {
    return Tells(ButtonState::ButtonFire, subject, args);
}
bool UIButton::IsDown(const ISubject& subject, const Engine::Value& args) const {
    return Tells(ButtonState::ButtonDown, subject, args);
}
bool UIButton::IsUp(const ISubject& subject, const Engine::Value& args) const {
    return Tells(ButtonState::ButtonUp, subject, args);
}
bool UIButton::IsCanceled(const ISubject& subject, const Engine::Value& args) const {
    return Tells(ButtonState::ButtonCancel, subject, args);
}
