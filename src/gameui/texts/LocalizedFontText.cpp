/*
 * Chooses the font for the present language at creation and again whenever the locale is updated.
 * The first initialization records the scene's position and font, and each later change starts
 * from these. The font is set before the text is looked up again, so that the new text is fitted
 * with the right letters.
 */
#include "gameui/texts/LocalizedFontText.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedText.h"
#include "localization/LocalizedFont.h"
#include "localization/locales/ILocalizationService.h"

void LocalizedFontText::Describe(Engine::Class<LocalizedFontText>& type) {
    type.Field("defaultObjectScale", &LocalizedFontText::m_DefaultObjectScale);
}

void LocalizedFontText::OnCreated() {
    Initialize();
    if (auto* localization = CoreServices::Get<ILocalizationService>())
        localization->LocaleUpdated().Add(this, &LocalizedFontText::OnLocaleUpdated);
}

void LocalizedFontText::Initialize() {
    if (std::exchange(m_IsInitialized, true)) return;
    // Must be read before UpdateFont, which moves the object.
    m_OriginalPosition = GetTransform().GetLocalPosition();
    m_Substitution.Take(GetObject());
    UpdateFont();
}

const LocalizedFont* LocalizedFontText::FindFont() const {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    const LocalizedFont* font = locale ? localization->GetFont(*locale, m_Substitution.InitialFont()) : nullptr;
    // An entry without a font counts as none, and UpdateFont then goes back to the scene's font.
    return font && font->Font() ? font : nullptr;
}

void LocalizedFontText::UpdateFont() {
    // Without an initial font or a localization service, position and scale stay untouched too.
    if (!m_Substitution.InitialFont() || !CoreServices::Get<ILocalizationService>()) return;
    const LocalizedFont* font = FindFont();
    m_Substitution.Apply(font);
    const bool isOther = font && font->Font().get() != m_Substitution.InitialFont();
    // The offset is added to the recorded position, so repeated updates don't add up: x = 10 with
    // an offset of 2 stays at 12.
    GetTransform().SetLocalPosition(isOther ? m_OriginalPosition + font->Offset() : m_OriginalPosition);
    GetTransform().SetLocalScale(m_DefaultObjectScale);
}

void LocalizedFontText::Refresh() {
    Initialize();
    if (auto* text = GetComponent<LocalizedText>()) text->RefreshText();
}

void LocalizedFontText::ForceRefresh() {
    Initialize();
    UpdateFont();
    Refresh();
}

void LocalizedFontText::SetCharacterSize(float size) {
    Initialize();
    // Without a font for the language the size is dropped, not kept for a later language.
    if (!FindFont()) return;
    m_Substitution.SetCharacterSize(size);
    GetTransform().SetLocalScale(m_DefaultObjectScale);
}
