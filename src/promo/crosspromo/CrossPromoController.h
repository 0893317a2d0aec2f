#pragma once
// Decides when the tray is open, fills it with the games of the configuration, lets it scroll by itself, and tells
// analytics why it opened and closed. The drawer makes it from its template, where it stands before the tray's view.

#include "engine/platform/DateTime.h"
#include "engine/scene/Component.h"
#include "promo/crosspromo/CrossPromoConfiguration.h"
#include "promo/download/TextureProviders.h"

class CrossPromoItem;
class CrossPromoUI;
class ScrollItemController;

class CrossPromoController : public Engine::Component {
public:
    static void Describe(Engine::Class<CrossPromoController>& type);

    enum class eState {
        HIDE_WITH_TRAY_BUTTON = 0,
        HIDE_IMMEDIATE_WITH_TRAY_BUTTON = 1,
        HIDE_WITHOUT_TRAY_BUTTON = 2,
        HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON = 3,
        SHOW = 4
    };
    enum class eTelemetryOpenReason { automatic = 0, player = 1, startOpen = 2 };
    enum class eTelemetryCloseReason { automatic = 0, player = 1 };
    using CloseAction = Engine::Event<const std::vector<std::string>&>;
    static constexpr float SCROLL_TIMEOUT = 3.0f, SCROLL_ACCELERATION_TIME = 2.0f;

    void Init(CrossPromoUI& view);
    void Enable(const std::string& location, const CrossPromoConfiguration& config);
    void Disable();
    // With force also to the present one, whose movement then plays again.
    void ChangeState(eState newState, bool force = false);
    static bool IsFrequencyValid(int frequency, int64_t value) { return frequency != 0 && value % frequency == 0; }

    bool IsActive() const { return m_CurrentLocation != nullptr; }
    const CrossPromoLocation* CurrentLocation() const { return m_CurrentLocation.get(); }
    const std::string& CurrentLocationName() const { return m_CurrentLocationName; } // stays after Disable
    eState CurrentState() const { return m_State; }
    bool TrayHasContent() const;
    bool MayGetContent() const { return TrayHasContent() || m_TextureProvider.ActiveRequestsCount() > 0; }
    bool PauseScrolling() const { return m_PauseScrolling; }
    void SetPauseScrolling(bool isPaused);

    // At each closing, with the keys of the games that were tapped since the last one.
    CloseAction OnCrossPromoControllerCloseAction;

protected:
    void OnEnabled() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    // --- Opening and closing
    void EvaluateStartState(bool canStartOpen, int count, int closedUntil, int frequency);
    void Open(eTelemetryOpenReason reason);
    void CloseAutomatically(eState state);
    void LogClosing(eTelemetryCloseReason reason) const;
    void Show();
    void Hide(bool hideImmediately, bool hideTrayButton);
    void UpdateAutoOpen();
    void OnTrayButtonFired();
    void OnHideButtonFired();
    void OnIconItemFired(const std::string& appKey);
    void OnSetVisible(bool instant);
    void OnSetInvisible(bool instant);
    void OnInternetReachabilityChanged(bool isReachable);

    // --- Scrolling
    void UpdateScroll();
    void StartScroll();
    Engine::Routine AccelerateScrolling(float velocity, float timeToVelocity);
    void StopScrolling();
    void OnTrayScaleChange(float trayScaler);
    // Now if it is seen, else when it next is.
    void ResetScrollController();

    // --- Games and their pictures
    struct Entry {
        Engine::Ref<Engine::SceneObject> object; // stays in the list
        Engine::Ref<CrossPromoItem> item;        // is lent to the tray's cells
    };
    void UpdateScrollData(const CrossPromoConfiguration& config);
    Entry CreateEntry(const std::string& appKey, const CrossPromoConfiguration& config);
    void RefreshComponentList();
    void DownloadTextures(const CrossPromoConfiguration& configuration);
    void OnDownloadComplete();
    // True if that has shown or hidden one of them.
    bool SetItemTextures(const CrossPromoConfiguration& config);
    std::shared_ptr<Engine::Texture> GetTexture(const CrossPromoAppData& app, CrossPromoAppData::eImage kind) const;

    Engine::Ref<ScrollItemController> m_ScrollItemController;
    float m_ScrollSpeed = 50.0f;
    Engine::Ref<Engine::SceneObject> m_ScrollTouchController;
    Engine::Ref<CrossPromoUI> m_CrossPromoUI;

    eState m_State = eState::HIDE_WITHOUT_TRAY_BUTTON;
    std::shared_ptr<CrossPromoLocation> m_CurrentLocation;
    std::string m_CurrentLocationName;
    float m_AutoOpenTimer = 0.0f;
    bool m_PauseAutoOpen = true;
    eTelemetryOpenReason m_CurrentOpenReason = eTelemetryOpenReason::automatic;
    Engine::DateTime m_TrayOpenTime;
    bool m_IsOpeningSeen = false; // else analytics hear nothing of it
    std::vector<std::string> m_CurrentAppNamesTapped;

    float m_ScrollTimer = SCROLL_TIMEOUT;
    bool m_PauseScrolling = true;
    Engine::RoutineHandle m_Acceleration;
    float m_InitialScrollItemPadding = 0.0f;
    bool m_ResetScrollControllerUponVisible = true;

    Engine::OrderedMap<Entry> m_CrossPromoItems; // also of games that have left the configuration
    int m_CurrentNumberOfActiveItems = 0;
    bool m_TrayHasContent = false;
    CrossPromoTextureProvider m_TextureProvider;
};
