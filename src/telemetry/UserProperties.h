#pragma once
// Named facts about the player's device and settings: fixed ones, and ones that are found out whenever they are sent.
// The services share one set, which TelemetryServiceManager owns.

#include "engine/base/Value.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

class UserProperties {
public:
    using Values = Engine::OrderedMap<std::optional<std::string>>;
    using Function = std::function<std::optional<std::string>()>;
    static constexpr const char* NULL_VALUE = "null"; // stands for a missing value

    // A fixed fact hides a changing one of the same name.
    Values GetUserProperties() const;
    std::optional<std::string> Get(std::string_view key) const;

    // Empty keys are ignored.
    void Set(std::string_view key, const std::optional<std::string>& value);
    void Set(std::string_view key, Function value);
    void Remove(std::string_view key);
    void ClearAll();
    void ClearDynamic() { m_DynamicProperties.Clear(); }
    void ClearStatic() { m_StaticProperties.Clear(); }
    // Empties the set, and fills it with what is known of every player.
    void LoadDefaults();

    std::string ToString() const;
    static std::string ToString(const Values& properties);

private:
    Engine::OrderedMap<Function> m_DynamicProperties;
    Engine::OrderedMap<std::string> m_StaticProperties;
};
