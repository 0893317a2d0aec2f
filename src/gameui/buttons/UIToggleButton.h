/*
 * Declares a two-state button in which one flag, m_ButtonOn, decides the look, the icon and the
 * sound. The IButton callbacks bring presses in, Tell passes them on to the observers, and
 * buttonCtrl exists from Initialize until OnDestroyed.
 */
#pragma once
// A button that is on or off, and changes with each tap. In a group, one is on at a time.

#include "input/touch/BaseTouchable.h"
#include "input/touch/ButtonComponent.h"

#include <memory>

class ZuvekAnimatedSprite;
class ZuvekSprite;
namespace Engine {
class AudioClip;
}

class UIToggleButton : public BaseTouchable, public IButton {
public:
    static void Describe(Engine::Class<UIToggleButton>& type);
    using ButtonState = ButtonComponent::ButtonState;

    int GetUIButtonID() const { return m_UIButtonID; }
    bool IsButtonOn() const { return m_ButtonOn; }
    // Changes state and look without a sound or a message to observers; OnButtonFire adds those.
    virtual void SetButtonOn(bool isOn);
    virtual void CancelButton();

    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void Initialize();
    void ShowLook(bool isOn);
    void ShowIcon(bool isOn);
    void ShowPress(bool isPressed);
    void Tell(ButtonState state);

    int m_UIButtonID = 0;
    std::shared_ptr<Engine::AudioClip> m_ButtonFireSFX;   // turned on
    std::shared_ptr<Engine::AudioClip> m_ButtonIsDownSFX; // turned off
    // Used in place of the sprite names when the object has a ZuvekAnimatedSprite.
    int m_ButtonOnAnimationId = 0, m_ButtonOffAnimationId = 1;
    // An empty name leaves the sprite as it is.
    std::string m_ButtonOnSpriteName, m_ButtonOffSpriteName;
    // Read once, by Initialize, like the two flags below; later changes do not reach the touch
    // handler.
    TouchHandler::Priority m_TouchPriority = TouchHandler::DEFAULT_PRIORITY;
    bool m_SwallowsTouches = true;
    bool m_UseMultiTouches = true;
    bool m_ButtonOn = true;
    Engine::Ref<ZuvekSprite> m_IconSprite;
    std::string m_ButtonOnIconSpriteName, m_ButtonOffIconSpriteName;
    bool m_UseButtonPressState = true; // shows its other look while it is pressed
    bool m_SwitchIconOnButtonPress = false;
    std::unique_ptr<ButtonComponent> buttonCtrl;
    Engine::Ref<ZuvekAnimatedSprite> m_AnimatedSprite;
    Engine::Ref<ZuvekSprite> m_Sprite;
    bool m_Initialized = false;
};
