#pragma once
// Loose values that tune the game and can be changed from afar: blending times, angles, thresholds.
// Made on first use, kept for the whole run. Before it is initialized every read gives the default.

#include "config/SwrveDynamicConfiguration.h"
#include "core/extensions/HashtableExtensions.h"

class ConfigurationManagerConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "Configurations";
    static void Describe(Engine::Class<ConfigurationManagerConfiguration>& type);

    std::string Key() const override { return CONFIG_FILENAME; }

    // Converted as configurations are everywhere; a value of the wrong kind raises.
    template <class T>
    T GetValue(std::string_view key, T defaultValue) const {
        return Configuration() ? HashtableExtensions::GetValue<T>(Configuration()->Values(), key, defaultValue)
                               : defaultValue;
    }
    std::string ToJsonString() const; // empty without content
    void FromJsonString(std::string_view json);

protected:
    void LoadFromJsonFile(const JSONFile& json) override {} // values are read when they are asked for
};

class ConfigurationManager : public Engine::Object {
public:
    static ConfigurationManager& Instance();
    static bool IsInstanceNull();

    void Initialize();

    std::string GetStringValue(std::string_view key, const std::string& defaultValue) const;
    int GetIntValue(std::string_view key, int defaultValue) const;
    float GetFloatValue(std::string_view key, float defaultValue) const;
    bool GetBoolValue(std::string_view key, bool defaultValue) const;
    JsonValue GetObjectValue(std::string_view key, const JsonValue& defaultValue) const;

    // A copy for debugging, to which reads can be turned until the next update.
    void UseCustomConfigFile(bool isUsed);
    bool IsUsingCustomFile() const { return m_CurrentConfiguration && m_CurrentConfiguration == m_CustomConfiguration; }
    void ResetCustomConfigFile();
    void UpdateCustomFile(std::string_view json);
    ConfigurationManagerConfiguration* CurrentConfiguration() const { return m_CurrentConfiguration.get(); }
    std::string ToString() const;

    // Called after every update.
    static Engine::Callback<>& OnConfigManagerInitialized();

private:
    void OnConfigurationUpdated(DynamicConfiguration* configuration);
    template <class T>
    T GetValue(std::string_view key, T defaultValue) const {
        return m_CurrentConfiguration ? m_CurrentConfiguration->GetValue<T>(key, defaultValue) : defaultValue;
    }

    std::shared_ptr<ConfigurationManagerConfiguration> m_Configuration;
    std::shared_ptr<ConfigurationManagerConfiguration> m_CustomConfiguration;
    std::shared_ptr<ConfigurationManagerConfiguration> m_CurrentConfiguration;
};
