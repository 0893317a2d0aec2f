/*
 * Shows either the sprite or the text, chosen once on creation by the ID of the current locale.
 */
#include "gameui/texts/StallTitleLocalization.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "localization/locales/ILocalizationService.h"

#include <algorithm>

void StallTitleLocalization::Describe(Engine::Class<StallTitleLocalization>& type) {
    type.Field("sprite", &StallTitleLocalization::m_Sprite).Field("text", &StallTitleLocalization::m_Text);
    type.Field("spriteLanguages", &StallTitleLocalization::m_SpriteLanguages);
}

void StallTitleLocalization::OnCreated() {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    // Without a service or a locale this is false, so the text is shown. An ID must match a list
    // entry exactly.
    const bool isPainted = locale && std::ranges::count(m_SpriteLanguages, locale->ID()) > 0;
    // Either reference may be unset; the other one is still switched.
    if (m_Sprite) m_Sprite->GetObject().SetActive(isPainted);
    if (m_Text) m_Text->GetObject().SetActive(!isPainted);
}
