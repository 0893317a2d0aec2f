#include "parents/settings/SwitchSections.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "shell/services/IAdvertisements.h"
#include "toolkit/widgets/ZUIToggleSwitch.h"

void ToggleSwitchSection::Describe(Engine::Class<ToggleSwitchSection>& type) {
    type.Base<SettingsSection>().Field("toggleSwitch", &ToggleSwitchSection::m_ToggleSwitch).Needed();
}

void ToggleSwitchSection::OnCreated() {
    if (m_ToggleSwitch) m_ToggleSwitch->SetOn(LoadState());
}

void ToggleSwitchSection::RegisterDelegates() {
    if (m_ToggleSwitch) m_ToggleSwitch->ValueChanged.Add(this, &ToggleSwitchSection::SaveState);
}

void ToggleSwitchSection::UnregisterDelegates() {
    if (m_ToggleSwitch) m_ToggleSwitch->ValueChanged.Remove(this, &ToggleSwitchSection::SaveState);
}

bool AdvertisementsSection::IsSectionEnabled() const {
    const auto* advertisements = CoreServices::Get<IAdvertisements>();
    return SettingsSection::IsSectionEnabled() && advertisements && advertisements->CanToggleAdvertisement();
}

void AdvertisementsSectionViewComponent::Describe(Engine::Class<AdvertisementsSectionViewComponent>& type) {
    type.Base<SubjectObserver>().Field("sectionContainer", &AdvertisementsSectionViewComponent::m_SectionContainer);
}

void AdvertisementsSectionViewComponent::OnFocusGain() {
    if (m_SectionContainer) m_SectionContainer->SetActive(true);
}
