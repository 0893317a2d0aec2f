#pragma once
// The content of one configuration: its top-level table, the key that names it, and typed reads of its members.
// Owned by whoever made it, mostly a configuration.

#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class JSONFile {
public:
    static constexpr const char* HASH_KEY = ":hash"; // names the revision of the content
    static constexpr const char* VEVOVOV_TAG = "JSONFile";
    static constexpr const char* RESOURCES_FILE_PATH = "Configs/";
    static constexpr const char* PACK_DEFINITION_FILE_KEY = "PackDefinition";

    // The built-in text of a key: the one for this store if asked for, else the common one. Empty when there is
    // neither.
    static std::string DefaultPathWithKey(std::string_view key, bool appendPlatform);
    static bool CheckResourcesFileExists(std::string_view path);

    // Reads a built-in text ("Configs/…") or a file on disk. One that is missing changes nothing.
    void Initialize(std::string_view path);
    // Text that holds no table gives an empty one; an empty text changes nothing.
    void ParseFromString(std::string_view json);

    Engine::Table& Values(); // made on first access
    const Engine::Table& Values() const;
    void SetValues(Engine::Table values) { m_Values = std::move(values); }
    const std::string& FileKey() const { return m_FileKey; }
    void SetFileKey(std::string key) { m_FileKey = std::move(key); }

    // The fallback only for a missing member; one of another kind raises std::invalid_argument.
    std::string GetStringValue(std::string_view key, std::string_view fallback) const;
    int GetIntValue(std::string_view key, int fallback) const; // cut towards zero
    float GetFloatValue(std::string_view key, float fallback) const;
    double GetDoubleValue(std::string_view key, double fallback) const;
    bool GetBoolValue(std::string_view key, bool fallback) const;
    JsonValue GetObjectValue(std::string_view key, const JsonValue& fallback) const;
    bool ContainsKey(std::string_view key) const;
    std::vector<std::string> GetAllKeys() const;
    std::string GetHash() const;

    // Empty when nothing was ever parsed.
    std::string ToJson(bool sortKeysAlphabetically) const;
    std::string JSONDataFromSwrve(std::string_view version) const;
    bool UpdateFromSwrve(std::string_view version) const { return false; }

    // Replaces &#65; (or &#x41;) by the character. Within a text of the JSON it can't end or change that text.
    static std::string DecodeHtmlChars(std::string_view text, bool hexadecimal);
    static std::string DecodeChars(std::string_view text);

    // Sets a value deep inside a table by a path such as "a.b[2].c". Only what is there already is changed.
    static void SetNestedValue(std::string_view path, Engine::Table& table, const JsonValue& value);

    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    template <class... Arguments>
    static void LogWarningFormat(std::string_view format, const Arguments&... arguments) {
        LogWarning(Engine::Text::Format(format, arguments...));
    }

private:
    void ParseDataFromResources(std::string_view path);
    void ParseDataFromFile(const std::string& path);
    void ParseData(std::string_view json);

    std::string m_DataFilePath;
    std::string m_FileKey;
    std::optional<Engine::Table> m_Values;
};
