#pragma once
// The way to the maker's other games: it fetches the button's pictures, shows the button where a screen asks and the
// configuration allows, and opens the page, for which the game rests. Made by its module; it stays for the whole run.

#include "core/singletons/SingletonComponent.h"
#include "core/timing/Timer.h"
#include "parents/gate/AgeGate.h"
#include "promo/download/TextureProviders.h"
#include "promo/moreapps/MoreAppsConfiguration.h"
#include "promo/moreapps/MoreAppsService.h"
#include "telemetry/TelemetryParameters.h"

class MoreAppsButton;
class MoreAppsInterface;

class MoreAppsManager : public SingletonComponent<MoreAppsManager> {
public:
    static constexpr const char* DEBUG_TAG = "MoreApps";
    static constexpr const char* MORE_APPS_INTERFACE_NAME = "MoreAppsInterface";
    static constexpr const char* DEFAULT_BUTTON_TEMPLATE_PATH = "Templates/MoreApps/MoreAppsButton";
    static constexpr const char* TELEMETRY_MORE_APPS_BUTTON_TAPPED = "MoreApps.ButtonTapped";
    static constexpr const char* TELEMETRY_MORE_APPS_BUTTON_IMAGE_TAPPED = "MoreApps.{0}_Tapped";
    using LocationEntry = MoreAppsConfig::LocationEntry;

    using SingletonComponent::Initialize;
    void Initialize(std::string buttonTemplatePath, bool useUnscaledTime);
    static bool Initialized() { return !IsInstanceNull() && Instance().m_Configuration; }
    MoreAppsConfiguration* Configuration() const { return m_Configuration.get(); }
    bool UseUnscaledTime() const { return m_UseUnscaledTime; }

    // --- The button

    // If its pictures are still on their way, it comes with them, as long as the same screen is on top.
    void ShowMoreAppsButton(std::string location, std::string templatePath,
                            Engine::SceneObject* parentObject = nullptr);
    void HideMoreAppsButton();
    void HideMoreAppsButtonImmediately(bool clearCache);
    void DestroyMoreAppsButton();
    static bool ShouldShow(const MoreAppsTextureProvider& provider, const LocationEntry& location);
    std::shared_ptr<Engine::Texture> GetTexture(std::string_view key) const;
    // The name of the screen that asked for it.
    const std::string& ViewLocation() const { return m_ViewLocation; }
    void SetViewLocation(std::string name) { m_ViewLocation = std::move(name); }
    Engine::Event<MoreAppsService::eMoreAppsButtonStatus> OnMoreAppsStatusChanged;

    // --- The page

    // By way of the gate, if the configuration asks for one.
    void OpenMoreApps();
    void ShowMoreAppsWebView();
    bool IsMoreAppsWebViewShowing() const;
    std::string ContentURL() const;
    static std::string GetContentUrl(const Engine::Table& contentURLTable);
    const std::string& CustomOverlayPath() const { return m_MoreAppsOverlayPath; }
    void SetCustomOverlayPath(std::string path) { m_MoreAppsOverlayPath = std::move(path); }
    bool WebViewLostFocus() const { return m_WebViewLostFocus; }
    void SetWebViewLostFocus(bool hasLostIt) { m_WebViewLostFocus = hasLostIt; }
    // Rests and silences the game, or gives it back as it was and as the parents want it.
    void Pause(bool pause);
    Engine::Event<> OnPaused, OnResumed, OnMoreAppsTapped, OnMoreAppsOpening, OnMoreAppsFinished;
    void MoreAppsTappedCallback();
    void MoreAppsOpeningCallback() { OnMoreAppsOpening.Raise(); }
    void MoreAppsFinishedCallback();

    void LogTelemetryEventWithLocation(std::string_view eventName, TelemetryParameters parameters,
                                       bool ignoreWhitelist) const;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnUpdate() override;

private:
    void InitiateDownload(DynamicConfiguration* configuration);
    void InternetStatusChange(bool isReachable);
    void ShowMoreAppsButtonFromCache();
    bool CreateMoreAppsButton();
    void ForgetLocation();
    void OnAgeGateClosed(AgeGate::eResult result);

    std::shared_ptr<MoreAppsConfiguration> m_Configuration;
    MoreAppsTextureProvider m_TextureProvider;
    bool m_UseUnscaledTime = false;

    std::string m_ButtonTemplatePath = DEFAULT_BUTTON_TEMPLATE_PATH;
    Engine::Ref<MoreAppsButton> m_MoreAppsButton;
    Engine::Ref<Engine::SceneObject> m_MoreAppsButtonObject, m_ParentObject;
    LocationEntry m_LocationEntry;
    std::string m_LocationCache, m_ViewLocation, m_TemplatePathCache; // of the last who asked
    std::string m_PageLocation; // where the page was asked for; that screen forgets its own when it goes
    std::unique_ptr<Timer> m_TappedTimeoutTimer;

    Engine::Ref<MoreAppsInterface> m_MoreAppsInterface;
    std::string m_MoreAppsOverlayPath;
    bool m_IsPausing = false, m_AppWasPaused = false, m_WebViewLostFocus = false;
};
