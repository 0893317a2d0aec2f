/*
 * Compares contents apart from their revision, copies them and writes them to disk. Tables are
 * compared by HoldsAll, which calls IsEqualByValue for the members in turn, so the comparison
 * reaches every depth.
 */
#include "config/json/JSONFileExtensions.h"

#include "engine/platform/Files.h"

using Engine::List;
using Engine::Table;

namespace {

bool HoldsAll(const Table& members, const Table& of) {
    for (const auto& [key, value] : of) {
        const JsonValue* other = members.Find(key);
        // The revision may differ or be missing on either side.
        if (key != JSONFile::HASH_KEY && (!other || !JSONFileExtensions::IsEqualByValue(*other, value))) return false;
    }
    return true;
}

} // namespace

bool JSONFileExtensions::IsEqualByValue(const JSONFile* a, const JSONFile* b) {
    if (a == b) return true;
    // Both directions are needed: {a, b} holds all of {a}, yet the two differ. A file without
    // content equals one with an empty table.
    return a && b && HoldsAll(a->Values(), b->Values()) && HoldsAll(b->Values(), a->Values());
}

bool JSONFileExtensions::IsEqualByValue(const JsonValue& a, const JsonValue& b) {
    if (const auto* table = a.Get<Table>()) {
        const auto* other = b.Get<Table>();
        return other && HoldsAll(*table, *other) && HoldsAll(*other, *table);
    }
    if (const auto* list = a.Get<List>()) {
        const auto* other = b.Get<List>();
        // In lists the order counts, and so does the length.
        return other && std::equal(list->begin(), list->end(), other->begin(), other->end(),
                                   [](const JsonValue& x, const JsonValue& y) { return IsEqualByValue(x, y); });
    }
    return a == b;
}

std::unique_ptr<JSONFile> JSONFileExtensions::Clone(const JSONFile& json) {
    return std::make_unique<JSONFile>(json);
}

void JSONFileExtensions::WriteFile(const JSONFile& json, const std::string& path) {
    if (path.empty()) return;
    // When a value can't be encoded nothing is written, and a file already at the path stays as it
    // was.
    if (const auto text = ZuvekJson::jsonEncode(json.Values(), true)) Engine::Files::Write(path, *text);
}
