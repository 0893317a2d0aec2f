#pragma once
// What the parents' section shows and where its links lead. Owned by SettingsInitializer; it owns the configurations of
// the section's longer texts.

#include "config/SwrveDynamicConfiguration.h"
#include "config/UrlMap.h"
#include "engine/data/FieldType.h"
#include "parents/preferences/UserPreferences.h"

#include <set>

class CreditsConfiguration;
class HelpAndFaqConfiguration;
class HelpConfiguration;
class PrivacyPolicyConfiguration;
class ResetHandler;
class UserAgreementConfiguration;
namespace Engine {
class Template;
}

class SettingsConfiguration : public SwrveDynamicConfiguration {
public:
    static void Describe(Engine::Class<SettingsConfiguration>& type);
    static constexpr const char *CONFIG_FILENAME = "Settings", *DEBUG_TAG = "ZuvekSettings";
    static constexpr const char* SHOW_ESRB_KEY = "ShowESRB";
    enum class eUrlType { NONE = 0, ZUVEK, FACEBOOK, MORE_APPS, MORE_FAQ, PRIVACY_POLICY, USER_AGREEMENT, YOUTUBE };
    using SectionIds = std::set<std::string, std::less<>>;

    std::string Key() const override { return CONFIG_FILENAME; }
    using SwrveDynamicConfiguration::Load;
    // With the credits and the help; the three legal texts take part only where they are named or loaded.
    void Load() override;
    void LoadPrivacyPolicyConfiguration();
    void LoadUserAgreementConfiguration();
    void LoadHelpAndFaqConfiguration();

    // For the present language or store. Empty where there is none.
    std::string GetUrl(eUrlType type) const;
    std::string GetMoreFaqUrl() const;
    // By the id that a row of Settings.scene bears. One without an id always shows.
    bool IsSectionEnabled(std::string_view id) const;
    bool ShouldUseAgeGate() const { return m_ShouldUseAgeGate; }
    bool ShowESRB() const { return m_ShowESRB; }
    const std::string& AgeGateFlowAction() const { return m_AgeGateFlowAction; }
    void SetAgeGateFlowAction(std::string_view action) { m_AgeGateFlowAction = action; }
    const std::string& HomeButtonFlowAction() const { return m_HomeButtonFlowAction; }
    void SetHomeButtonFlowAction(std::string_view action) { m_HomeButtonFlowAction = action; }
    const std::vector<std::shared_ptr<Engine::Template>>& CustomButtons() const { return m_CustomButtons; }

    // Each is empty without its configuration.
    std::string GetCredits() const;
    Engine::OrderedMap<std::string> GetHowToPlay() const; // keys of texts: the answer by its question
    std::string GetPrivacyPolicyTitle() const;
    std::string GetPrivacyPolicy() const;
    std::string GetUserAgreementTitle() const;
    std::string GetUserAgreement() const;
    std::string GetHelpAndFaqTitle() const;
    std::string GetHelpAndFaq() const; // ends with the link

    // What a game may add. Without a handler there is no row to reset it.
    static std::shared_ptr<::ResetHandler>& ResetHandler();
    static SectionIds& CustomDisabledSectionIds();

protected:
    void OnLoaded() override;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    void LoadLegalSettings(const Engine::Table& settings);
    void LoadMoreZuvekSettings(const Engine::Table& settings);

    std::string m_AgeGateFlowAction = "GO_TO_AGE_GATE", m_HomeButtonFlowAction = "CLOSE";
    std::string m_MobileDataPreferenceKey = "MobileDataEnabled", m_MusicPreferenceKey = "MusicEnabled";
    std::string m_SoundEffectsPreferenceKey = "SoundEffectsEnabled", m_VoiceoversPreferenceKey = "VoiceoversEnabled";
    std::vector<std::shared_ptr<Engine::Template>> m_CustomButtons;
    std::shared_ptr<CreditsConfiguration> m_CreditsConfiguration;
    std::shared_ptr<HelpConfiguration> m_HelpConfiguration;
    std::shared_ptr<PrivacyPolicyConfiguration> m_PrivacyPolicyConfiguration;
    std::shared_ptr<UserAgreementConfiguration> m_UserAgreementConfiguration;
    std::shared_ptr<HelpAndFaqConfiguration> m_HelpAndFaqConfiguration;

    PlatformSpecificUrl m_MoreAppsUrl, m_ZuvekUrl;
    std::string m_FacebookUrl, m_YoutubeUrl;
    LocalizedUrl m_PrivacyPolicyUrl, m_UserAgreementUrl;
    bool m_ShouldUseAgeGate = true, m_ShowESRB = true;
    SectionIds m_DisabledSectionIds;
};

Engine::EnumMembers MembersOf(SettingsConfiguration::eUrlType);

// A part of the parents' section. Its screen hands it the configuration when it loads, and again at every change.
class ISettingsConfigurable {
public:
    virtual ~ISettingsConfigurable() = default;
    // It lives for the whole run.
    virtual void SetConfiguration(const SettingsConfiguration& configuration) = 0;
};
