#pragma once
// Leads one opening of the more-apps page: hears its commands, asks a parent before its links, and closes it on any
// trouble. The manager makes one for each opening; it destroys itself when the page closes.

#include "engine/scene/Component.h"
#include "parents/gate/AgeGate.h"

#include <string>

class MoreAppsInterface : public Engine::Component {
public:
    static void Describe(Engine::Class<MoreAppsInterface>& type);
    enum class PostAgeGateActionType { None = 0, OpenNativeWebView = 1, OpenStore = 2 };

    void ShowMoreAppsWebView();
    void CloseMoreApps(bool destroyInstantly);

    // Messages of the phone. A command is "jcallback://command/NAME/ARGUMENT/…".
    void HandleCommand(std::string commandString);
    void SpinnerCancel(std::string commandString);

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override;

    virtual void OpenStore(const std::string& appId, const std::string& url);
    virtual void ShowContentAgeGate();
    virtual void ShowErrorMessage();
    virtual void HandleCommandClose(bool destroyInstantly) { CloseMoreApps(destroyInstantly); }
    virtual void HandleCommandOpenStore(const std::string& appId, const std::string& actionUrl);
    virtual void HandleCommandLoaded();
    virtual void HandleCommandError();

private:
    static void ShowWebView();
    static void HideMoreAppsWebView();
    static void CloseMoreAppsWebView();
    static void OpenNativeWebView(const std::string& url);
    static void ShowMessageBox(const std::string& message);

    void CreateOverlay();
    void SetOverlayActive(bool isActive);
    Engine::Routine TimeOutLoading();
    // False for one that is unknown in this form.
    bool Dispatch(const std::vector<std::string_view>& parts);
    void HandleCommandOpenUrl(const std::string& url);
    void OnAgeGateClosed(AgeGate::eResult result);
    void InternetStatusChange(bool isReachable);
    void HandleMoreAppsError();
    void HandleMoreAppsErrorInCurrentView();

    Engine::Ref<Engine::SceneObject> m_TouchBlocker;
    bool m_WasRefused = false; // since the page was last touched
    bool m_IsMoreAppsWebViewInitialized = false, m_IsHandlingError = false, m_IsClosing = false;

    // What waits behind the gate.
    PostAgeGateActionType m_PostContentAgeGateAction = PostAgeGateActionType::None;
    std::string m_OpenUrl, m_StorePreviewAppId, m_StorePreviewActionUrl;
};
