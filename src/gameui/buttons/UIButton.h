#pragma once
// The game's button: sprites for its looks, sounds, and a voice for whoever waits for it. It is a thing of the scene;
// screens either observe it or add to its four events.

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "input/touch/BaseTouchable.h"
#include "input/touch/ButtonComponent.h"

#include <memory>

class ZuvekSprite;
namespace Engine {
class AudioClip;
}

class UIButton : public BaseTouchable, public IButton {
public:
    static void Describe(Engine::Class<UIButton>& type);
    using ButtonState = ButtonComponent::ButtonState;

    Engine::Event<> ButtonDownResponse, ButtonUpResponse, ButtonFiredResponse, ButtonCancelResponse;

    // By it screens tell their buttons apart.
    int GetUIButtonID() const { return m_UIButtonID; }
    void SetUIButtonID(int id) { m_UIButtonID = id; }
    // The flow action of a button that leads somewhere.
    const std::string& GetActionKey() const { return m_ActionKey; }
    void SetActionKey(std::string_view key) { m_ActionKey = key; }
    // Idle except while somebody is told of a change.
    ButtonState GetState() const { return buttonCtrl ? buttonCtrl->GetState() : ButtonState::ButtonIdle; }

    bool IsButtonEnabled() const { return m_IsEnabled; }
    virtual void SetButtonEnabled(bool isEnabled);
    // The same without a change of its looks. A press that has begun is still told to its end.
    void SetAcceptsPresses(bool accepts) { m_IsEnabled = accepts; }
    virtual void SwitchSprite(std::string_view name);
    virtual void SwitchIconSprite(std::string_view name);
    virtual void RefreshVisualStartState();

    TouchHandler::Priority GetTouchPriority() const { return m_TouchPriority; }
    void SetTouchPriority(TouchHandler::Priority priority);
    TouchHandler* GetTouchHandler() const { return buttonCtrl ? &buttonCtrl->GetTouchHandler() : nullptr; }
    float GetCancelThreshold() const { return m_CancelThreshold; }
    void SetCancelThreshold(float pixels);
    void SetSwallowsTouches(bool swallowsTouches);

    // Ends a press without firing. The finger reaches the button no more.
    void CancelButton();

    // Told while a finger goes on the button, off it, and lifts; other code may call them, too.
    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

    // Observers get the present state, each change once; or what is given, if it is no state.
    void NotifyObservers(const Engine::Value& args) override;
    // Whether a notification says so of this very button.
    bool IsFired(const ISubject& subject, const Engine::Value& args) const;
    bool IsDown(const ISubject& subject, const Engine::Value& args) const;
    bool IsUp(const ISubject& subject, const Engine::Value& args) const;
    bool IsCanceled(const ISubject& subject, const Engine::Value& args) const;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

    const std::string& GetUpSpriteName() const { return m_ButtonUpSpriteName; }
    const std::string& GetDownSpriteName() const { return m_ButtonDownSpriteName; }

private:
    bool Tells(ButtonState state, const ISubject& subject, const Engine::Value& args) const;
    void SetState(ButtonState state);
    void PlaySound(const std::shared_ptr<Engine::AudioClip>& clip) const;
    void MoveIcon(Engine::Vector3 offset);

    std::unique_ptr<ButtonComponent> buttonCtrl;
    Engine::Ref<ZuvekSprite> m_Sprite, m_IconSprite;
    Engine::Ref<Engine::SceneObject> m_IconObject;
    bool m_IsEnabled = true;
    int m_UIButtonID = 0;
    std::shared_ptr<Engine::AudioClip> m_ButtonFireSFX, m_ButtonDownSFX;
    bool m_IsPlaySFXOneShot = true;
    bool m_TelemetryEnabled = false;
    bool m_MuteSFX = false;
    std::string m_ButtonUpSpriteName, m_ButtonDownSpriteName, m_ButtonDisableSpriteName;
    std::string m_IconEnableSpriteName, m_IconDisableSpriteName;
    Engine::Vector3 m_IconObjectDownOffset, m_IconObjectInitialPosition;
    TouchHandler::Priority m_TouchPriority = TouchHandler::DEFAULT_PRIORITY;
    bool m_SwallowsTouches = true;
    bool m_UseMultiTouches = true;
    bool m_CancelPreviousTouches = false;
    float m_CancelThreshold = 0.0f;
    std::string m_ActionKey;
};
