/*
 * Puts a sprite's name together from a base name and the present language, and switches to it. The
 * name with the folder-like language code is tried first, then the one with the locale's ID, then
 * the fallback language. This happens at creation; after a change of language, Localize has to be
 * called again.
 */
#include "gameui/texts/LocalizedSprite.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "localization/ContentProviders.h"
#include "localization/locales/ILocalizationService.h"

void LocalizedSprite::Describe(Engine::Class<LocalizedSprite>& type) {
    type.Field("spriteBaseName", &LocalizedSprite::m_SpriteBaseName);
    type.Field("fallbackLanguage", &LocalizedSprite::m_FallbackLanguage);
}

void LocalizedSprite::OnCreated() {
    // Localize does nothing without the sprite, so it has to be found first.
    m_Sprite = GetComponent<ZuvekSprite>();
    Localize();
}

std::string LocalizedSprite::GetLocalizedName(std::string_view baseName, bool legacy) {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    if (!locale) return std::string(baseName);
    return std::string(baseName) + (legacy ? XmlContentProvider::GetZuvekLocaleID(*locale) : locale->ID());
}

void LocalizedSprite::Localize(std::string_view name) {
    if (!name.empty()) m_SpriteBaseName = name;
    if (!m_Sprite || m_SpriteBaseName.empty()) return;
    const auto& atlas = m_Sprite->GetAtlasData();
    // Without atlas data nothing counts as missing, and the first name is used unchecked.
    const auto isMissing = [&](const std::string& sprite) { return atlas && atlas->FindSprite(sprite) < 0; };
    std::string sprite = GetLocalizedName(m_SpriteBaseName, true);
    if (isMissing(sprite)) sprite = GetLocalizedName(m_SpriteBaseName, false);
    // The fallback is appended as it is written: "Title_" and "EN" give "Title_EN". If it is
    // empty, the name with the locale's ID stays.
    if (isMissing(sprite) && !m_FallbackLanguage.empty()) sprite = m_SpriteBaseName + m_FallbackLanguage;
    m_Sprite->SwitchSprite(sprite);
}
