#include "engine/data/Describe.h"
#include "parents/settings/EntryButtons.h"
#include "parents/settings/LanguageSection.h"
#include "parents/settings/OpenUrlButtonEffect.h"
#include "parents/settings/ResetSection.h"
#include "parents/settings/SettingsHeader.h"
#include "parents/settings/SettingsView.h"
#include "parents/settings/SwitchSections.h"
#include "parents/settings/TextSections.h"
#include "parents/settings/ZuvekSettingsNavigationLayout.h"

void RegisterParentsSettings() {
    Engine::ClassRegistry registry;
    registry.Add<SettingsView>("SettingsView");
    registry.Add<SettingsHeader>("SettingsHeader");
    registry.Add<SettingsVersionText>("SettingsVersionText");
    registry.Add<SwrveSandboxText>("SwrveSandboxText");
    registry.Add<SettingsNotchDodger>("SettingsNotchDodger");
    registry.Add<ZuvekSettingsNavigationLayout>("ZuvekSettingsNavigationLayout");
    registry.Add<SettingsSection>("SettingsSection");
    registry.Add<ToggleSwitchSection>("ToggleSwitchSection");
    registry.Add<MusicSection>("MusicSection");
    registry.Add<SoundEffectsSection>("SoundEffectsSection");
    registry.Add<VoiceoversSection>("VoiceoversSection");
    registry.Add<AdvertisementsSection>("AdvertisementsSection");
    registry.Add<AdvertisementsSectionViewComponent>("AdvertisementsSectionViewComponent");
    registry.Add<TextSection>("TextSection");
    registry.Add<CreditsSection>("CreditsSection");
    registry.Add<HowToPlaySection>("HowToPlaySection");
    registry.Add<ResetSection>("ResetSection");
    registry.Add<LanguageSection>("LanguageSection");
    registry.Add<LanguageToggleButton>("LanguageToggleButton");
    registry.Add<AgeGateButtonEffect>("AgeGateButtonEffect");
    registry.Add<MoreAppsButtonEffect>("MoreAppsButtonEffect");
    registry.Add<RateThisAppButtonEffect>("RateThisAppButtonEffect");
    registry.Add<OpenUrlButtonEffect>("OpenUrlButtonEffect");
    registry.Add<UrlAltPopupButtonEffect>("UrlAltPopupButtonEffect");
    registry.Add<PrivacyPolicyButtonEffect>("PrivacyPolicyButtonEffect");
    registry.Add<UserAgreementButtonEffect>("UserAgreementButtonEffect");
    registry.Add<HelpAndFaqOpenUrlButtonEffect>("HelpAndFaqOpenUrlButtonEffect");
    registry.Add<InfoMenuButton>("InfoMenuButton");
    registry.Add<ParentsCornerButton>("ParentsCornerButton");
}
