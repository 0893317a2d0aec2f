/*
 * Makes the localization service with the fonts from the settings and registers it before success
 * is reported; the registered service is also the sign by which the module counts as initialized.
 */
#include "localization/LocalizationModule.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "localization/LocalizationService.h"

void LocalizationSettings::Describe(Engine::Class<LocalizationSettings>& type) {
    type.Base<ModuleSettings>().Field("fonts", &LocalizationSettings::m_Fonts);
}

void LocalizationInitializer::InitializeModule() {
    CoreServices::Set<ILocalizationService>(std::make_shared<LocalizationService>(m_Settings->Fonts()));
    OnSuccess();
}

bool LocalizationInitializer::IsModuleInitialized() const {
    return CoreServices::Get<ILocalizationService>() != nullptr;
}
