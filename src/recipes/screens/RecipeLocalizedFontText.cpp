/*
 * Gives the text the font that the localization service names for the recipe's language. Creation,
 * Refresh and SetCharacterSize all go through Initialize, whose flag keeps the font from being
 * chosen again each time. ForceRefresh clears that flag first.
 */
#include "recipes/screens/RecipeLocalizedFontText.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedText.h"
#include "localization/LocalizedFont.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/run/RecipeManager.h"

void RecipeLocalizedFontText::Describe(Engine::Class<RecipeLocalizedFontText>& type) {
    type.Field("defaultObjectScale", &RecipeLocalizedFontText::m_DefaultObjectScale);
}

const LocalizedFont* RecipeLocalizedFontText::FindFont() const {
    const auto locale = Locale::Parse(RecipeManager::Instance().RecipeLang());
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const LocalizedFont* font =
        locale && localization ? localization->GetFont(*locale, m_Substitution.InitialFont()) : nullptr;
    // A language that can't be parsed, a missing service and an entry without a font all end as
    // null, so callers have one case to test.
    return font && font->Font() ? font : nullptr;
}

void RecipeLocalizedFontText::Initialize() {
    if (std::exchange(m_IsInitialized, true)) return;
    // Taken only while none is held: after ForceRefresh the lookup still begins with the first
    // font and not with its substitute.
    if (!m_Substitution.InitialFont()) m_Substitution.Take(GetObject());
    if (!m_Substitution.InitialFont()) return;
    const LocalizedFont* font = FindFont();
    m_Substitution.Apply(font);
    if (font) GetTransform().SetLocalScale(m_DefaultObjectScale);
}

void RecipeLocalizedFontText::Refresh() {
    Initialize();
    if (auto* text = GetComponent<LocalizedText>()) text->RefreshText();
}

void RecipeLocalizedFontText::ForceRefresh() {
    m_IsInitialized = false;
    Refresh();
}

void RecipeLocalizedFontText::SetCharacterSize(float size) {
    Initialize();
    // Without a substitute for this language the size is ignored and the object's scale stays
    // untouched.
    if (!m_Substitution.InitialFont() || !FindFont()) return;
    m_Substitution.SetCharacterSize(size);
    GetTransform().SetLocalScale(m_DefaultObjectScale);
}
