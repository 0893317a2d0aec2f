#include "parents/gate/AgeGatePermissionsUIButton.h"

#include "engine/data/Describe.h"
#include "parents/gate/PermissionsAgeGateBuilder.h"

void AgeGatePermissionsUIButton::Describe(Engine::Class<AgeGatePermissionsUIButton>& type) {
    using Self = AgeGatePermissionsUIButton;
    type.Base<UIButton>().Field("permissionType", &Self::m_PermissionType);
    type.Field("methodToActivateAgeGate", &Self::m_MethodToActivateAgeGate);
    type.Field("activeForIOS", &Self::m_ActiveForIOS).Field("activeForGoogle", &Self::m_ActiveForGoogle);
    type.Field("activeForAmazon", &Self::m_ActiveForAmazon);
}

void AgeGatePermissionsUIButton::OnButtonUp() {
    const bool isGuarded = m_MethodToActivateAgeGate == eCallback::ON_BUTTON_UP;
    Guard(isGuarded, {this, [this] { UIButton::OnButtonUp(); }});
}

// However it is set: this is what a tap does.
void AgeGatePermissionsUIButton::OnButtonFire() {
    SwitchSprite(GetUpSpriteName()); // also if the gate isn't passed
    Guard(true, {this, [this] { UIButton::OnButtonFire(); }});
}

void AgeGatePermissionsUIButton::Guard(bool isGuarded, const Engine::Callback<>& action) const {
    if (IsActiveOnPlatform() && isGuarded)
        PermissionsAgeGateBuilder(action, nullptr, m_PermissionType).TryGetPermissions();
    else
        action();
}
