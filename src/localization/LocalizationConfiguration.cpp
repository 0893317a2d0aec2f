/*
 * Reads the language settings from JSON and works out in which order locales are searched for what
 * one of them lacks. The overrides are a second configuration, created and loaded when this one is
 * enabled, and their updates are raised as updates of this one, so a listener needs a single
 * event. The chain that GetFallbacks builds decides the order; it begins with the locale asked for
 * and holds no ID twice.
 */
#include "localization/LocalizationConfiguration.h"

#include <algorithm>
#include <stdexcept>

namespace {

// None means that the member is missing or no table, which is not the same as an empty table: with
// an empty one, GetFallbacks still tries the locale's own parts. A target that is no text is kept
// as "", which ends a chain.
std::optional<Engine::OrderedMap<std::string>> ReadTags(const JSONFile& json, const char* key) {
    const JsonValue* member = json.Values().Find(key);
    const auto* table = member ? member->Get<Engine::Table>() : nullptr;
    if (!table) return std::nullopt;
    Engine::OrderedMap<std::string> tags;
    for (const auto& [from, to] : *table)
        tags.Set(from, to.Or<std::string>(""));
    return tags;
}

bool Contains(const std::vector<Locale>& locales, const std::string& id) {
    return std::any_of(locales.begin(), locales.end(), [&](const Locale& locale) { return locale.ID() == id; });
}
bool Contains(const std::vector<std::string>& tags, const std::string& tag) {
    return std::find(tags.begin(), tags.end(), tag) != tags.end();
}

} // namespace

const Engine::Table* OverridesConfiguration::Get(std::string_view localeID) const {
    const JsonValue* texts = m_Content.Find(localeID);
    return texts ? texts->Get<Engine::Table>() : nullptr;
}

void LocalizationConfiguration::OnEnabled() {
    SwrveDynamicConfiguration::OnEnabled();
    m_Overrides = Create<OverridesConfiguration>();
    // The handler is added before Load, so an update raised during loading isn't missed.
    m_Overrides->Updated.Add(this, &LocalizationConfiguration::OnOverridesUpdated);
    m_Overrides->Load();
}

void LocalizationConfiguration::OnDisabled() {
    SwrveDynamicConfiguration::OnDisabled();
    m_Overrides->Updated.Remove(this, &LocalizationConfiguration::OnOverridesUpdated);
}

void LocalizationConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const JsonValue* supported = json.Values().Find("SupportedLocales");
    const auto* tags = supported ? supported->Get<Engine::List>() : nullptr;
    // Checked before any member changes, so a rejected file leaves the earlier settings whole.
    if (!json.ContainsKey("DefaultLocale") || !tags)
        throw std::invalid_argument("The localization needs a 'DefaultLocale' and 'SupportedLocales'.");
    m_DefaultLocale = Locale::Parse(json.GetStringValue("DefaultLocale", ""));
    m_SupportedLocales.clear();
    // A tag that can't be parsed is dropped, and the others still count.
    for (const JsonValue& tag : *tags)
        if (auto locale = Locale::Parse(tag.Or<std::string>(""))) m_SupportedLocales.push_back(std::move(*locale));
    m_LocaleFallbacks = ReadTags(json, "LocaleFallbacks");
    m_CustomFallbacks = ReadTags(json, "CustomFallbacks").value_or(TagMap());
}

bool LocalizationConfiguration::IsSupported(const Locale& locale) const {
    return std::any_of(m_SupportedLocales.begin(), m_SupportedLocales.end(), [&](const Locale& supported) {
        return Engine::Text::EqualsIgnoringCase(supported.ID(), locale.ID());
    });
}

std::vector<Locale> LocalizationConfiguration::GetFallbacks(const Locale& locale) const {
    std::vector<Locale> chain = {locale};
    if (m_LocaleFallbacks) {
        // From tag to tag, as far as the map leads and no tag comes again.
        std::vector<std::string> used;
        std::string tag = locale.ID();
        // With "fr-CA" to "fr" and "fr" to "en", the chain becomes fr-CA, fr, en. The walk goes by
        // the map's own text, so a tag that can't be parsed adds no locale but may still lead on
        // to the next. The list of used tags ends a circle such as "a" to "b" to "a".
        while (const std::string* next = Contains(used, tag) ? nullptr : m_LocaleFallbacks->Find(tag)) {
            if (next->empty()) break;
            used.push_back(tag);
            tag = *next;
            if (auto parsed = Locale::Parse(tag); parsed && !Contains(chain, parsed->ID()))
                chain.push_back(std::move(*parsed));
        }
        // Then the locale's own parts: with the script, with the region, and the bare language.
        const std::vector<Locale> known = chain;
        // Comparing with the chain as it was before is enough, because the parts added below
        // differ from one another. If the map sends "zh-Hant-TW" to "en", the result is
        // zh-Hant-TW, en, zh-Hant, zh-TW, zh.
        auto add = [&](const Region& region, const Script& script) {
            Locale part(locale.GetLanguage(), region, script);
            if (!Contains(known, part.ID())) chain.push_back(std::move(part));
        };
        const bool hasScript = !locale.GetScript().GetTag().empty(), hasRegion = !locale.GetRegion().GetTag().empty();
        if (hasScript) add({}, locale.GetScript());
        if (hasRegion) add(locale.GetRegion(), {});
        if (hasScript || hasRegion) add({}, {});
    }
    // Counts by index because push_back may move the vector's storage. A circle in the map can't
    // keep this going, since a locale already in the chain isn't added again.
    for (size_t i = 0; i < chain.size(); ++i) { // what is added here is looked up too
        const std::string* next = m_CustomFallbacks.Find(chain[i].ID());
        auto parsed = next ? Locale::Parse(*next) : std::nullopt;
        if (parsed && !Contains(chain, parsed->ID())) chain.push_back(std::move(*parsed));
    }
    return chain;
}
