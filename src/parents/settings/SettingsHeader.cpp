#include "parents/settings/SettingsHeader.h"

#include "engine/data/Describe.h"
#include "native/HardwareManager.h"
#include "native/Utils.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/effects/FlowButtonEffect.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

void SettingsHeader::Describe(Engine::Class<SettingsHeader>& type) {
    using Self = SettingsHeader;
    type.Field("background", &Self::m_Background).Field("titleText", &Self::m_TitleText);
    type.Field("landscapeLocalizationKey", &Self::m_LandscapeLocalizationKey);
    type.Field("portraitLocalizationKey", &Self::m_PortraitLocalizationKey);
    type.Field("homeButtonFlowEffect", &Self::m_HomeButtonFlowEffect);
}

void SettingsHeader::OnCreated() {
    const auto& key = HardwareManager::Instance().IsPortrait() ? m_PortraitLocalizationKey : m_LandscapeLocalizationKey;
    if (m_TitleText && !key.empty()) m_TitleText->SetLocalizationKey(key);
}

void SettingsHeader::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    if (m_Background) m_Background->SetColor(style->NeutralColor());
    if (m_TitleText) m_TitleText->SetColor(style->PrimaryColor());
}

void SettingsHeader::SetConfiguration(const SettingsConfiguration& configuration) {
    if (m_HomeButtonFlowEffect) m_HomeButtonFlowEffect->SetAction(configuration.HomeButtonFlowAction());
}

void SettingsVersionText::Describe(Engine::Class<SettingsVersionText>& type) {
    type.Field("text", &SettingsVersionText::m_Text);
}

void SettingsVersionText::OnCreated() {
    const std::string version = Utils::GetVersionLabelString();
    if (m_Text && !version.empty()) m_Text->SetValue(version);
}

void SwrveSandboxText::Describe(Engine::Class<SwrveSandboxText>& type) {
    type.Field("text", &SwrveSandboxText::m_Text);
}

void SwrveSandboxText::OnCreated() {
    if (m_Text) m_Text->GetObject().SetActive(false);
}

void SettingsNotchDodger::OnCreated() {
    Engine::Destroy(this);
}
