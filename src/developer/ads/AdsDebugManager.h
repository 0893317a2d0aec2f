#pragma once
// Leads through the screen on which ads are tried out: it starts the advertising, switches between the ad panel and the
// log, and carries out what the panel asks for. It stands in that screen's scene, above all its panels.

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class AdWrapper;
class BaseDebuggerUI;
class ZUIButton;
namespace Engine {
class ClipPlayer;
}

class AdsDebugManager : public Engine::Component {
public:
    static constexpr size_t MostRecentNames = 9;

    static void Describe(Engine::Class<AdsDebugManager>& type);
    // Raises MissingReference on any other screen.
    static AdsDebugManager& Instance();
    static Engine::Event<>& OnClosed();

    // A server is chosen: starts the advertising, and waits for its networks.
    void Initialize();
    Engine::Callback<> OnAdsDebuggerReady;
    void Close();

    void TriggerAd() const;
    void PreLoadVideo(const std::string& location) const;
    void SetLocationsOnMainPanel(const std::string& serviceName) const;

    // They survive a restart.
    const std::vector<std::string>& RecentAppNames() const { return m_RecentAppNames; }
    void AddAppNameToRecent(const std::string& appName);

protected:
    void OnCreated() override;

private:
    static AdWrapper* GetWrapperFromServiceName(const std::string& serviceName);
    static std::string GetRecentAppNamePath();
    void LoadRecentAppNames();
    void AdvertisementInitialized();
    void ShowPanel(bool isAdPanel);
    void ToggleSpinnerAndLoading(bool isShown);
    void SetSpinnerScale(float scale);

    Engine::Ref<ZUIButton> m_QuitButton, m_ToggleAds, m_ToggleUtility;
    Engine::Ref<Engine::SceneObject> m_Spinner, m_LoadingText;
    Engine::Ref<BaseDebuggerUI> m_AdsUI;
    Engine::Ref<Engine::ClipPlayer> m_QAPanel, m_UtilityPanel, m_DataserverPanel;
    std::vector<std::string> m_RecentAppNames;
    bool m_IsInitialized = false;
};
