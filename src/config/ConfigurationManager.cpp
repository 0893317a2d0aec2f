#include "config/ConfigurationManager.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"

namespace {
Engine::Static<std::unique_ptr<ConfigurationManager>> s_Instance;
Engine::Static<Engine::Callback<>> s_OnConfigManagerInitialized;
} // namespace

void ConfigurationManagerConfiguration::Describe(Engine::Class<ConfigurationManagerConfiguration>& type) {
    type.Base<SwrveDynamicConfiguration>();
}

std::string ConfigurationManagerConfiguration::ToJsonString() const {
    return Configuration() ? Configuration()->ToJson(false) : "";
}
void ConfigurationManagerConfiguration::FromJsonString(std::string_view json) {
    if (JSONFile* content = CurrentContent()) content->ParseFromString(json);
}

ConfigurationManager& ConfigurationManager::Instance() {
    if (!*s_Instance) *s_Instance = std::make_unique<ConfigurationManager>();
    return **s_Instance;
}
bool ConfigurationManager::IsInstanceNull() {
    return !*s_Instance;
}
Engine::Callback<>& ConfigurationManager::OnConfigManagerInitialized() {
    return *s_OnConfigManagerInitialized;
}

void ConfigurationManager::Initialize() {
    if (!m_CustomConfiguration)
        m_CustomConfiguration = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
    if (!m_Configuration) {
        m_Configuration = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
        m_Configuration->Updated.Add(this, &ConfigurationManager::OnConfigurationUpdated);
        m_Configuration->Load();
    }
    m_CurrentConfiguration = m_Configuration;
    ResetCustomConfigFile();
}

void ConfigurationManager::OnConfigurationUpdated(DynamicConfiguration* configuration) {
    m_CurrentConfiguration = m_Configuration;
    ResetCustomConfigFile();
    const auto callback = OnConfigManagerInitialized(); // it may set another
    callback();
}

std::string ConfigurationManager::GetStringValue(std::string_view key, const std::string& defaultValue) const {
    return GetValue<std::string>(key, defaultValue);
}
int ConfigurationManager::GetIntValue(std::string_view key, int defaultValue) const {
    return GetValue<int>(key, defaultValue);
}
float ConfigurationManager::GetFloatValue(std::string_view key, float defaultValue) const {
    return GetValue<float>(key, defaultValue);
}
bool ConfigurationManager::GetBoolValue(std::string_view key, bool defaultValue) const {
    return GetValue<bool>(key, defaultValue);
}
JsonValue ConfigurationManager::GetObjectValue(std::string_view key, const JsonValue& defaultValue) const {
    return GetValue<JsonValue>(key, defaultValue);
}

void ConfigurationManager::UseCustomConfigFile(bool isUsed) {
    m_CurrentConfiguration = isUsed ? m_CustomConfiguration : m_Configuration;
}
void ConfigurationManager::ResetCustomConfigFile() {
    if (m_CustomConfiguration && m_Configuration)
        m_CustomConfiguration->FromJsonString(m_Configuration->ToJsonString());
}
void ConfigurationManager::UpdateCustomFile(std::string_view json) {
    if (m_CurrentConfiguration) m_CurrentConfiguration->FromJsonString(json);
}
std::string ConfigurationManager::ToString() const {
    return m_CurrentConfiguration ? m_CurrentConfiguration->ToJsonString() : "";
}
