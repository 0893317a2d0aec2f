#pragma once
// Opens an address in the phone's web view above the game, and tells the caller when the page has loaded, failed or
// closed. Made when it is first asked for.

#include "core/singletons/SingletonComponent.h"
#include "native/features/NativeWebViewOption.h"

#include <memory>
#include <string>
#include <vector>

class NativeWebViewConfiguration;

class NativeWebViewManager : public SingletonComponent<NativeWebViewManager> {
public:
    static constexpr const char* CallbackMethodName = "HandleWebViewCallback";
    static void Describe(Engine::Class<NativeWebViewManager>& type);

    void Initialize() override;

    // The callbacks among the options live for this one opening.
    void OpenNativeWebView(const std::string& url, const std::vector<NativeWebViewOption>& parameters = {});
    static void NativeWebViewShowView(const std::string& url);
    // The object of this name gets the message when the page has closed.
    static void NativeWebViewShowViewWithCallback(std::string objectName, std::string callbackName,
                                                  const std::string& url);
    // Ends the opening on the game's side; the phone isn't told.
    static void CloseNativeWebView();
    static std::string GetCurrentURL();
    bool IsWebViewOpen() const { return m_IsWebViewOpen; }

    // Messages of the phone.
    void HandleWebViewCallback(std::string callbackName);
    void CloseCurrentWebView(std::string message);

    // Straight to the worker.
    static void SetupDomainWhitelist(const std::string& domains);
    static void SetupDomainBlacklist(const std::string& domains);
    static void OpenUrlInNativeWebView(const std::string& url);
    static void SetupPageLoadJavascript(const std::string& source);
    static void SetupAllowScrolling(bool isAllowed);
    static void SetupAllowZooming(bool isAllowed);

private:
    static void HandleNativeWebViewOption(const NativeWebViewOption& option);
    static void OnClose();
    static void OnTimeout();
    static void OnPageLoad();

    std::shared_ptr<NativeWebViewConfiguration> m_Configuration;
    bool m_IsWebViewOpen = false;
};
