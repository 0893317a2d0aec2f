/*
 * Reads a JSON table from disk into m_Hashtable, answers typed reads from it and writes the whole
 * table back on each change. Load must come first: it fills the table and also settles, through
 * m_ExternalFilePath, which folder all later paths point to. Failed reads and writes are reported
 * to telemetry on the way in, while Save only returns false. The digest functions work on a text
 * handed to them and don't touch the table.
 */
#include "save/EncryptedSaveFile.h"

#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"
#include "engine/platform/Machine.h"
#include "native/Utils.h"
#include "save/AndroidFileStorage.h"
#include "save/SaveManager.h"
#include "save/SaveManagerTelemetry.h"

namespace Digests = Engine::Digests;
namespace Files = Engine::Files;
namespace Text = Engine::Text;

namespace {

// Text comes back as it is, without JSON quotes; a number such as 12 becomes "12". A stored null,
// or a value that can't be encoded, gives empty text.
std::string TextOf(const JsonValue& value) {
    if (const auto* text = value.Get<std::string>()) return *text;
    if (const auto* flag = value.Get<bool>()) return Text::From(*flag);
    return value.IsNone() ? "" : ZuvekJson::jsonEncode(value).value_or("");
}

// Low byte first, without a byte order mark: "A" becomes 41 00. A code point above FFFF is split
// into two surrogates: for 1F600 the rest is F600, which gives D83D and DE00, so the bytes 3D D8
// 00 DE.
std::string ToUtf16Bytes(std::string_view text) {
    std::string bytes;
    const auto append = [&](char32_t unit) { bytes += {char(unit & 0xFF), char(unit >> 8)}; };
    for (const char32_t point : Text::ToCodePoints(text)) {
        if (point < 0x10000) {
            append(point);
        } else {
            append(0xD800 + ((point - 0x10000) >> 10));
            append(0xDC00 + ((point - 0x10000) & 0x3FF));
        }
    }
    return bytes;
}

} // namespace

EncryptedSaveFile::EncryptedSaveFile(const std::string& folder, const std::string& fileName)
    : m_FilePath(folder + "/"), m_Filename(fileName + FILE_EXTENSION), m_Hashname(fileName + HASH_EXTENSION),
      m_UseUniqueIdentifier(SaveManager::m_UseUniqueIdentifierInEncryption) {}

const std::string& EncryptedSaveFile::GetDeviceUniqueIdentifier() {
    return Engine::Machine::GetUniqueId();
}

// Both parts end in a slash, so a file name can be appended directly. An empty m_ExternalFilePath
// means the internal folder.
std::string EncryptedSaveFile::GetFolder() const {
    return (m_ExternalFilePath.empty() ? Utils::PersistentDataPath() + "/" : m_ExternalFilePath) + m_FilePath;
}

void EncryptedSaveFile::Load() {
    m_Hashtable.Clear();
    const std::string json = ReadSaveData();
    JsonValue decoded;
    try {
        decoded = ZuvekJson::jsonDecode(json);
    } catch (const JsonFormatError&) { // like everything else that isn't a table
    }
    const auto* table = decoded.Get<Engine::Table>();
    // The old table is already cleared here, so after the exception no value of an earlier Load is
    // left.
    if (!table) throw SaveFileError(Text::Format("Failed to read content from file (\"{0}\")", FilePath()));
    m_Hashtable = *table;
    DoModuleUpdate();
}

std::string EncryptedSaveFile::ReadSaveData() {
    m_ExternalFilePath.clear();
    // The path is worked out at each call: the same function reads the internal file first and,
    // once m_ExternalFilePath is set, the external one.
    const auto read = [this]() -> std::string {
        if (auto text = Files::Read(GetSaveFileFullPath())) return *text;
        SaveManagerTelemetry::SendEvent(LOG_TYPE, SaveManagerTelemetry::eEventType::SAVE_FILE_READ_EXCEPTION);
        return "";
    };
    if (Files::Exists(GetSaveFileFullPath()))
        if (std::string text = read(); !text.empty()) return text;
    const std::string external = AndroidFileStorage::ExternalFilesPath();
    if (external.empty()) return "";
    m_ExternalFilePath = external + "/";
    std::string text = read();
    // Without a text from there, later writes must go to the internal folder again.
    if (text.empty()) m_ExternalFilePath.clear();
    return text;
}

// Writes the table back to where it was just read from. A failed write sends two events but
// doesn't throw, since the values in memory are still good.
void EncryptedSaveFile::DoModuleUpdate() {
    using eEventType = SaveManagerTelemetry::eEventType;
    const auto json = ZuvekJsonExtensions::toJson(m_Hashtable);
    const bool wasWritten = json && Files::Write(GetSaveFileFullPath(), *json);
    if (!wasWritten) SaveManagerTelemetry::SendEvent(LOG_TYPE, eEventType::SAVE_FILE_WRITE_EXCEPTION);
    SaveManagerTelemetry::SendEvent(LOG_TYPE,
                                    wasWritten ? eEventType::MODULE_UPDATE_SUCCESS : eEventType::MODULE_UPDATE_FAILURE);
}

int EncryptedSaveFile::Load(std::string_view key, int otherwise) const {
    const JsonValue* value = m_Hashtable.Find(key);
    // The detour through text lets a number that was stored as text, even with spaces around it,
    // be read too; what isn't a number gives the default.
    return value ? Text::ToInt(Text::Trimmed(TextOf(*value))).value_or(otherwise) : otherwise;
}
float EncryptedSaveFile::Load(std::string_view key, float otherwise) const {
    const JsonValue* value = m_Hashtable.Find(key);
    return value ? Text::ToFloat(Text::Trimmed(TextOf(*value))).value_or(otherwise) : otherwise;
}
std::string EncryptedSaveFile::Load(std::string_view key, std::string_view otherwise) const {
    const JsonValue* value = m_Hashtable.Find(key);
    return value ? TextOf(*value) : std::string(otherwise);
}

void EncryptedSaveFile::Save(std::string_view key, const JsonValue& value) {
    m_Hashtable.Set(key, value);
    Save();
}
void EncryptedSaveFile::Remove(std::string_view key) {
    m_Hashtable.Remove(key);
    Save();
}
// An empty table is not written: the result is false and the file on disk stays as it was.
bool EncryptedSaveFile::Save() {
    const auto json = ZuvekJsonExtensions::toJson(m_Hashtable);
    return !m_Hashtable.IsEmpty() && json && Files::Write(GetSaveFileFullPath(), *json);
}

void EncryptedSaveFile::Delete() {
    Files::Delete(GetSaveFileFullPath());
    Files::Delete(GetHashFileFullPath());
    m_Hashtable.Clear();
}

bool EncryptedSaveFile::WriteHashData(std::string_view text) const {
    if (Files::Write(GetHashFileFullPath(), CreateHashFromString(text))) return true;
    SaveManagerTelemetry::SendEvent(LOG_TYPE, SaveManagerTelemetry::eEventType::HASH_WRITE_EXCEPTION);
    return false;
}

// The order of the parts, the UTF-16 bytes and the choice about the device's id all enter the
// digest; a change to one of them gives another digest for the same text.
std::string EncryptedSaveFile::CreateHashFromString(std::string_view text) const {
    std::string input = ENCRYPTION_PREFIX;
    if (m_UseUniqueIdentifier) input += GetDeviceUniqueIdentifier();
    return Digests::Sha256(ToUtf16Bytes(input + std::string(text) + ENCRYPTION_SUFFIX));
}

// The bytes 0A and FF become "0A FF", with no space at the end.
std::string EncryptedSaveFile::BytesToString(std::string_view bytes) {
    std::string text;
    for (const char byte : bytes)
        text += (text.empty() ? "" : " ") + Text::Upper(Digests::ToHex({&byte, 1}));
    return text;
}
