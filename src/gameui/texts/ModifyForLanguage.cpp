/*
 * Adjusts an object's position, rotation and scale at its start if there are settings for the
 * player's language. The values are applied on top of what the scene gives, and without a match
 * the object stays as it is. A later change of language isn't followed here.
 */
#include "gameui/texts/ModifyForLanguage.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "localization/LegacyLocales.h"
#include "localization/locales/ILocalizationService.h"

using Engine::Vector3;

// These names are more than labels: OnStarted turns a setting's member into its name and derives
// the language from that.
Engine::EnumMembers MembersOf(ModifyForLanguage::eLanguages) {
    return {{"EN", 0},    {"ES", 1}, {"ES_LA", 2}, {"DE", 3}, {"FR", 4},
            {"FR_CA", 5}, {"IT", 6}, {"PT", 7},    {"RU", 8}, {"TR", 9}};
}

void ModifyForLanguage::LanguageSettings::Describe(Engine::Class<LanguageSettings>& type) {
    type.Field("languageCode", &LanguageSettings::m_LanguageCode);
    type.Field("positionOffset", &LanguageSettings::m_PositionOffset);
    type.Field("rotationOffset", &LanguageSettings::m_RotationOffset).Field("scale", &LanguageSettings::m_Scale);
}

void ModifyForLanguage::Describe(Engine::Class<ModifyForLanguage>& type) {
    type.Field("modifiedLanguages", &ModifyForLanguage::m_ModifiedLanguages);
}

void ModifyForLanguage::OnStarted() {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    const Locale* locale = localization ? localization->GetLocale() : nullptr;
    if (!locale) return;
    for (const LanguageSettings& settings : m_ModifiedLanguages) {
        const std::string name = Engine::EnumToText(settings.m_LanguageCode);
        // The names have the older form, like "FR_CA", so they are converted before they are
        // compared with the locale's ID.
        if (LegacyLocaleUtility::GetProperLanguageString(name) != locale->ID()) continue;
        Engine::Transform& transform = GetTransform();
        transform.SetLocalPosition(transform.GetLocalPosition() + settings.m_PositionOffset);
        if (settings.m_RotationOffset != Vector3())
            transform.SetRotation(transform.GetRotation() * Engine::Quaternion::FromEuler(settings.m_RotationOffset));
        // Multiplied axis by axis: a scale of (2, 2, 1) with a setting of (0.5, 1, 1) becomes (1,
        // 2, 1).
        transform.SetLocalScale(Vector3::Scale(transform.GetLocalScale(), settings.m_Scale));
        // The first match ends the search, so a second entry for the same language isn't added on
        // top.
        return;
    }
}
