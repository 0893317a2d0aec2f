#pragma once
// What the configuration server may change of a button without a new release: where it leads, and whether the parents'
// gate stands before it. Owned by ZUIInitializer.

#include "config/SwrveDynamicConfiguration.h"

#include <optional>

class ButtonEffectsSettings {
public:
    explicit ButtonEffectsSettings(const Engine::Table* table = nullptr);

    // Empty: the button keeps its own.
    const std::string& FlowAction() const { return m_FlowAction; }
    // Leaves the value as it is where the configuration says nothing.
    void UseAgeGate(bool& currentValue) const { currentValue = m_UseAgeGate.value_or(currentValue); }

private:
    std::string m_FlowAction;
    std::optional<bool> m_UseAgeGate;
};

class ZuvekUIConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "ZuvekUI";

    std::string Key() const override { return CONFIG_FILENAME; }
    // By the effects' configuration ids.
    const Engine::OrderedMap<::ButtonEffectsSettings>& ButtonEffectsSettings() const { return m_ButtonEffectsSettings; }

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    void LoadButtonEffectsSection(const Engine::Table* section);

    Engine::OrderedMap<::ButtonEffectsSettings> m_ButtonEffectsSettings;
};
