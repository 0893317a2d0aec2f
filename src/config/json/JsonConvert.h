#pragma once
// Whole JSON texts to and from values, for tools and debugging.

#include "config/json/ZuvekJson.h"

class JsonConvert {
public:
    // None when the text doesn't hold exactly a T: a table, a list, a text, a number or a boolean.
    template <class T>
    static std::optional<T> Deserialize(std::string_view json) {
        const JsonValue value = ZuvekJson::jsonDecode(json);
        const T* held = value.Get<T>();
        return held ? std::optional(*held) : std::nullopt;
    }
    static std::string Serialize(const JsonValue& value);
    // Every value without members of its own, by its path: "a.b[2].c".
    static Engine::Table FlattenJson(std::string_view json);

private:
    static void Accumulate(Engine::Table& flat, const std::string& path, const JsonValue& value);
};
