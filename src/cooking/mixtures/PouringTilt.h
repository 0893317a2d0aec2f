#pragma once
// Lets a jug or a bowl pour while the device is tilted. For those who can't tilt theirs it offers a button beside the
// thing. It stands on what pours, and owns its hint and the button.

#include "engine/scene/Component.h"
#include "gameui/buttons/ActionUIButton.h"

#include <memory>

class TiltButton;
class TiltHint;
namespace Engine {
class Template;
}

// Both are called frame after frame, for as long as the device is held so.
class IPouring {
public:
    virtual ~IPouring() = default;
    virtual void BeginPouring() = 0;
    virtual void PausePouring() = 0;
    virtual bool IsPouring() const = 0;
};

class PouringTilt : public Engine::Component {
public:
    static void Describe(Engine::Class<PouringTilt>& type);

    static constexpr const char* TILT_TEMPLATE_PATH = "Templates/GameScene/Hints/TiltHint";
    static constexpr float POURING_TILT_TRIGGER = -0.4f; // of the sideways pull, in units of gravity

    IPouring* PouringItem() const { return m_PouringItem.Get(); }
    void SetPouringItem(IPouring* item) { m_PouringItem = item; }
    bool IsActive() const { return m_IsActive; }
    // Switched off, its hint and its button hide.
    void SetActive(bool isActive);
    // What has begun to pour never pauses.
    bool OneTimePour() const { return m_OneTimePour; }

    // The first call makes hint and button.
    void ActivateHint();
    void DisableHint();
    void EnableTiltButton(bool isEnabled);
    void DestroyTilt();
    TiltHint* GetTiltHint() const { return m_TiltHint.Get(); }
    TiltButton* GetTiltButton() const { return m_TiltButton.Get(); }

protected:
    void OnUpdate() override;
    void OnDestroyed() override { DestroyTilt(); }

private:
    void CreateHintAndButton();

    std::shared_ptr<Engine::Template> m_TiltContainer; // holds the button; its origin comes to lie on what pours
    bool m_OneTimePour = false;

    bool m_IsActive = false;
    Engine::Ref<IPouring> m_PouringItem;
    Engine::Ref<Engine::SceneObject> m_TiltHintObject, m_TiltContainerObject;
    Engine::Ref<TiltHint> m_TiltHint;
    Engine::Ref<TiltButton> m_TiltButton;
};

// Once pressed, the pour goes on however the device is held.
class TiltButton : public ActionUIButton {
public:
    PouringTilt* GetPouringTilt() const { return m_PouringTilt.Get(); }
    void SetPouringTilt(PouringTilt* tilt) { m_PouringTilt = tilt; }
    bool ButtonFired() const { return m_ButtonFired; }

    void OnButtonFire() override;

private:
    Engine::Ref<PouringTilt> m_PouringTilt;
    bool m_ButtonFired = false;
};
