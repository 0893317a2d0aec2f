/*
 * Compares the keys that content asks for with the tables of texts. Look and Need collect the
 * uses, so they must have run for all content before FindErrors is called. ListKeys and FindGaps
 * don't depend on the uses. The tables aren't kept: each question reads them again.
 */
#include "tools/check_content/Texts.h"

#include "config/DynamicConfiguration.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "localization/ContentProviders.h"
#include "localization/LocalizationConfiguration.h"

#include <algorithm>

namespace {

// The fields that hold the key of a text, in scenes, templates and recipes.
constexpr std::string_view KeyFields[] = {"localizedKey",   "localizationKey", "portraitLocalizationKey",
                                          "instructionKey", "ingredientKey",   "instructionSectionKey"};

// The callers use only the keys, so it makes no difference to them whose text stays when both
// providers have one.
StringTable ReadAll(const Locale& locale) {
    StringTable texts = XmlContentProvider().GetStrings(locale, "");
    texts.merge(JsonContentProvider().GetStrings(locale, ""));
    return texts;
}

// Visits an element before its children, and so goes through the document from top to bottom.
template <class Visit>
void ForEachElement(Engine::XmlElement element, Visit visit) {
    visit(element);
    for (const Engine::XmlElement& child : element.Children())
        ForEachElement(child, visit);
}

} // namespace

void Texts::Look(const std::string& file) {
    // A file that can't be read counts as empty, and one that doesn't parse adds no uses.
    const auto document = Engine::XmlDocument::Parse(Engine::Files::Read(file).value_or(""), file);
    if (!document) return;
    ForEachElement(document->Root(), [this](const Engine::XmlElement& element) {
        // An element may hold several of these fields, and each is a use of its own. An empty key
        // asks for nothing.
        for (std::string_view field : KeyFields)
            if (auto key = element.Attribute(field.data()); key && !key->empty())
                m_Uses.push_back({*key, element.Place()});
    });
}

std::vector<std::string> Texts::ListKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, text] : ReadAll(*Locale::Parse("en")))
        keys.push_back(key);
    return keys;
}

std::vector<std::string> Texts::FindErrors() const {
    const StringTable english = ReadAll(*Locale::Parse("en"));
    std::vector<std::string> errors;
    // A key that is missing in two places is told twice, once for each place.
    for (const Use& use : m_Uses)
        if (!english.contains(use.key)) errors.push_back(use.place + ": there is no English text '" + use.key + "'");
    const auto configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
    configuration->Load();
    for (const Locale& locale : configuration->SupportedLocales())
        for (const auto& [key, text] : ReadAll(locale))
            if (!english.contains(key))
                errors.push_back("'" + key + "' exists in '" + locale.ID() + "' but not in English");
    return errors;
}

std::vector<std::string> Texts::FindGaps() const {
    const StringTable english = ReadAll(*Locale::Parse("en"));
    const auto configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
    configuration->Load();
    std::vector<std::string> gaps;
    for (const Locale& locale : configuration->SupportedLocales()) {
        StringTable texts;
        // A text that a fallback has isn't missing. English is left out, since it has all the keys
        // that are compared below and would hide every gap; only for English itself does it count.
        for (const Locale& fallback : configuration->GetFallbacks(locale))
            if (fallback.ID() != "en" || locale.ID() == "en") texts.merge(ReadAll(fallback));
        std::string missing;
        int count = 0;
        for (const auto& [key, text] : english) {
            if (texts.contains(key)) continue;
            missing += (count++ ? ", " : "") + key;
        }
        if (count)
            gaps.push_back("The language '" + locale.ID() + "' lacks " + std::to_string(count) + " texts: " + missing);
    }
    return gaps;
}
