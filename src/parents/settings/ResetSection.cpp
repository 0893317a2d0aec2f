#include "parents/settings/ResetSection.h"

#include "engine/data/Describe.h"
#include "parents/preferences/ResetHandler.h"
#include "toolkit/widgets/ZUIButton.h"

void ResetSection::Describe(Engine::Class<ResetSection>& type) {
    type.Base<SettingsSection>().Field("resetButton", &ResetSection::m_ResetButton).Needed();
}

bool ResetSection::IsSectionEnabled() const {
    return SettingsSection::IsSectionEnabled() && SettingsConfiguration::ResetHandler();
}

void ResetSection::RegisterDelegates() {
    if (m_ResetButton) m_ResetButton->Released.Add(this, &ResetSection::OnResetButtonReleased);
}

void ResetSection::UnregisterDelegates() {
    if (m_ResetButton) m_ResetButton->Released.Remove(this, &ResetSection::OnResetButtonReleased);
}

void ResetSection::OnResetButtonReleased(IZUIButton&) {
    if (const auto& handler = SettingsConfiguration::ResetHandler()) handler->ShowConfirmationPrompt();
}
