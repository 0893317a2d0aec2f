#pragma once
// A button with the picture of an appliance, named like it. The chooser makes one for each that a step offers; steps
// that let the player change tools use them, too.

#include "gameui/buttons/UIButton.h"

namespace Engine {
class ClipPlayer;
}

class ApplianceButton : public UIButton {
public:
    static void Describe(Engine::Class<ApplianceButton>& type);

    const std::string& ApplianceName() const { return m_ApplianceName; }
    virtual void Init(std::string_view applianceType);
    virtual void SetSelected(bool selected);
    virtual void OnLockButtonClicked() {}
    virtual bool IsApplianceUnlocked() const { return true; }

    void OnButtonFire() override;

protected:
    void OnDestroyed() override;

private:
    std::string m_ApplianceName;
    Engine::Ref<ZuvekSprite> m_ApplianceIcon;
    Engine::Ref<Engine::ClipPlayer> m_RotationAnimation; // plays while it is the chosen one
    Engine::Ref<Engine::SceneObject> m_SelectedMark;     // shows meanwhile
    Engine::Vector3 m_PhoneScale{1, 1, 1};
    bool m_ScaleOnPhones = false;
};
