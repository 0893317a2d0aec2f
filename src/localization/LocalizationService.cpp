/*
 * Chooses the game's locale, gathers its texts and answers for texts and fonts. Refresh proposes
 * locales and SetLocale does the switch: it finds the supported one, loads its table, notes
 * whether the typewriter font is in use and then tells the listeners. The configuration's fallback
 * chain serves three ends here: choosing a locale, layering the texts and finding a font. GetText
 * reads what SetLocale stored and adapts the text for the script when it is asked for.
 */
#include "localization/LocalizationService.h"

#include "core/log/Vevovov.h"
#include "engine/graphics/text/Font.h"
#include "localization/AndroidInterop.h"
#include "localization/ContentProviders.h"
#include "localization/HindiProcessor.h"
#include "localization/LocalizationConfiguration.h"
#include "localization/SegmentationProcessor.h"
#include "save/SaveManager.h"

namespace Text = Engine::Text;

namespace {

constexpr const char* DEBUG_TAG = "Localization";
constexpr const char* PreferredLocaleKey = "Zuvek.Localization.Configurations.UserPreferences.PreferredLocale";

std::optional<Locale> LoadPreferredLocale() {
    // Without a save manager there is no preference, and Refresh goes on to the phone's locale.
    return SaveManager::IsInstanceNull() ? std::nullopt
                                         : Locale::Parse(SaveManager::Instance().Load(PreferredLocaleKey, ""));
}

// Merging moves over just the keys that the new table lacks. Texts A=1, B=2 overwritten with B=3
// give A=1, B=3.
void Overwrite(StringTable& texts, StringTable with) {
    with.merge(texts); // keeps its own
    texts = std::move(with);
}

} // namespace

LocalizationService::LocalizationService(const std::vector<LocalizedFont>& fonts) {
    // Tags are stored in lower case because GetFont looks them up that way. If two fonts name the
    // same tag, the later one is kept.
    for (const LocalizedFont& font : fonts)
        for (const std::string& tag : font.Locales())
            m_Fonts.insert_or_assign(Text::Lower(tag), font);
    m_Configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
    m_Configuration->Updated.Add(this, &LocalizationService::OnConfigurationUpdated);
    m_Configuration->Load();
}

LocalizationService::~LocalizationService() = default;

void LocalizationService::Refresh() {
    // The player's choice goes first, then the phone's, then the default. A candidate counts as
    // soon as something in its chain is supported: a preferred "fr-CA" that leads to a supported
    // "fr" wins over the phone's language. If none fits, the current locale stays.
    for (const auto& candidate : {LoadPreferredLocale(), GetSystemLocale(), GetDefaultLocale()}) {
        const auto supported = candidate ? FindSupported(*candidate) : std::nullopt;
        if (supported) return SetLocale(*supported);
    }
}

std::optional<Locale> LocalizationService::FindSupported(const Locale& locale) const {
    for (const Locale& candidate : GetFallbacks(locale))
        if (m_Configuration->IsSupported(candidate)) return candidate;
    return std::nullopt;
}

void LocalizationService::SetLocale(const Locale& locale) {
    // Resolved before anything is changed, so a locale without a supported fallback leaves the
    // present texts and font as they are.
    const auto supported = FindSupported(locale);
    if (!supported) {
        Vevovov::LogErrorFormat(DEBUG_TAG, "Locale unsupported: \"{0}\". Fallback cannot be determined.", locale.ID());
        return;
    }
    if (supported->ID() != locale.ID())
        Vevovov::LogWarningFormat(DEBUG_TAG, "Locale unsupported: \"{0}\". Using fallback: \"{1}\".", locale.ID(),
                                  supported->ID());
    // Texts, locale and font flag are all in place before the event is raised, so a listener that
    // asks for a text at once gets the new language.
    m_Content = LoadContent(*supported);
    m_Locale = supported;
    const LocalizedFont* font = GetFont(*supported, nullptr);
    // Kept as a flag so that GetText needn't search the fonts for each text.
    m_UsesTypewriterFont = font && font->Font() && font->Font()->GetPath() == HindiProcessor::FontPath;
    Vevovov::LogFormat(DEBUG_TAG, "Locale set: \"{0}\".", supported->ID());
    m_LocaleUpdated.Raise(*supported);
}

// Every later text takes the place of an earlier one: first all files, then those named "strings", then what the server
// sent; each time from the last fallback to the language itself.
StringTable LocalizationService::LoadContent(const Locale& locale) const {
    const XmlContentProvider xml;
    const JsonContentProvider json;
    const IContentProvider* const providers[] = {&xml, &json};
    const std::vector<Locale> chain = GetFallbacks(locale);
    StringTable texts;
    // The language is the outer loop: a nearer language beats a farther one in either format, and
    // within one language JSON beats XML.
    for (auto one = chain.rbegin(); one != chain.rend(); ++one)
        for (const IContentProvider* provider : providers)
            Overwrite(texts, provider->GetStrings(*one, ""));
    // Here the format is the outer loop, so a text from a JSON file named "strings" beats the XML
    // ones, even those of a nearer language.
    for (const IContentProvider* provider : providers)
        for (auto one = chain.rbegin(); one != chain.rend(); ++one)
            Overwrite(texts, provider->GetStrings(*one, "strings"));
    for (auto one = chain.rbegin(); one != chain.rend(); ++one)
        if (const Engine::Table* overrides = m_Configuration->GetOverrides(*one))
            for (const auto& [key, text] : *overrides) {
                if (const auto* held = text.Get<std::string>()) texts.insert_or_assign(key, *held);
                // The key goes even if a file supplied it, and GetText then gives the caller's
                // default. A nearer language, whose turn comes later, can still set it again.
                // Values that are neither text nor none change nothing.
                if (text.IsNone()) texts.erase(key); // it is taken back
            }
    return texts;
}

void LocalizationService::SetPreferredLocale(const std::optional<Locale>& locale) {
    // No preference is saved as an empty text, which replaces an earlier choice.
    if (!SaveManager::IsInstanceNull()) SaveManager::Instance().Save(PreferredLocaleKey, locale ? locale->ID() : "");
}

std::optional<Locale> LocalizationService::GetDefaultLocale() const {
    return m_Configuration->DefaultLocale();
}
const std::vector<Locale>& LocalizationService::GetSupportedLocales() const {
    return m_Configuration->SupportedLocales();
}
std::optional<Locale> LocalizationService::GetSystemLocale() const {
    return AndroidInterop::CurrentLocale();
}
std::vector<Locale> LocalizationService::GetFallbacks(const Locale& locale) const {
    return m_Configuration->GetFallbacks(locale);
}
std::string LocalizationService::FormatCurrency(const Locale& locale, double value) const {
    return AndroidInterop::FormatCurrency(locale, value);
}

const LocalizedFont* LocalizationService::GetFont(const Locale& locale, const Engine::Font* font) const {
    for (const Locale& one : GetFallbacks(locale)) {
        auto found = m_Fonts.find(Text::Lower(one.ID()));
        // A font entered for this tag that doesn't replace the given one doesn't end the search;
        // the next fallback may have one that does. The result points into m_Fonts, so the service
        // still owns it.
        if (found != m_Fonts.end() && found->second.Replaces(font)) return &found->second;
    }
    return nullptr;
}

std::string LocalizationService::GetText(std::string_view key, std::string_view defaultValue) const {
    auto found = m_Content.find(key);
    if (found == m_Content.end()) {
        // An empty key gives the default without a warning.
        if (!key.empty()) Vevovov::LogWarningFormat(DEBUG_TAG, "There is no text \"{0}\".", key);
        return std::string(defaultValue);
    }
    // A text was found, so SetLocale has filled the table and m_Locale holds a value; before that,
    // reading it would not be allowed. The table keeps the text as it was loaded, and the
    // conversion is done anew at each call.
    if (SegmentationProcessor::IsSupported(*m_Locale)) return SegmentationProcessor::Process(found->second);
    return m_UsesTypewriterFont && HindiProcessor::IsSupported(*m_Locale) ? HindiProcessor::Process(found->second)
                                                                          : found->second;
}
