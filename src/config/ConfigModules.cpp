#include "config/ConfigModules.h"

#include "config/ActiveItemManager.h"
#include "config/ConfigurationManager.h"
#include "config/server/DataServerClient.h"
#include "core/log/Vevovov.h"

void DataServerClientInitializer::InitializeModule() {
    if (!m_Settings || !m_Settings->HasAppKeys()) {
        Vevovov::LogError(
            "There are no app keys for this platform: DataServerClientSettings must hold a brand name and "
            "an app name.");
        OnFailure();
        return;
    }
    DataServerClient::Instance().Initialize(*m_Settings, "", DataServerClient::eDataServerCallbackMode::Single);
    OnSuccess();
}
bool DataServerClientInitializer::IsModuleInitialized() const {
    return !DataServerClient::IsInstanceNull();
}

void PackDefinitionInitializer::InitializeModule() {
    ActiveItemManager::Instance().Initialize();
    OnSuccess();
}
bool PackDefinitionInitializer::IsModuleInitialized() const {
    return !ActiveItemManager::IsInstanceNull();
}

void ConfigurationInitializer::InitializeModule() {
    ConfigurationManager::Instance().Initialize();
    OnSuccess();
}
bool ConfigurationInitializer::IsModuleInitialized() const {
    return !ConfigurationManager::IsInstanceNull();
}
