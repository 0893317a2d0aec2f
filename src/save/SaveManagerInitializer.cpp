/*
 * Start-up makes the save manager and loads its values before it passes on the cloud setting and
 * reports success.
 */
#include "save/SaveManagerInitializer.h"

#include "engine/data/Describe.h"
#include "save/SaveManager.h"

void SaveManagerSettings::Describe(Engine::Class<SaveManagerSettings>& type) {
    type.Base<ModuleSettings>().Field("allowPushCloudValues", &SaveManagerSettings::m_AllowPushCloudValues);
}

void SaveManagerInitializer::InitializeModule() {
    SaveManager& saveManager = SaveManager::Instance();
    saveManager.Load();
    saveManager.SetAllowPushCloudValues(m_Settings->AllowPushCloudValues());
    OnSuccess();
}
bool SaveManagerInitializer::IsModuleInitialized() const {
    // The instance's existence is the test, not a finished Load.
    return !SaveManager::IsInstanceNull();
}
