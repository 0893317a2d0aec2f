/*
 * Ties a button to one appliance by name: Init stores the name and picks the icon, SetSelected
 * shows the choice, and a tap goes either to the normal button handling or to the lock handler.
 */
#include "shell/appliances/ApplianceButton.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "native/HardwareManager.h"

void ApplianceButton::Describe(Engine::Class<ApplianceButton>& type) {
    type.Base<UIButton>().Field("applianceIcon", &ApplianceButton::m_ApplianceIcon);
    type.Field("rotationAnimation", &ApplianceButton::m_RotationAnimation);
    type.Field("selectedMark", &ApplianceButton::m_SelectedMark);
    type.Field("phoneScale", &ApplianceButton::m_PhoneScale).Field("scaleOnPhones", &ApplianceButton::m_ScaleOnPhones);
}

void ApplianceButton::OnDestroyed() {
    UIButton::OnDestroyed();
    m_ApplianceIcon = nullptr;
}

void ApplianceButton::Init(std::string_view applianceType) {
    // Replaces the scale rather than multiplying it, so on phones it overrides the one that
    // ApplianceMenu sets just before Init.
    if (m_ScaleOnPhones && HardwareManager::Instance().IsIPhoneOrIPod()) GetTransform().SetLocalScale(m_PhoneScale);
    m_ApplianceName = applianceType;
    if (m_ApplianceIcon) m_ApplianceIcon->SwitchSprite(applianceType);
}

void ApplianceButton::SetSelected(bool selected) {
    if (m_SelectedMark) m_SelectedMark->SetActive(selected);
    // The mark and the animation are each optional; a button without the animation still shows its
    // mark.
    if (!m_RotationAnimation) return;
    if (selected)
        m_RotationAnimation->Play();
    else
        m_RotationAnimation->Stop();
}

void ApplianceButton::OnButtonFire() {
    // A locked button never reaches the base's handling. Here each one counts as unlocked until a
    // subclass overrides IsApplianceUnlocked.
    if (IsApplianceUnlocked())
        UIButton::OnButtonFire();
    else
        OnLockButtonClicked();
}
