/*
 * Takes the settings from two sources, the described fields and a JSON table with the links, the
 * two switches and the disabled sections, and answers questions about them. Load runs the base
 * class's load, then those of credits and help, and last hands the four save keys to
 * UserPreferences, so it has to run before the choices are read. A text part is a separate
 * configuration that may be absent; its getters then return an empty value.
 */
#include "parents/preferences/SettingsConfiguration.h"

#include "core/extensions/HashtableExtensions.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "parents/preferences/CreditsConfiguration.h"
#include "parents/preferences/HelpConfiguration.h"
#include "parents/preferences/LocalizedTextFileConfiguration.h"

static Engine::Static<std::shared_ptr<ResetHandler>> s_ResetHandler;
// Kept apart from m_DisabledSectionIds, which a JSON load clears: ids put here outlast it.
static Engine::Static<SettingsConfiguration::SectionIds> s_CustomDisabledSectionIds;

// Creates the part only where the pointer is null. One that was named in the data or loaded before
// stays the same object and is just loaded again.
template <class T>
static void LoadPart(std::shared_ptr<T>& part) {
    if (!part) part = DynamicConfiguration::Create<T>();
    part->Load();
}

// One that isn't named stays as it is.
static void LoadUrls(UrlMap& map, const Engine::Table& settings, std::string_view key) {
    const JsonValue* value = settings.Find(key);
    // A value that is no table, such as a plain text, is passed over as well, and the earlier
    // links remain.
    if (value && value->Is<Engine::Table>()) map.Load(*value->Get<Engine::Table>());
}

// The numbers repeat the order of eUrlType, from NONE at 0 to YOUTUBE at 7. An enumerator put in
// the middle shifts those behind it, and this list has to follow.
Engine::EnumMembers MembersOf(SettingsConfiguration::eUrlType) {
    return {{"NONE", 0},     {"ZUVEK", 1},          {"FACEBOOK", 2},       {"MORE_APPS", 3},
            {"MORE_FAQ", 4}, {"PRIVACY_POLICY", 5}, {"USER_AGREEMENT", 6}, {"YOUTUBE", 7}};
}

void SettingsConfiguration::Describe(Engine::Class<SettingsConfiguration>& type) {
    using Self = SettingsConfiguration;
    type.Base<SwrveDynamicConfiguration>().Field("customButtons", &Self::m_CustomButtons);
    type.Field("ageGateFlowAction", &Self::m_AgeGateFlowAction);
    type.Field("homeButtonFlowAction", &Self::m_HomeButtonFlowAction);
    type.Field("mobileDataPreferenceKey", &Self::m_MobileDataPreferenceKey);
    type.Field("musicPreferenceKey", &Self::m_MusicPreferenceKey);
    type.Field("soundEffectsPreferenceKey", &Self::m_SoundEffectsPreferenceKey);
    type.Field("voiceoversPreferenceKey", &Self::m_VoiceoversPreferenceKey);
    type.Field("creditsConfiguration", &Self::m_CreditsConfiguration);
    type.Field("helpConfiguration", &Self::m_HelpConfiguration);
    type.Field("privacyPolicyConfiguration", &Self::m_PrivacyPolicyConfiguration);
    type.Field("userAgreementConfiguration", &Self::m_UserAgreementConfiguration);
    type.Field("helpAndFaqConfiguration", &Self::m_HelpAndFaqConfiguration);
}

// --- Loading

void SettingsConfiguration::OnLoaded() {
    // Parts that exist by now pass their changes on through this configuration's own event. The
    // null check is needed because a part is optional; one that LoadPart creates afterwards isn't
    // reached by this loop.
    const std::shared_ptr<DynamicConfiguration> parts[] = {m_CreditsConfiguration, m_HelpConfiguration,
                                                           m_PrivacyPolicyConfiguration, m_UserAgreementConfiguration,
                                                           m_HelpAndFaqConfiguration};
    for (const auto& part : parts)
        if (part) part->Updated.Add(this, &SettingsConfiguration::InvokeUpdatedEvent);
}

void SettingsConfiguration::Load() {
    SwrveDynamicConfiguration::Load();
    LoadPart(m_CreditsConfiguration);
    LoadPart(m_HelpConfiguration);
    // The order must be that of SaveKeys: mobile data, music, sound effects, voiceovers. As they
    // are all strings, two of them swapped would still compile and save one choice under the
    // other's key.
    Settings::Configurations::UserPreferences::Keys() = {m_MobileDataPreferenceKey, m_MusicPreferenceKey,
                                                         m_SoundEffectsPreferenceKey, m_VoiceoversPreferenceKey};
}

void SettingsConfiguration::LoadPrivacyPolicyConfiguration() {
    LoadPart(m_PrivacyPolicyConfiguration);
}
void SettingsConfiguration::LoadUserAgreementConfiguration() {
    LoadPart(m_UserAgreementConfiguration);
}
void SettingsConfiguration::LoadHelpAndFaqConfiguration() {
    LoadPart(m_HelpAndFaqConfiguration);
}

void SettingsConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const Engine::Table& settings = json.Values();
    LoadLegalSettings(settings);
    LoadMoreZuvekSettings(settings);
    // An absent switch goes back to true instead of keeping its value: after a table with false,
    // one without the key turns the gate on again.
    m_ShouldUseAgeGate = HashtableExtensions::GetValue(settings, "ShouldUseAgeGate", true);
    m_ShowESRB = HashtableExtensions::GetValue(settings, SHOW_ESRB_KEY, true);
    // The new list replaces the old one, so without DisabledSections none stays disabled here.
    // Entries that aren't text are skipped and repeated ones merge: "a", 3, "a" leave just "a".
    m_DisabledSectionIds.clear();
    for (const JsonValue& id : HashtableExtensions::GetValue(settings, "DisabledSections", Engine::List()))
        if (const auto* text = id.Get<std::string>()) m_DisabledSectionIds.insert(*text);
}

void SettingsConfiguration::LoadLegalSettings(const Engine::Table& settings) {
    LoadUrls(m_PrivacyPolicyUrl, settings, "PrivacyPolicyUrl");
    LoadUrls(m_UserAgreementUrl, settings, "UserAgreementUrl");
}

void SettingsConfiguration::LoadMoreZuvekSettings(const Engine::Table& settings) {
    LoadUrls(m_ZuvekUrl, settings, "ZuvekUrl");
    // The present link is passed as the default, so a table without the key leaves it alone, as
    // LoadUrls does for the maps.
    m_FacebookUrl = HashtableExtensions::GetValue(settings, "FacebookUrl", m_FacebookUrl);
    m_YoutubeUrl = HashtableExtensions::GetValue(settings, "YoutubeUrl", m_YoutubeUrl);
    LoadUrls(m_MoreAppsUrl, settings, "MoreAppsUrl");
}

// --- Rows and links

bool SettingsConfiguration::IsSectionEnabled(std::string_view id) const {
    // One of the two sets is enough to hide a section, so a game can take rows away but can't
    // bring back one that the JSON disabled.
    return id.empty() || (!m_DisabledSectionIds.contains(id) && !CustomDisabledSectionIds().contains(id));
}

std::string SettingsConfiguration::GetUrl(eUrlType type) const {
    switch (type) {
    case eUrlType::ZUVEK:
        return m_ZuvekUrl.Url();
    case eUrlType::FACEBOOK:
        return m_FacebookUrl;
    case eUrlType::MORE_APPS:
        return m_MoreAppsUrl.Url();
    // Comes from the help configuration, not from the JSON links.
    case eUrlType::MORE_FAQ:
        return GetMoreFaqUrl();
    case eUrlType::PRIVACY_POLICY:
        return m_PrivacyPolicyUrl.Url();
    case eUrlType::USER_AGREEMENT:
        return m_UserAgreementUrl.Url();
    case eUrlType::YOUTUBE:
        return m_YoutubeUrl;
    default:
        return "";
    }
}

std::string SettingsConfiguration::GetMoreFaqUrl() const {
    return m_HelpConfiguration ? m_HelpConfiguration->HelpAndFaqUrl() : "";
}

// Returns the pointer itself by reference, so that a game can assign its handler.
std::shared_ptr<ResetHandler>& SettingsConfiguration::ResetHandler() {
    return *s_ResetHandler;
}

SettingsConfiguration::SectionIds& SettingsConfiguration::CustomDisabledSectionIds() {
    return *s_CustomDisabledSectionIds;
}

// --- Texts

std::string SettingsConfiguration::GetCredits() const {
    return m_CreditsConfiguration ? m_CreditsConfiguration->Content() : "";
}
Engine::OrderedMap<std::string> SettingsConfiguration::GetHowToPlay() const {
    return m_HelpConfiguration ? m_HelpConfiguration->HowToPlay() : Engine::OrderedMap<std::string>();
}
std::string SettingsConfiguration::GetPrivacyPolicyTitle() const {
    return m_PrivacyPolicyConfiguration ? m_PrivacyPolicyConfiguration->Title() : "";
}
std::string SettingsConfiguration::GetPrivacyPolicy() const {
    return m_PrivacyPolicyConfiguration ? m_PrivacyPolicyConfiguration->Text() : "";
}
std::string SettingsConfiguration::GetUserAgreementTitle() const {
    return m_UserAgreementConfiguration ? m_UserAgreementConfiguration->Title() : "";
}
std::string SettingsConfiguration::GetUserAgreement() const {
    return m_UserAgreementConfiguration ? m_UserAgreementConfiguration->Text() : "";
}
std::string SettingsConfiguration::GetHelpAndFaqTitle() const {
    return m_HelpAndFaqConfiguration ? m_HelpAndFaqConfiguration->Title() : "";
}
std::string SettingsConfiguration::GetHelpAndFaq() const {
    // The link follows the text directly, with no separator, and may be empty. Without this part
    // the link is left out too, even if the help configuration has one.
    return m_HelpAndFaqConfiguration ? m_HelpAndFaqConfiguration->Text() + GetMoreFaqUrl() : "";
}
