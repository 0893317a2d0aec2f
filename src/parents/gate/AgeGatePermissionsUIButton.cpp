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
    Guard(eCallback::ON_BUTTON_UP, {this, [this] { UIButton::OnButtonUp(); }});
}

void AgeGatePermissionsUIButton::OnButtonFire() {
    SwitchSprite(GetUpSpriteName()); // also if the gate isn't passed
    Guard(eCallback::ON_BUTTON_FIRE, {this, [this] { UIButton::OnButtonFire(); }});
}

void AgeGatePermissionsUIButton::Guard(eCallback step, const Engine::Callback<>& action) const {
    if (IsActiveOnPlatform() && step == m_MethodToActivateAgeGate)
        PermissionsAgeGateBuilder(action, nullptr, m_PermissionType).TryGetPermissions();
    else
        action();
}
