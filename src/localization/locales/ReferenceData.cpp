/*
 * Reads the code lists from JSON resources into one shared instance and answers lookups from them.
 * Get loads them while the languages, regions or scripts are empty. Locale uses both kinds of
 * answer: Has sorts out the parts of a text, and the Get methods for single parts fill in their
 * other codes and names.
 */
#include "localization/locales/ReferenceData.h"

#include "config/json/JsonConvert.h"
#include "engine/base/Static.h"
#include "engine/resources/Resources.h"

#include <algorithm>

namespace {

Engine::Static<ReferenceData> s_Data;

std::string ReadText(const Engine::Table& item, std::string_view key) {
    const Engine::Value* member = item.Find(key);
    return member ? member->Or<std::string>("") : "";
}
// The values go by position, so their order must follow the struct's fields; a swap would compile
// and mix up the codes.
Language ReadLanguage(const Engine::Table& item) {
    return {ReadText(item, "Name"), ReadText(item, "Alpha2"), ReadText(item, "Alpha3B"), ReadText(item, "Alpha3T")};
}
Region ReadRegion(const Engine::Table& item) {
    return {ReadText(item, "Name"), ReadText(item, "Alpha2"), ReadText(item, "Alpha3"), ReadText(item, "Numeric")};
}
Script ReadScript(const Engine::Table& item) {
    return {ReadText(item, "Name"), ReadText(item, "Alpha4")};
}

// A missing file, unreadable JSON or absent "Items" gives an empty list rather than an error.
// Entries that aren't tables are passed over.
template <class T>
std::vector<T> ReadList(const char* path, T (*read)(const Engine::Table& item)) {
    std::vector<T> list;
    const auto file = Engine::Resources::Load<Engine::TextResource>(path);
    const auto content = file ? JsonConvert::Deserialize<Engine::Table>(file->GetText()) : std::nullopt;
    const Engine::Value* items = content ? content->Find("Items") : nullptr;
    if (const auto* all = items ? items->Get<Engine::List>() : nullptr)
        for (const Engine::Value& item : *all)
            if (const auto* table = item.Get<Engine::Table>()) list.push_back(read(*table));
    return list;
}

template <class T>
bool HasOrIsEmpty(const std::vector<T>& list, const T& part) {
    return list.empty() || std::any_of(list.begin(), list.end(), [&](const T& one) { return part.Equals(one); });
}
template <class T>
T Complete(const std::vector<T>& list, const T& part) {
    // Searches from the end, so of several entries that share a code with the part the last one is
    // returned.
    auto found = std::find_if(list.rbegin(), list.rend(), [&](const T& one) { return part.Equals(one); });
    return found == list.rend() ? part : *found;
}

} // namespace

const ReferenceData& ReferenceData::Get() {
    if (!s_Data->IsLoaded()) s_Data->Load();
    return *s_Data;
}

void ReferenceData::Load() {
    m_Languages = ReadList("Configs/Localization/ISO-639", &ReadLanguage);
    m_Regions = ReadList("Configs/Localization/ISO-3166", &ReadRegion);
    m_Scripts = ReadList("Configs/Localization/ISO-15924", &ReadScript);
    // Areas join the regions only if no entry shares a code with them. The check also sees areas
    // added earlier in this loop, so of two alike the first stays.
    for (const Region& area : ReadList("Configs/Localization/UN-M49", &ReadRegion))
        if (std::none_of(m_Regions.begin(), m_Regions.end(), [&](const Region& one) { return one.Equals(area); }))
            m_Regions.push_back(area);
}

bool ReferenceData::Has(const Language& language) const {
    return HasOrIsEmpty(m_Languages, language);
}
bool ReferenceData::Has(const Region& region) const {
    return HasOrIsEmpty(m_Regions, region);
}
bool ReferenceData::Has(const Script& script) const {
    return HasOrIsEmpty(m_Scripts, script);
}

Language ReferenceData::GetLanguage(const Language& language) const {
    return Complete(m_Languages, language);
}
Region ReferenceData::GetRegion(const Region& region) const {
    // A region without codes would equal a listed entry that has none either, and take over its
    // name.
    return region.GetTag().empty() ? region : Complete(m_Regions, region);
}
Script ReferenceData::GetScript(const Script& script) const {
    return script.Alpha4.empty() ? script : Complete(m_Scripts, script);
}
