/*
 * Writes values as indented JSON and flattens a JSON text into one table of paths. FlattenJson
 * starts Accumulate at each top-level member, and that calls itself down to the values without
 * members: {"a":{"b":[5]}} gives "a.b[0]" = 5.
 */
#include "config/json/JsonConvert.h"

#include "engine/base/Text.h"

std::string JsonConvert::Serialize(const JsonValue& value) {
    return ZuvekJson::jsonEncode(value, true).value_or("");
}

Engine::Table JsonConvert::FlattenJson(std::string_view json) {
    Engine::Table flat;
    for (const auto& [key, value] : ZuvekJsonExtensions::hashtableFromJson(json))
        Accumulate(flat, key, value);
    return flat;
}

void JsonConvert::Accumulate(Engine::Table& flat, const std::string& path, const JsonValue& value) {
    const auto* table = value.Get<Engine::Table>();
    const auto* list = value.Get<Engine::List>();
    // Empty tables and lists go to the last branch and are kept under their own path.
    if (table && !table->IsEmpty()) {
        for (const auto& [key, member] : *table)
            Accumulate(flat, path + "." + key, member);
    } else if (list && !list->empty()) {
        for (size_t i = 0; i < list->size(); ++i)
            Accumulate(flat, path + "[" + Engine::Text::From(i) + "]", (*list)[i]);
    } else {
        flat.Set(path, value);
    }
}
