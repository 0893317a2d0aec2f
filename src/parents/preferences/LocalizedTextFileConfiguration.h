#pragma once
// A long text in each language, for showing in a dialog in place of a web page: {"en": {"Content": ["line", …]}}.
// Owned by the settings' configuration.

#include "config/SwrveDynamicConfiguration.h"

class LocalizedTextFileConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* DEBUG_TAG = "LocalizedTextFileConfiguration";
    static constexpr const char* ERROR_LOG = "Could not load {0} from config file.";
    static constexpr const char *DEFAULT_LANGUAGE_CODE = "en", *CONTENT_KEY = "Content";

    std::string Title() const;
    // In the present language, else in English.
    std::string Text() const;

protected:
    virtual const char* TitleLocalizationKey() const = 0;
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    static std::string ParseContent(const Engine::Table& table);

    Engine::OrderedMap<std::string> m_Content;
};

class PrivacyPolicyConfiguration : public LocalizedTextFileConfiguration {
public:
    std::string Key() const override { return "PrivacyPolicy"; }

protected:
    const char* TitleLocalizationKey() const override { return "SETTINGS_PRIVACY_POLICY_BUTTON"; }
};

class UserAgreementConfiguration : public LocalizedTextFileConfiguration {
public:
    std::string Key() const override { return "UserAgreement"; }

protected:
    const char* TitleLocalizationKey() const override { return "SETTINGS_USER_AGREEMENT_BUTTON"; }
};

class HelpAndFaqConfiguration : public LocalizedTextFileConfiguration {
public:
    std::string Key() const override { return "HelpAndFaq"; }

protected:
    const char* TitleLocalizationKey() const override { return "SETTINGS_HELP_BUTTON"; }
};
