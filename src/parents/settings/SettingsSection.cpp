#include "parents/settings/SettingsSection.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

void SettingsSection::Describe(Engine::Class<SettingsSection>& type) {
    using Self = SettingsSection;
    type.Base<ZUIExpandableSection>().Field("background", &Self::m_Background).Field("label", &Self::m_Label);
    type.Field("sectionContainer", &Self::m_SectionContainer).Field("sectionId", &Self::m_SectionId);
}

void SettingsSection::OnEnabled() {
    ZUIExpandableSection::OnEnabled();
    RegisterDelegates();
}

void SettingsSection::OnDisabled() {
    ZUIExpandableSection::OnDisabled();
    UnregisterDelegates();
}

void SettingsSection::SetConfiguration(const SettingsConfiguration& configuration) {
    m_Configuration = &configuration;
    IsSectionEnabled() ? Initialize(configuration) : SetSectionActive(false);
}

bool SettingsSection::IsSectionEnabled() const {
    return m_Configuration && m_Configuration->IsSectionEnabled(m_SectionId);
}

void SettingsSection::SetSectionActive(bool isActive) {
    if (m_SectionContainer) m_SectionContainer->SetActive(isActive);
}

void SettingsSection::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    if (m_Background) m_Background->SetColor(style->NeutralColor());
    if (m_Label) m_Label->SetColor(style->ButtonTextColors().normal);
}
