#include "parents/settings/OpenUrlButtonEffect.h"

#include "engine/data/Describe.h"
#include "engine/phone/SystemInfo.h"
#include "native/Utils.h"
#include "native/features/NativeWebViewManager.h"
#include "shell/flow/DialogBuilder.h"
#include "toolkit/dialogs/NetworkReachabilityDialog.h"

// So that it can't end the script's string, or the script.
static std::string EscapeForScript(std::string_view text) {
    std::string escaped;
    for (const char32_t character : Engine::Text::ToCodePoints(text)) {
        const bool endsLine = character < U' ' || character == U'\u2028' || character == U'\u2029';
        if (endsLine || std::u32string_view(U"\\'\"<").find(character) != std::u32string_view::npos) {
            char code[8];
            std::snprintf(code, sizeof code, "\\u%04x", unsigned(character));
            escaped += code;
        } else {
            Engine::Text::AppendCodePoint(escaped, character);
        }
    }
    return escaped;
}

void OpenUrlButtonEffect::Describe(Engine::Class<OpenUrlButtonEffect>& type) {
    using Self = OpenUrlButtonEffect;
    type.Base<AgeGateButtonEffect>().Field("urlType", &Self::m_UrlType);
    type.Field("useNativeWebView", &Self::m_UseNativeWebView).Field("javascriptSource", &Self::m_JavascriptSource);
}

bool OpenUrlButtonEffect::ArePreconditionsSatisfied() {
    const bool isOwnPage = m_UseNativeWebView && GetUrl().starts_with("game://"); // part of the content
    return isOwnPage || NetworkReachabilityDialog::EvaluateConnectivity(nullptr);
}

void OpenUrlButtonEffect::OpenUrl(const std::string& url, bool useNativeView) {
    if (!url.empty()) useNativeView ? OpenNativeWebView(url) : Utils::OpenUrl(url);
}

void OpenUrlButtonEffect::OpenNativeWebView(const std::string& url) const {
    std::vector<NativeWebViewOption> options;
    if (m_JavascriptSource && !m_JavascriptSource->GetText().empty())
        options.push_back(NativeWebViewOption::Javascript(ProcessJavascript(m_JavascriptSource->GetText())));
    NativeWebViewManager::Instance().OpenNativeWebView(url, options);
}

void UrlAltPopupButtonEffect::Describe(Engine::Class<UrlAltPopupButtonEffect>& type) {
    type.Base<OpenUrlButtonEffect>();
    type.Field("isMessageTextScrollable", &UrlAltPopupButtonEffect::m_IsMessageTextScrollable);
}

void UrlAltPopupButtonEffect::OpenAlternatePopup() const {
    DialogBuilder dialog;
    dialog.TitleText = Title();
    (m_IsMessageTextScrollable ? dialog.ScrollMessageText : dialog.MessageText) = Text();
    dialog.Cancelled().Add(&UrlAltPopupButtonEffect::TriggerCloseFlowAction);
    dialog.Confirmed().Add(&UrlAltPopupButtonEffect::TriggerCloseFlowAction);
    dialog.ShowDialog();
}

void UrlAltPopupButtonEffect::TriggerCloseFlowAction() {
    DialogBuilder::TriggerFlowAction("CLOSE");
}

std::string HelpAndFaqOpenUrlButtonEffect::ProcessJavascript(const std::string& originalSource) const {
    return Engine::Text::Format(JAVASCRIPT_FORMAT, GetDeviceInfo(), originalSource);
}

std::string HelpAndFaqOpenUrlButtonEffect::GetDeviceInfo() {
    return EscapeForScript(Engine::SystemInfo::GetOperatingSystem()) + ESCAPED_NEWLINE +
           EscapeForScript(Engine::SystemInfo::GetDeviceModel());
}
