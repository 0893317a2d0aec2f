/*
 * Compares saved values with the pairs an entry lists. The any and the all check both go through
 * IsExpectedValue, which takes key, type and expected value from a pair and loads the saved value
 * as that type.
 */
#include "config/filters/SaveManagerFilter.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/data/FieldType.h"
#include "save/SaveManager.h"

#include <algorithm>

inline Engine::EnumMembers MembersOf(SaveManagerFilter::eValueTypes) {
    using enum SaveManagerFilter::eValueTypes;
    return {{"INT", int(INT)}, {"FLOAT", int(FLOAT)}, {"BOOL", int(BOOL)}, {"STRING", int(STRING)}};
}

bool SaveManagerFilter::IsAnyValid(const Engine::List& list) {
    return std::any_of(list.begin(), list.end(), IsExpectedValue);
}
bool SaveManagerFilter::IsAllValid(const Engine::List& list) {
    // Null elements are passed over here, while in the any check they just don't match. An empty
    // list gives true here and false there.
    return std::all_of(list.begin(), list.end(),
                       [](const JsonValue& pair) { return pair.IsNone() || IsExpectedValue(pair); });
}

bool SaveManagerFilter::IsExpectedValue(const JsonValue& pair) {
    constexpr const char* Expected = "ExpectedValue";
    const auto* members = pair.Get<Engine::Table>();
    if (!members) return false;
    const std::string key = HashtableExtensions::GetValue<std::string>(*members, "Key", "");
    SaveManager& saveManager = SaveManager::Instance();
    // Without a saved value the pair fails, so the defaults given to Load below can't pass for a
    // saved 0 or false.
    if (!saveManager.ContainsKey(key) && !saveManager.ContainsEncryptedKey(key)) return false;
    switch (HashtableExtensions::GetValue<eValueTypes>(*members, "ValueType", eValueTypes::INT)) {
    case eValueTypes::INT:
        return saveManager.Load(key, 0) == HashtableExtensions::GetValue<int>(*members, Expected, 0);
    case eValueTypes::FLOAT:
        return saveManager.Load(key, 0.0f) == HashtableExtensions::GetValue<float>(*members, Expected, 0.0f);
    case eValueTypes::BOOL:
        return saveManager.Load(key, false) == HashtableExtensions::GetValue<bool>(*members, Expected, false);
    default: {
        const JsonValue* expected = members->Find(Expected);
        // A text needs an expected value that is present; the other types fall back to 0 or false.
        return expected && !expected->IsNone() &&
               saveManager.Load(key, "") == HashtableExtensions::GetValue<std::string>(*members, Expected, "");
    }
    }
}
