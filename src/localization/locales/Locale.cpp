/*
 * Builds locales from text or from parts, and turns them into tags and log lines. Parse splits the
 * text and keeps the parts that ReferenceData knows; the constructor then completes each part from
 * the same lists and joins the ID from their tags. ReferenceData in turn finds its entries with
 * the Equals methods here.
 */
#include "localization/locales/Locale.h"

#include "core/extensions/StringExtensions.h"
#include "engine/base/Text.h"
#include "localization/locales/ReferenceData.h"

namespace Text = Engine::Text;

namespace {

// True if any code that is set on the left is the same on the right; without one, all must be empty there too.
template <size_t Count>
bool ShareACode(const std::string* const (&left)[Count], const std::string* const (&right)[Count]) {
    // One shared code is enough, even if another differs: {"EN", "", ""} equals {"EN", "ENG", ""}.
    // An empty code never counts as shared, or two languages that both lack one would match.
    bool isAnySet = false, isAnyShared = false, isRightEmpty = true;
    for (size_t i = 0; i < Count; ++i) {
        isAnySet |= !left[i]->empty();
        isAnyShared |= !left[i]->empty() && *left[i] == *right[i];
        isRightEmpty &= right[i]->empty();
    }
    return isAnySet ? isAnyShared : isRightEmpty;
}

} // namespace

std::string Language::GetTag() const {
    return Text::Lower(!Alpha2.empty() ? Alpha2 : !Alpha3B.empty() ? Alpha3B : Alpha3T);
}
bool Language::Equals(const Language& other) const {
    return ShareACode({&Alpha2, &Alpha3B, &Alpha3T}, {&other.Alpha2, &other.Alpha3B, &other.Alpha3T});
}

std::string Region::GetTag() const {
    // The underscore belongs to the lists' form only: "_419" gives the tag "419".
    return !Alpha2.empty() ? Alpha2 : !Alpha3.empty() ? Alpha3 : Text::Replaced(Numeric, "_", "");
}
bool Region::Equals(const Region& other) const {
    return ShareACode({&Alpha2, &Alpha3, &Numeric}, {&other.Alpha2, &other.Alpha3, &other.Numeric});
}

std::string Script::GetTag() const {
    return StringExtensions::ToTitleCaseInvariant(Alpha4, ' ');
}

Locale::Locale(const Language& language, const Region& region, const Script& script) {
    const ReferenceData& reference = ReferenceData::Get();
    m_Language = reference.GetLanguage(language);
    m_Region = reference.GetRegion(region);
    m_Script = reference.GetScript(script);
    // Tags come from the completed parts, so a language given by three letters gets its two-letter
    // tag if the lists have one. The script goes before the region, whatever order the text had.
    m_ID = m_Language.GetTag();
    for (const std::string& tag : {m_Script.GetTag(), m_Region.GetTag()})
        if (!tag.empty()) m_ID += "-" + tag;
}

std::optional<Locale> Locale::Parse(std::string_view value) {
    const ReferenceData& reference = ReferenceData::Get();
    const auto parts = Text::Split(value, '-');
    const Language language{.Alpha2 = Text::Upper(parts[0])};
    if (language.Alpha2.size() != 2 || !reference.Has(language)) return std::nullopt;
    Region region;
    Script script;
    for (size_t i = 1; i < parts.size(); ++i) {
        const std::string code = Text::Upper(parts[i]);
        if (code.empty()) continue;
        const bool isNumber = code[0] >= '0' && code[0] <= '9';
        // Puts back the underscore that the lists use, so "es-419" is looked up as "_419".
        const Region newRegion = isNumber ? Region{.Numeric = "_" + code} : Region{.Alpha2 = code};
        const Script newScript{.Alpha4 = code};
        // The script is tried first, and only for four characters; what fails here may still be a
        // region. The first match of each kind stays. In "zh-Hant-TW", "HANT" becomes the script
        // and "TW" the region.
        if (code.size() == 4 && script.Alpha4.empty() && reference.Has(newScript))
            script = newScript;
        else if (region.GetTag().empty() && reference.Has(newRegion))
            region = newRegion;
    }
    return Locale(language, region, script);
}

// The result may point into the argument, so that string must outlive its use.
static std::string_view OrNone(const std::string& code) {
    return code.empty() ? "None" : std::string_view(code);
}

std::string Language::ToString() const {
    return Engine::Text::Format("Language (Alpha2={0}, Alpha3B={1}, Alpha3T={2}, Name=\"{3}\")", OrNone(Alpha2),
                                OrNone(Alpha3B), OrNone(Alpha3T), Name);
}

std::string Region::ToString() const {
    return Engine::Text::Format("Region (Alpha2={0}, Alpha3={1}, Name=\"{2}\", Numeric={3})", OrNone(Alpha2),
                                OrNone(Alpha3), Name, OrNone(Numeric));
}

std::string Script::ToString() const {
    return Engine::Text::Format("Script (Alpha4={0}, Name=\"{1}\")", OrNone(Alpha4), Name);
}

std::string Locale::ToString() const {
    return Engine::Text::Format("Locale (ID=\"{0}\", Language={1}, Region={2}, Script={3})", m_ID,
                                m_Language.ToString(), m_Region.ToString(), m_Script.ToString());
}
