#pragma once
// A button for something that needs a permission: until that is granted, it acts only after the gate.
// Owned by its scene object.

#include "gameui/buttons/UIButton.h"
#include "parents/gate/Permissions.h"

class AgeGatePermissionsUIButton : public UIButton {
public:
    static void Describe(Engine::Class<AgeGatePermissionsUIButton>& type);
    static constexpr const char* PHOTOS_RESTRICTION_KEY = "PHOTOS_RESTRICTION_TEXT_ANDROID";
    // With the latter, it also asks when a finger slides off the button.
    enum class eCallback { ON_BUTTON_FIRE = 0, ON_BUTTON_UP = 1 };

    bool IsActiveOnPlatform() const { return m_ActiveForGoogle; }
    void OnButtonUp() override;
    void OnButtonFire() override;

private:
    void Guard(bool isGuarded, const Engine::Callback<>& action) const;

    Permissions::eMediaType m_PermissionType = Permissions::eMediaType::CAMERA;
    eCallback m_MethodToActivateAgeGate = eCallback::ON_BUTTON_FIRE;
    bool m_ActiveForIOS = true, m_ActiveForGoogle = false, m_ActiveForAmazon = false;
};

inline Engine::EnumMembers MembersOf(AgeGatePermissionsUIButton::eCallback) {
    return {{"ON_BUTTON_FIRE", 0}, {"ON_BUTTON_UP", 1}};
}
