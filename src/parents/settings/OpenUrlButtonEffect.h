#pragma once
// Opens one of the configuration's links behind the gate, in the browser or in the web view; and its kinds for the
// legal texts and the help. Owned by their scene objects.

#include "parents/settings/AgeGateButtonEffect.h"

namespace Engine {
class TextResource;
}

class OpenUrlButtonEffect : public AgeGateButtonEffect {
public:
    static void Describe(Engine::Class<OpenUrlButtonEffect>& type);

    std::string GetUrl() const { return m_Configuration ? m_Configuration->GetUrl(m_UrlType) : ""; }
    // What the page is given to run.
    virtual std::string ProcessJavascript(const std::string& originalSource) const { return originalSource; }

protected:
    bool ArePreconditionsSatisfied() override;
    void OnAgeGateSuccess() override { OpenUrl(GetUrl(), m_UseNativeWebView); }
    virtual void OpenUrl(const std::string& url, bool useNativeView);

private:
    void OpenNativeWebView(const std::string& url) const;

    SettingsConfiguration::eUrlType m_UrlType = SettingsConfiguration::eUrlType::NONE;
    bool m_UseNativeWebView = false;
    std::shared_ptr<Engine::TextResource> m_JavascriptSource;
};

// Its text can also be shown in a dialog, for a phone without a web view. This one always has it.
class UrlAltPopupButtonEffect : public OpenUrlButtonEffect {
public:
    static void Describe(Engine::Class<UrlAltPopupButtonEffect>& type);

    bool IsWebViewAvailable() const { return true; }
    void OpenAlternatePopup() const;

protected:
    virtual std::string Title() const = 0;
    virtual std::string Text() const = 0;

private:
    static void TriggerCloseFlowAction();

    bool m_IsMessageTextScrollable = true;
};

class PrivacyPolicyButtonEffect : public UrlAltPopupButtonEffect {
protected:
    std::string Title() const override { return m_Configuration ? m_Configuration->GetPrivacyPolicyTitle() : ""; }
    std::string Text() const override { return m_Configuration ? m_Configuration->GetPrivacyPolicy() : ""; }
};

class UserAgreementButtonEffect : public UrlAltPopupButtonEffect {
protected:
    std::string Title() const override { return m_Configuration ? m_Configuration->GetUserAgreementTitle() : ""; }
    std::string Text() const override { return m_Configuration ? m_Configuration->GetUserAgreement() : ""; }
};

// The page's script finds the system and the model in `zuvekFormData`.
class HelpAndFaqOpenUrlButtonEffect : public UrlAltPopupButtonEffect {
public:
    static constexpr const char* ESCAPED_NEWLINE = "\\n";
    static constexpr const char* JAVASCRIPT_FORMAT = "var zuvekFormData='{0}';\n{1}";

    std::string ProcessJavascript(const std::string& originalSource) const override;

protected:
    std::string Title() const override { return m_Configuration ? m_Configuration->GetHelpAndFaqTitle() : ""; }
    std::string Text() const override { return m_Configuration ? m_Configuration->GetHelpAndFaq() : ""; }

private:
    static std::string GetDeviceInfo();
};
