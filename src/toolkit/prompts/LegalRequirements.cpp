/*
 * Holds the one shared configuration and decides from it, together with two saved values, whether
 * the notice is due. The module's start creates and loads the configuration; until then
 * Configuration() gives null and no notice shows. Confirming saves the current app version and
 * message key, which the next check compares.
 */
#include "toolkit/prompts/LegalRequirements.h"

#include "engine/phone/SystemInfo.h"
#include "native/Utils.h"
#include "parents/gate/AgeGateUtilities.h"
#include "save/SaveManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "toolkit/prompts/LegalPopupConfiguration.h"

static Engine::Static<std::shared_ptr<LegalPopupConfiguration>> s_Configuration;

LegalPopupConfiguration* LegalRequirementsInitializer::Configuration() {
    return s_Configuration->get();
}

void LegalRequirementsInitializer::InitializeModule() {
    *s_Configuration = DynamicConfiguration::Create<LegalPopupConfiguration>();
    // The object has to be stored first, since Configuration() reads it from there.
    Configuration()->Load();
    OnSuccess();
}

bool LegalRequirementsManager::ShouldShowPopup() {
    const LegalPopupConfiguration* configuration = LegalRequirementsInitializer::Configuration();
    if (!configuration) return false;
    // Comes first so that on an internal device it overrides the Enabled flag, a missing text and
    // what was saved.
    if (configuration->InternalForceShow() && Utils::IsInternalDevice()) return true;
    return configuration->Enabled() && HasLocalizedString(configuration->MessageKey()) &&
           ShouldShowCurrentPopup(*configuration);
}

bool LegalRequirementsManager::ShouldShowCurrentPopup(const LegalPopupConfiguration& configuration) {
    SaveManager& saved = SaveManager::Instance();
    // One difference is enough. After confirming LEGAL_A in version 2.0, the notice stays away for
    // that pair, but returns with version 2.1 or with the key LEGAL_B.
    return saved.Load(SaveKeys::LAST_SHOWN_APP_VERSION, "") != Engine::SystemInfo::GetApplicationVersion() ||
           saved.Load(SaveKeys::LAST_SHOWN_CONFIG_KEY, "") != configuration.MessageKey();
}

bool LegalRequirementsManager::HasLocalizedString(const std::string& key) {
    const std::string text = AgeGateUtilities::GetLocalizedText(key, "");
    // A text equal to its key counts as untranslated, so the player gets no notice rather than a
    // raw key.
    return !text.empty() && text != key;
}

// Both values are saved together, because either one left old would bring the notice back.
void LegalRequirementsManager::SaveLastShown() {
    const LegalPopupConfiguration* configuration = LegalRequirementsInitializer::Configuration();
    if (!configuration) return;
    SaveManager::Instance().Save(SaveKeys::LAST_SHOWN_APP_VERSION, Engine::SystemInfo::GetApplicationVersion());
    SaveManager::Instance().Save(SaveKeys::LAST_SHOWN_CONFIG_KEY, configuration->MessageKey());
}

void LegalPopupTelemetry::LogEvent(std::string_view name, const TelemetryParameters& parameters) {
    ZuvekTelemetry::LogEvent(name, parameters, false);
}
