#include "engine/platform/Preferences.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <map>
#include <utility>
#include <variant>

// The file has one entry a line: the type, the key and the value, both texts quoted with \n, \0, \\ and \" inside.
//     int "First launch" 1
//     text "Player.name" "Zoe"
// A last line, "end", tells that nothing is missing.

namespace Engine::Preferences {

namespace {

using Entry = std::variant<int, float, std::string>; // in the order of Type
constexpr std::string_view TypeNames[] = {"int", "float", "text"};
constexpr const char* EndLine = "end";

std::string Quoted(std::string_view text) {
    std::string quoted = "\"";
    for (const char c : text) {
        switch (c) {
        case '\0':
            quoted += "\\0";
            break;
        case '\n':
            quoted += "\\n";
            break;
        case '\r':
            quoted += "\\r";
            break;
        case '\\':
        case '"':
            quoted += '\\';
            [[fallthrough]];
        default:
            quoted += c;
        }
    }
    return quoted + '"';
}

// Takes a quoted text from the front of the line.
std::optional<std::string> TakeQuoted(std::string_view& line) {
    if (!line.starts_with('"')) return std::nullopt;
    std::string text;
    for (size_t i = 1; i < line.size(); ++i) {
        if (line[i] == '"') {
            line.remove_prefix(i + 1);
            return text;
        }
        if (line[i] == '\\' && ++i < line.size())
            text += line[i] == '0' ? '\0' : line[i] == 'n' ? '\n' : line[i] == 'r' ? '\r' : line[i];
        else if (i < line.size())
            text += line[i];
    }
    return std::nullopt;
}

class Store : public Object {
public:
    Store() : m_Path(Folders::Data() + "/preferences"), m_BackupPath(m_Path + ".backup") { Load(); }
    ~Store() override { Save(); }

    const Entry* Find(std::string_view key) const {
        const auto entry = m_Entries.find(key);
        return entry == m_Entries.end() ? nullptr : &entry->second;
    }
    const std::map<std::string, Entry, std::less<>>& Entries() const { return m_Entries; }

    void Set(std::string_view key, Entry value) {
        const auto entry = m_Entries.find(key);
        if (entry == m_Entries.end())
            m_Entries.emplace(key, std::move(value));
        else if (entry->second == value)
            return;
        else
            entry->second = std::move(value);
        m_IsChanged = true;
    }
    void Delete(std::string_view key) {
        const auto entry = m_Entries.find(key);
        if (entry == m_Entries.end()) return;
        m_Entries.erase(entry);
        m_IsChanged = true;
    }
    void DeleteAll() {
        m_IsChanged |= !m_Entries.empty();
        m_Entries.clear();
    }

    bool IsChanged() const { return m_IsChanged; }

    bool Save() {
        if (!m_IsChanged && m_WritesUnderWay == 0) return true; // what is still on its way could be dropped at the end
        const std::string content = Write();
        if (!KeepDamaged() || !Files::Write(m_Path, content)) return false;
        Files::Write(m_BackupPath, content);
        m_IsChanged = false;
        return true;
    }
    void SaveInBackground() {
        if (!m_IsChanged || !KeepDamaged()) return;
        m_IsChanged = false;
        ++m_WritesUnderWay;
        const std::string content = Write();
        Files::WriteInBackground(m_Path, content, {this, &Store::OnWritten});
        Files::WriteInBackground(m_BackupPath, content);
    }

private:
    void OnWritten(bool wasWritten) {
        --m_WritesUnderWay;
        m_IsChanged |= !wasWritten;
    }

    std::string Write() const {
        std::string content;
        for (const auto& [key, value] : m_Entries) {
            content += TypeNames[value.index()];
            content += ' ' + Quoted(key) + ' ';
            if (const auto* text = std::get_if<std::string>(&value))
                content += Quoted(*text);
            else if (const auto* number = std::get_if<float>(&value))
                content += Text::From(*number);
            else
                content += Text::From(std::get<int>(value));
            content += '\n';
        }
        return content + EndLine + '\n';
    }

    // What couldn't be understood stays for whoever can mend it.
    bool KeepDamaged() {
        const std::string place = m_Path + ".damaged";
        if (m_IsDamaged && !Files::Copy(m_Path, place) && !Files::Move(m_Path, place)) return false;
        m_IsDamaged = false;
        return true;
    }

    // What a lost or damaged file no longer says comes from the backup.
    void Load() {
        const bool isWhole = ReadFile(m_Path);
        m_IsDamaged = !isWhole && Files::Exists(m_Path);
        if (isWhole) return;
        auto readable = std::exchange(m_Entries, {});
        ReadFile(m_BackupPath);
        m_IsChanged = !m_Entries.empty();
        readable.merge(m_Entries);
        m_Entries = std::move(readable);
    }

    bool ReadFile(const std::string& path) {
        const auto content = Files::Read(path);
        if (!content) return false;
        bool isWhole = true, hasEnd = false;
        int number = 0;
        for (std::string_view line : Text::Split(*content, '\n')) {
            ++number;
            hasEnd |= line == EndLine;
            if (line.empty() || line == EndLine || ReadLine(line)) continue;
            Log::Error("{0}:{1}: this isn't an entry (type, \"key\", value); it is left out", path, number);
            isWhole = false;
        }
        return isWhole && hasEnd;
    }

    bool ReadLine(std::string_view line) {
        const std::string_view type = line.substr(0, line.find(' '));
        line.remove_prefix(std::min(type.size() + 1, line.size()));
        const auto key = TakeQuoted(line);
        if (!key || !line.starts_with(' ')) return false;
        line.remove_prefix(1);
        if (type == TypeNames[0]) {
            if (const auto value = Text::ToInt(line)) return m_Entries.insert_or_assign(*key, *value), true;
        } else if (type == TypeNames[1]) {
            if (const auto value = Text::ToFloat(line)) return m_Entries.insert_or_assign(*key, *value), true;
        } else if (type == TypeNames[2]) {
            const auto value = TakeQuoted(line);
            if (value && line.empty()) return m_Entries.insert_or_assign(*key, *value), true;
        }
        return false;
    }

    std::string m_Path, m_BackupPath;
    std::map<std::string, Entry, std::less<>> m_Entries;
    bool m_IsChanged = false;
    int m_WritesUnderWay = 0; // in the background, until their answers have come
    bool m_IsDamaged = false;
};

Static<Store> s_Store;

template <class T>
T Get(std::string_view key, T fallback) {
    const Entry* entry = s_Store->Find(key);
    const T* value = entry ? std::get_if<T>(entry) : nullptr;
    return value ? *value : std::move(fallback);
}

} // namespace

std::optional<Type> TypeOf(std::string_view key) {
    const Entry* entry = s_Store->Find(key);
    if (!entry) return std::nullopt;
    return Type(entry->index());
}
bool Has(std::string_view key) {
    return s_Store->Find(key) != nullptr;
}
std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const auto& [key, value] : s_Store->Entries())
        keys.push_back(key);
    return keys;
}

int GetInt(std::string_view key, int fallback) {
    return Get<int>(key, fallback);
}
float GetFloat(std::string_view key, float fallback) {
    return Get<float>(key, fallback);
}
std::string GetText(std::string_view key, std::string_view fallback) {
    return Get<std::string>(key, std::string(fallback));
}

void SetInt(std::string_view key, int value) {
    s_Store->Set(key, value);
}
void SetFloat(std::string_view key, float value) {
    s_Store->Set(key, value);
}
void SetText(std::string_view key, std::string_view value) {
    s_Store->Set(key, std::string(value));
}

void Delete(std::string_view key) {
    s_Store->Delete(key);
}
void DeleteAll() {
    s_Store->DeleteAll();
}
bool Save() {
    return s_Store->Save();
}
void SaveInBackground() {
    s_Store->SaveInBackground();
}
bool HasUnsavedChanges() {
    return s_Store->IsChanged();
}

} // namespace Engine::Preferences
