/*
 * Builds a toggle for each supported locale and keeps the chosen toggle and the localization
 * service in step. A toggle turned on goes to OnActiveToggleChanged and sets the locale; a locale
 * changed elsewhere comes back through SetActiveButton and turns on its toggle. The comparison of
 * ids in OnActiveToggleChanged stops the two from calling each other in a circle. The buttons are
 * rebuilt whenever the section is enabled.
 */
#include "parents/settings/LanguageSection.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "localization/LocalizedFont.h"
#include "localization/locales/ILocalizationService.h"
#include "parents/gate/AgeGateUtilities.h"
#include "toolkit/widgets/ZUIToggleGroup.h"
#include "toolkit/widgets/effects/TelemetryButtonEffect.h"

namespace Text = Engine::Text;

static ILocalizationService* GetLocalization() {
    return CoreServices::Get<ILocalizationService>();
}

// --- Names

std::string LanguageData::GetNameKey(const Locale& locale, bool isQualified) {
    // The space that ends the first piece is needed: the two literals join into one, and without
    // it ko and lt would become a single word.
    constexpr std::string_view PlainCodes =
        "af ar be bg ca cs da de el en es et eu fi fo fr he hi hr hu id is it ja ko "
        "lt lv ms nb nl pl pt ro ru sk sl sv th tr uk vi zh";
    constexpr std::pair<std::string_view, const char*> Variants[] = {
        {"es-419", "LANGUAGE_ES_LA"},  {"fr-FR", "LANGUAGE_FR_EU"},     {"fr-CA", "LANGUAGE_FR_CA"},
        {"pt-BR", "LANGUAGE_NAME_PT"}, {"zh-Hans", "LANGUAGE_NAME_ZH"}, {"zh-Hant", "LANGUAGE_NAME_ZH_HANT"}};
    // The variants are tried first. A qualified fr-CA gives LANGUAGE_FR_CA; unqualified, it is cut
    // to fr and gives LANGUAGE_NAME_FR. A qualified id outside of Variants, such as en-GB, gives
    // an empty key, since PlainCodes has bare codes only.
    const std::string id = isQualified ? locale.ID() : locale.GetLanguage().GetTag();
    for (const auto& [variant, key] : Variants)
        if (variant == id) return key;
    return std::ranges::count(Text::Split(PlainCodes, ' '), id) ? "LANGUAGE_NAME_" + Text::Upper(id) : "";
}

std::string LanguageData::GetEndonym(const Locale& locale, bool isQualified) {
    const std::string key = GetNameKey(locale, isQualified);
    return key.empty() ? "" : AgeGateUtilities::GetLocalizedText(key, "");
}

void LanguageToggleButton::SetLocale(const Locale& locale) {
    m_Locale = locale;
    const LocalizedFont* font = GetLocalization() ? GetLocalization()->GetFont(locale, Font().get()) : nullptr;
    // Without a font for the locale, the one from the template stays.
    if (font && font->Font()) SetFont(font->Font());
    // Takes the button's present text, so SetText has to come before SetLocale.
    if (auto* telemetry = GetComponent<TelemetryButtonEffect>())
        telemetry->Parameters().Set(TELEMETRY_PARAMETER_KEY, Text());
}

// --- The row

void LanguageSection::Describe(Engine::Class<LanguageSection>& type) {
    type.Base<SettingsSection>().Field("toggleGroup", &LanguageSection::m_ToggleGroup).Needed();
    type.Field("toggleTemplate", &LanguageSection::m_ToggleTemplate).Needed();
}

void LanguageSection::OnEnabled() {
    Initialize();
    SettingsSection::OnEnabled();
}

void LanguageSection::SetStyle(const ZUIStylePointer& style) {
    SettingsSection::SetStyle(style);
    // Kept for the buttons that CreateButton makes later.
    m_Style = style;
}

void LanguageSection::RegisterDelegates() {
    if (GetLocalization()) GetLocalization()->LocaleUpdated().Add(this, &LanguageSection::SetActiveButton);
    if (m_ToggleGroup) m_ToggleGroup->ActiveToggleChanged.Add(this, &LanguageSection::OnActiveToggleChanged);
}

void LanguageSection::UnregisterDelegates() {
    if (GetLocalization()) GetLocalization()->LocaleUpdated().Remove(this, &LanguageSection::SetActiveButton);
    if (m_ToggleGroup) m_ToggleGroup->ActiveToggleChanged.Remove(this, &LanguageSection::OnActiveToggleChanged);
}

void LanguageSection::Initialize() {
    ClearButtons();
    const ILocalizationService* service = GetLocalization();
    if (!service) return;
    const std::vector<Locale>& locales = service->GetSupportedLocales();
    for (const Locale& locale : locales) {
        // The count includes the locale itself, so more than one means a sibling. With fr-FR,
        // fr-CA and de, the French ones get qualified names and German the plain one.
        const auto variants = std::ranges::count_if(
            locales, [&](const Locale& other) { return other.GetLanguage().Equals(locale.GetLanguage()); });
        CreateButton(locale, LanguageData::GetEndonym(locale, variants > 1));
    }
    if (service->GetLocale()) SetActiveButton(*service->GetLocale());
}

void LanguageSection::ClearButtons() {
    // The list is emptied first, so that code run by the removal finds no button here that is
    // about to be destroyed.
    for (const auto& button : std::exchange(m_Buttons, {})) {
        if (!button) continue;
        m_ToggleGroup->RemoveToggle(button.Get());
        Engine::DestroyNow(&button->GetObject());
    }
}

void LanguageSection::CreateButton(const Locale& locale, std::string_view text) {
    Engine::SceneObject& row = m_ToggleTemplate->Make(&m_ToggleGroup->GetObject());
    row.SetName(locale.ID());
    auto* button = row.GetComponent<LanguageToggleButton>();
    if (!button) throw std::invalid_argument("The template of the language row bears no LanguageToggleButton.");
    button->SetText(text);
    button->SetLocale(locale);
    button->SetStyle(m_Style);
    // Comes after SetLocale, because OnActiveToggleChanged reads the locale of a toggle in the
    // group without a check.
    m_ToggleGroup->AddToggle(button);
    m_Buttons.emplace_back(button);
}

void LanguageSection::SetActiveButton(const Locale& locale) {
    // An id without a button leaves the choice as it was.
    for (const auto& button : m_Buttons)
        if (button && button->GetLocale()->ID() == locale.ID()) return button->SetOn(true);
}

const Engine::SceneObject* LanguageSection::FindMainPart() const {
    const auto chosen = std::ranges::find_if(m_Buttons, [](const auto& button) { return button && button->IsOn(); });
    return chosen == m_Buttons.end() ? nullptr : &(*chosen)->GetObject();
}

void LanguageSection::OnActiveToggleChanged(Engine::Toggle* toggle) {
    // A null or foreign toggle fails the cast and changes nothing.
    const auto* button = dynamic_cast<LanguageToggleButton*>(toggle);
    ILocalizationService* service = GetLocalization();
    if (!button || !service) return;
    // A copy, so that the second call below still has the locale even if the first leads to the
    // buttons being rebuilt.
    const Locale locale = *button->GetLocale();
    if (service->GetLocale() && service->GetLocale()->ID() == locale.ID()) return;
    service->SetLocale(locale);
    service->SetPreferredLocale(locale);
}
