/*
 * Gathers the texts of a language's folder into one table. The two providers differ in how they
 * name the folder and in the Read they hand to ReadAll, which loads the files, skips empty ones
 * and merges the rest in the order they arrive. A Read reports a bad file by throwing a
 * runtime_error, which ReadAll catches file by file.
 */
#include "localization/ContentProviders.h"

#include "config/json/JsonConvert.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Xml.h"
#include "engine/resources/Resources.h"
#include "localization/locales/Locale.h"

#include <stdexcept>

namespace Text = Engine::Text;

namespace {

template <class Read>
StringTable ReadAll(const std::string& path, Read read) {
    StringTable texts;
    for (const auto& file : Engine::Resources::LoadAll<Engine::TextResource>(path)) {
        if (file->GetText().empty()) continue;
        // Read returns a finished table before the merge begins, so a file that throws halfway
        // leaves none of its texts behind.
        try {
            for (auto& [key, text] : read(file->GetText(), file->GetPath()))
                texts.insert_or_assign(key, std::move(text));
        } catch (const std::runtime_error& error) {
            Engine::Log::Error("{0} Those of the next language stand in.", error.what());
        }
    }
    return texts;
}

// Goes through the whole tree, at any depth. An entry without a key or without a value element is
// passed over, while an empty value counts as a text.
void ReadBelow(Engine::XmlElement element, StringTable& texts) {
    if (element.Name() == "LocalizedString") {
        const Engine::XmlElement key = element.Child("Key"), value = element.Child("Value");
        if (key && value && !key.Text().empty())
            texts.insert_or_assign(key.Text(), Text::Replaced(value.Text(), "\\n", "\n"));
    }
    for (const Engine::XmlElement& child : element.Children())
        ReadBelow(child, texts);
}

} // namespace

StringTable XmlContentProvider::GetStrings(const Locale& locale, std::string_view fileName) const {
    return ReadAll(Text::Format("XML/LocalizedStrings/{0}/{1}", GetZuvekLocaleID(locale), fileName), &Read);
}

// Two folders don't follow the rule at the end, so they are tested first: "es-419" gives "ES_LA",
// not "ES_419", and "zh-Hans" gives "ZH" whatever its region. "fr-CA" takes the rule and gives
// "FR_CA".
std::string XmlContentProvider::GetZuvekLocaleID(const Locale& locale) {
    const std::string& language = locale.GetLanguage().Alpha2;
    if (language == "ES" && locale.GetRegion().Numeric == "_419") return "ES_LA";
    if (language == "ZH" && locale.GetScript().Alpha4 == "HANS") return "ZH";
    return Text::Upper(Text::Replaced(locale.ID(), "-", "_"));
}

StringTable XmlContentProvider::Read(const std::string& content, const std::string& name) {
    const auto document = Engine::XmlDocument::Parse(content, name);
    if (!document) throw std::runtime_error("The texts of '" + name + "' can't be read.");
    StringTable texts;
    ReadBelow(document->Root(), texts);
    return texts;
}

StringTable JsonContentProvider::GetStrings(const Locale& locale, std::string_view fileName) const {
    return ReadAll(Text::Format("Configs/Localization/{0}/{1}", locale.ID(), fileName), &Read);
}

StringTable JsonContentProvider::Read(const std::string& content, const std::string& name) {
    const auto table = JsonConvert::Deserialize<Engine::Table>(content);
    if (!table) throw std::runtime_error("The texts of '" + name + "' can't be read.");
    StringTable texts;
    for (const auto& [key, value] : *table) {
        const auto* text = value.Get<std::string>();
        // One value of another type rejects the file as a whole, including the entries read before
        // it.
        if (!text) throw std::runtime_error("In '" + name + "', '" + key + "' is no text.");
        texts.insert_or_assign(key, *text);
    }
    return texts;
}
