/*
 * Merges fixed and changing properties into one set of values. Each kind has its own map; a
 * changing property is a function that is called when its value is read, so its result isn't
 * stored.
 */
#include "telemetry/UserProperties.h"

#include "engine/base/Text.h"
#include "telemetry/DefaultUserProperties.h"

UserProperties::Values UserProperties::GetUserProperties() const {
    Values values;
    for (const auto& [key, find] : m_DynamicProperties)
        values.Set(key, find());
    // Fixed values go in last, so that they overwrite changing ones with the same key.
    for (const auto& [key, value] : m_StaticProperties)
        values.Set(key, value);
    return values;
}

std::optional<std::string> UserProperties::Get(std::string_view key) const {
    // Looked up first, so the function doesn't run when a fixed value hides it. A key in neither
    // map gives nothing, while a fixed one set without a value gives the text "null".
    if (const std::string* value = m_StaticProperties.Find(key)) return *value;
    if (const Function* find = m_DynamicProperties.Find(key)) return (*find)();
    return std::nullopt;
}

void UserProperties::Set(std::string_view key, const std::optional<std::string>& value) {
    if (!key.empty()) m_StaticProperties.Set(key, value.value_or(NULL_VALUE));
}

void UserProperties::Set(std::string_view key, Function value) {
    // Calling an empty function would throw, so one that returns "null" takes its place.
    if (!key.empty()) m_DynamicProperties.Set(key, value ? std::move(value) : [] { return std::string(NULL_VALUE); });
}

void UserProperties::Remove(std::string_view key) {
    m_DynamicProperties.Remove(key);
    m_StaticProperties.Remove(key);
}

void UserProperties::ClearAll() {
    ClearDynamic();
    ClearStatic();
}

void UserProperties::LoadDefaults() {
    ClearAll();
    for (const auto& [key, find] : DefaultDynamicUserProperties::KeyValuePairs())
        Set(key, find);
    for (const auto& [key, value] : DefaultStaticUserProperties::KeyValuePairs())
        Set(key, value);
}

std::string UserProperties::ToString() const {
    return "UserProperties {m_Properties=\"" + ToString(GetUserProperties()) + "\"}";
}

std::string UserProperties::ToString(const Values& properties) {
    std::string all;
    for (const auto& [key, value] : properties)
        all += Engine::Text::Format("{0}{1}: '{2}'", all.empty() ? "" : ", ", key, value.value_or(""));
    return all;
}
