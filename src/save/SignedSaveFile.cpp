/*
 * Keeps a table of values in memory and stores it as JSON with a SHA-256 signature over the
 * values, the version and the salts. Load takes over a file's content only when the signature fits
 * or the format can be upgraded. Changed values stay in memory, and the signature held beside them
 * is out of date until Sign computes it anew for writing. Keys and values are first brought into
 * the form that reading gives back, so that the signature comes out the same afterwards.
 */
#include "save/SignedSaveFile.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "save/SigningTexts.h"

#include <algorithm>
#include <cmath>

using Engine::Table;
namespace Digests = Engine::Digests;
namespace Files = Engine::Files;
namespace Text = Engine::Text;

namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
// Set once a file of the present version was written here: from then on none of the first version is taken any more,
// since its signature isn't checked.
constexpr const char* WasWrittenKey = "SignedSaveFile.WasWritten";

// The shared empty table spares callers a null test. A found table is returned by reference and
// lives only as long as the one passed in.
const Table& MemberTable(const Table& table, std::string_view key) {
    static const Table none;
    const JsonValue* member = table.Find(key);
    const Table* found = member ? member->Get<Table>() : nullptr;
    return found ? *found : none;
}

// Gives the text that goes into the hash. Numbers are expected as double, as AsStored and the
// decoder leave them; a value of none adds nothing beyond its key.
std::string TextOf(const JsonValue& value) {
    if (const auto* number = value.Get<double>()) return ZuvekJson::numberText(*number);
    if (const auto* text = value.Get<std::string>()) return *text;
    if (const auto* flag = value.Get<bool>()) return Text::From(*flag);
    return value.IsNone() ? "" : ZuvekJson::jsonEncode(value, false, true).value_or("");
}

std::string AsUtf8(std::string_view text) {
    std::string stored;
    for (const char32_t point : Text::ToCodePoints(text))
        Text::AppendCodePoint(stored, point);
    return stored;
}

// As it will be read back from the file: the signature is made over this form. JSON has no number for infinity.
JsonValue AsStored(const JsonValue& value) {
    if (const auto* text = value.Get<std::string>()) return AsUtf8(*text);
    // An int or float becomes a double, so 5 is held as 5.0, the type that TextOf and
    // UpgradeFormat look for.
    std::optional<double> number;
    if (const auto* held = value.Get<int>()) number = *held;
    if (const auto* held = value.Get<float>()) number = *held;
    if (const auto* held = value.Get<double>()) number = *held;
    if (!number) return value;
    return std::isfinite(*number) ? JsonValue(*number) : JsonValue(ZuvekJson::numberText(*number));
}

} // namespace

// The first argument is the computed signature, the second the one found in the file. The base is
// built before the members, so the message is formed while the arguments still hold their values.
InvalidSignatureException::InvalidSignatureException(std::string signature, std::optional<std::string> expected,
                                                     std::string signedData)
    : std::runtime_error(Text::Format("Signature=\"{0}\", Expected=\"{1}\", SignedData=\"{2}\"",
                                      Digests::ToBase64(signature), Digests::ToBase64(expected.value_or("")),
                                      signedData)),
      m_Signature(std::move(signature)), m_ExpectedSignature(std::move(expected)), m_SignedData(std::move(signedData)) {
}

SignedSaveFile::SignedSaveFile(std::string path, std::vector<std::string> salts)
    : m_FilePath(std::move(path)), m_Salts(std::move(salts)),
      m_Content{{"Signed", Table{{"Data", Table()}, {"Version", double(CurrentVersion)}}}} {
    m_Content.Set("Signature", Digests::ToBase64(ComputeSignature(m_Content)));
}

void SignedSaveFile::Load() {
    // A missing file is no failure: the content held so far stays, and so does the trust mark.
    if (!Files::Exists(m_FilePath)) return;
    const std::string failure = Text::Format("Failed to read content from file (\"{0}\")", m_FilePath);
    const auto text = Files::Read(m_FilePath);
    if (!text) throw SaveFileError(failure);
    JsonValue decoded;
    try {
        std::string_view json = *text;
        if (json.starts_with(ByteOrderMark)) json.remove_prefix(ByteOrderMark.size());
        decoded = ZuvekJson::jsonDecode(json);
    } catch (const JsonFormatError& error) {
        throw SaveFileError(failure + ": " + error.what());
    }
    Table* content = decoded.Get<Table>();
    // JSON of another type returns quietly as well, so a caller has to ask IsTrusted too.
    if (!content) return;

    m_IsTrusted = IsSignatureValid(*content);
    if (m_IsTrusted) {
        m_Content = std::move(*content);
        FileLoaded.Raise(*this);
        return;
    }
    // The upgrade writes the file itself, so this way out raises FileSaved instead of FileLoaded,
    // and a failed write leaves as a SaveFileError.
    if (UpgradeFormat(*content)) return;
    const JsonValue* embedded = content->Find("Signature");
    const auto* signature = embedded ? embedded->Get<std::string>() : nullptr;
    throw InvalidSignatureException(
        ComputeSignature(*content), signature ? Digests::FromBase64(*signature) : std::nullopt,
        ZuvekJsonExtensions::toJson(MemberTable(MemberTable(*content, "Signed"), "Data")).value_or(""));
}

// Gives -1 without a "Signed" table, and 0 when the version is missing, not a number or out of
// range. The limits keep the cast within int; 2.7 becomes 2.
int SignedSaveFile::GetVersion(const Table& content) {
    const JsonValue* signedPart = content.Find("Signed");
    if (!signedPart || !signedPart->Is<Table>()) return -1;
    const JsonValue* version = signedPart->Get<Table>()->Find("Version");
    const double* number = version ? version->Get<double>() : nullptr;
    return number && *number > -1e9 && *number < 1e9 ? int(*number) : 0;
}

// The first version's files were never signed this way. They are known by a number among their values.
bool SignedSaveFile::UpgradeFormat(const Table& content) {
    const Table& data = MemberTable(MemberTable(content, "Signed"), "Data");
    const bool hasNumber =
        std::any_of(data.begin(), data.end(), [](const auto& entry) { return entry.second.template Is<double>(); });
    if (GetVersion(content) != 1 || !hasNumber || Engine::Preferences::Has(WasWrittenKey)) return false;
    m_Content = content;
    // Changed before Save, because the version is part of what is signed. The pointer can't be
    // null here: GetVersion gave 1, so "Signed" is a table.
    m_Content["Signed"].Get<Table>()->Set("Version", double(CurrentVersion));
    Save();
    return true;
}

// Joins the prefix, the version, each key with its value's text, the salts in their given order
// and the suffix. With version 2 and the texts a="x" and b="y", the part between prefix and salts
// is "2axby". Changing this form makes the signatures of existing files fail.
std::string SignedSaveFile::PrepareHashInput(const Table& content) const {
    std::string input = SigningTexts::Prefix;
    if (const int version = GetVersion(content); version >= 0) input += Text::From(version);
    std::vector<const Table::Entry*> entries;
    for (const auto& entry : MemberTable(MemberTable(content, "Signed"), "Data"))
        entries.push_back(&entry);
    // Sorting frees the signature from the table's own order, which may differ after reading.
    std::sort(entries.begin(), entries.end(),
              [](const auto* a, const auto* b) { return Text::CompareWords(a->first, b->first) < 0; });
    for (const Table::Entry* entry : entries)
        input += entry->first + TextOf(entry->second);
    for (const std::string& salt : m_Salts)
        input += salt;
    return input + SigningTexts::Suffix;
}

std::string SignedSaveFile::ComputeSignature(const Table& content) const {
    return Digests::Sha256(PrepareHashInput(content));
}

bool SignedSaveFile::IsSignatureValid(const Table& content) const {
    const JsonValue* member = content.Find("Signature");
    const auto* text = member ? member->Get<std::string>() : nullptr;
    if (!text || text->empty()) return false;
    // Text that can't be decoded gives an empty optional, which is unequal to the computed
    // signature.
    return Digests::FromBase64(*text) == ComputeSignature(content);
}

const Table& SignedSaveFile::Data() const {
    return MemberTable(MemberTable(m_Content, "Signed"), "Data");
}

// Puts in the two tables where they are missing or of another type, so writers get a real place to
// write to; Data() changes nothing and gives an empty table instead.
Table& SignedSaveFile::MutableData() {
    JsonValue& signedPart = m_Content["Signed"];
    if (!signedPart.Is<Table>()) signedPart = Table();
    JsonValue& data = (*signedPart.Get<Table>())["Data"];
    if (!data.Is<Table>()) data = Table();
    return *data.Get<Table>();
}

float SignedSaveFile::Load(std::string_view key, float otherwise) const {
    return HashtableExtensions::GetValue<float>(Data(), key, otherwise);
}
int SignedSaveFile::Load(std::string_view key, int otherwise) const {
    return HashtableExtensions::GetValue<int>(Data(), key, otherwise);
}
std::string SignedSaveFile::Load(std::string_view key, std::string_view otherwise) const {
    return HashtableExtensions::GetValue<std::string>(Data(), key, std::string(otherwise));
}
bool SignedSaveFile::ContainsKey(std::string_view key) const {
    return Data().Has(key);
}

void SignedSaveFile::Save(std::string_view key, const JsonValue& value) {
    MutableData().Set(AsUtf8(key), AsStored(value));
    // Listeners get the key as it was passed in, not its stored form.
    ValueSet.Raise(*this, std::string(key));
}
void SignedSaveFile::Remove(std::string_view key) {
    if (MutableData().Remove(key)) KeyRemoved.Raise(*this, std::string(key));
}
// Replaces all values without raising ValueSet. The argument must not be this object's own table,
// which is emptied before the argument is read.
void SignedSaveFile::SetSignedData(const Table& data) {
    Table& entries = MutableData();
    entries.Clear();
    for (const auto& [key, value] : data)
        entries.Set(AsUtf8(key), AsStored(value));
}
void SignedSaveFile::Clear() {
    MutableData().Clear();
}

std::string SignedSaveFile::Sign() {
    // Computed from the values in memory; the check below computes it again from the encoded text,
    // so a value that changes on the way is noticed before writing.
    m_Content.Set("Signature", Digests::ToBase64(ComputeSignature(m_Content)));
    const auto json = ZuvekJson::jsonEncode(m_Content);
    // What couldn't be read back must not take the place of a good file.
    if (!json || !IsSignatureValid(ZuvekJsonExtensions::hashtableFromJson(*json)))
        throw SaveFileError(Text::Format("Failed to write content to file (\"{0}\")", m_FilePath));
    return std::string(ByteOrderMark) + *json;
}

bool SignedSaveFile::Save() {
    // Withdrawn first, so that an exception from signing or writing leaves the content untrusted.
    m_IsTrusted = false;
    if (!Files::Write(m_FilePath, Sign()))
        throw SaveFileError(Text::Format("Failed to write content to file (\"{0}\")", m_FilePath));
    SetSaved(true);
    return true;
}

// Success also shuts out first-version files from now on, through WasWrittenKey. A failure only
// takes the trust away and raises no event.
void SignedSaveFile::SetSaved(bool wasSaved) {
    m_IsTrusted = wasSaved;
    if (!wasSaved) return;
    Engine::Preferences::SetInt(WasWrittenKey, 1);
    FileSaved.Raise(*this);
}
