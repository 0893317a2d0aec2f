/*
 * Registers the settings' configurations under their class names. LocalizedTextFileConfiguration
 * itself is left out: it is abstract, and only its three subclasses can be created. A new subclass
 * needs its own line here.
 */
#include "engine/data/Describe.h"
#include "parents/preferences/CreditsConfiguration.h"
#include "parents/preferences/HelpConfiguration.h"
#include "parents/preferences/LocalizedTextFileConfiguration.h"
#include "parents/preferences/SettingsConfiguration.h"

void RegisterParentsPreferences() {
    Engine::ClassRegistry registry;
    registry.Add<SettingsConfiguration>("SettingsConfiguration");
    registry.Add<CreditsConfiguration>("CreditsConfiguration");
    registry.Add<HelpConfiguration>("HelpConfiguration");
    registry.Add<PrivacyPolicyConfiguration>("PrivacyPolicyConfiguration");
    registry.Add<UserAgreementConfiguration>("UserAgreementConfiguration");
    registry.Add<HelpAndFaqConfiguration>("HelpAndFaqConfiguration");
}
