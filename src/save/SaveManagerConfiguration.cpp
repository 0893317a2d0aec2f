/*
 * Copies the entries of the "SaveManagerOverrides" table into the overrides, where a key that
 * comes again takes the new value; content without such a table changes nothing.
 */
#include "save/SaveManagerConfiguration.h"

#include "engine/data/Describe.h"

void SaveManagerConfiguration::Describe(Engine::Class<SaveManagerConfiguration>& type) {
    type.Base<SwrveDynamicConfiguration>();
}

void SaveManagerConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const JsonValue* member = json.Values().Find("SaveManagerOverrides");
    const auto* overrides = member ? member->Get<Engine::Table>() : nullptr;
    if (!overrides) return;
    for (const auto& [key, value] : *overrides)
        if (!key.empty()) m_SaveManagerOverrides.Set(key, value);
}
