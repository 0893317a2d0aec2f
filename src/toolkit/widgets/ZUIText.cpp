/*
 * Shows the translation of a key and picks the font and style that suit the language. The authored
 * text and style are kept first, since the translation overwrites what is shown; enabling, a new
 * key and a change of language then all lead to UpdateLocalization.
 */
#include "toolkit/widgets/ZUIText.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/Font.h"
#include "localization/LocalizedFont.h"
#include "localization/locales/ILocalizationService.h"

static constexpr std::string_view CJK_LANGUAGE_CODES[] = {"zh", "ja", "ko"};
static constexpr std::string_view SPACE = " ", ZERO_WIDTH_SPACE = "\u200B";

void ZUIText::Describe(Engine::Class<ZUIText>& type) {
    type.Base<TextGraphic>().Field("localizationKey", &ZUIText::m_LocalizationKey);
}

void ZUIText::OnCreated() {
    // Runs once, whether the engine or SetLocalizationKey gets here first.
    if (std::exchange(m_IsAuthoredKept, true)) return;
    m_FontStyle = FontStyle();
    m_DefaultValue = Value();
}

void ZUIText::OnEnabled() {
    TextGraphic::OnEnabled();
    ListenToLocale(IsLocalized());
    UpdateLocalization();
}

void ZUIText::OnDisabled() {
    TextGraphic::OnDisabled();
    ListenToLocale(false);
}

void ZUIText::SetValue(std::string_view value) {
    SetText(Engine::Text::Replaced(value, ZERO_WIDTH_SPACE, SPACE));
}

void ZUIText::SetLocalizationKey(std::string_view key) {
    ZUIText::OnCreated(); // one that is still switched off would take the translation for what was authored
    m_LocalizationKey = key;
    ListenToLocale(IsLocalized());
    UpdateLocalization();
}

void ZUIText::SetFontStyle(Engine::FontStyle style) {
    if (style == FontStyle()) return;
    Engine::FontData data = GetFontData();
    // Kept as well, because UpdateFont puts this style back for languages outside the list.
    data.style = m_FontStyle = style;
    SetFontData(data);
}

void ZUIText::SetFont(std::shared_ptr<Engine::Font> font) {
    Engine::FontData data = GetFontData();
    data.font = std::move(font);
    SetFontData(data);
}

void ZUIText::SetMaxSize(int size) {
    Engine::FontData data = GetFontData();
    data.maxSize = size;
    SetFontData(data);
}

void ZUIText::ListenToLocale(bool listens) {
    auto* service = CoreServices::Get<ILocalizationService>();
    if (!service) return;
    // Removing first keeps it to one subscription, though OnEnabled and SetLocalizationKey may
    // both ask for it.
    service->LocaleUpdated().Remove(this, &ZUIText::OnLocaleUpdated);
    if (listens) service->LocaleUpdated().Add(this, &ZUIText::OnLocaleUpdated);
}

void ZUIText::UpdateLocalization() {
    const auto* service = CoreServices::Get<ILocalizationService>();
    if (!service) return;
    const std::string text = IsLocalized() ? service->GetText(m_LocalizationKey, "") : "";
    // For the key "shop.title", "Shop" is shown as it is. Getting "shop.title" back counts as
    // untranslated and brings the authored text, while an empty result leaves the present text
    // alone.
    if (!text.empty()) SetValue(text == m_LocalizationKey ? m_DefaultValue : text);
    UpdateFont(*service);
}

void ZUIText::UpdateFont(const ILocalizationService& service) {
    const Locale* locale = service.GetLocale();
    const bool isPlain = locale && std::ranges::count(CJK_LANGUAGE_CODES, locale->GetLanguage().GetTag()) > 0;
    Engine::FontData data = GetFontData();
    data.style = isPlain ? Engine::FontStyle::Normal : m_FontStyle;
    if (m_PreviousFont) data.font = std::exchange(m_PreviousFont, nullptr);
    const auto own = data.font ? data.font : Engine::Font::GetStandard();
    const LocalizedFont* replacement = locale ? service.GetFont(*locale, own.get()) : nullptr;
    // A replacement equal to the own font counts as none, so m_PreviousFont is set only while
    // another font is shown.
    if (replacement && replacement->Font() && replacement->Font() != own) {
        m_PreviousFont = own;
        data.font = replacement->Font();
    }
    SetFontData(data);
}
