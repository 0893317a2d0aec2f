/*
 * Turns the "ButtonEffects" section of a JSON file into one settings entry for each id that is not
 * empty.
 */
#include "toolkit/widgets/ZuvekUIConfiguration.h"

#include "core/extensions/HashtableExtensions.h"

ButtonEffectsSettings::ButtonEffectsSettings(const Engine::Table* table) {
    if (!table) return;
    m_FlowAction = HashtableExtensions::GetValue(*table, "FlowAction", "");
    const Engine::Value* useAgeGate = table->Find("UseAgeGate");
    // Left unset unless the value is a real boolean, so that UseAgeGate() keeps the caller's own.
    if (useAgeGate && useAgeGate->Is<bool>()) m_UseAgeGate = *useAgeGate->Get<bool>();
}

void ZuvekUIConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // A file without the section keeps the earlier settings; a section passed on as null clears
    // them.
    if (const Engine::Value* section = json.Values().Find("ButtonEffects"))
        LoadButtonEffectsSection(section->Get<Engine::Table>());
}

void ZuvekUIConfiguration::LoadButtonEffectsSection(const Engine::Table* section) {
    m_ButtonEffectsSettings.Clear();
    if (!section) return;
    for (const auto& [id, value] : *section)
        if (!id.empty()) m_ButtonEffectsSettings.Set(id, ::ButtonEffectsSettings(value.Get<Engine::Table>()));
}
