#pragma once
// The small button that slides in at an edge and flips through the icons of the maker's other games: its timing and its
// pictures. The manager makes it from a template, and destroys it when its screen goes.

#include "core/timing/Timer.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "promo/moreapps/MoreAppsConfiguration.h"
#include "promo/moreapps/MoreAppsService.h"

class MoreAppsButtonUIPanel;
class MoreAppsUISpinner;
class UIButton;

class MoreAppsButton : public Engine::Component {
public:
    static constexpr const char* TELEMETRY_MORE_APPS_BUTTON_SERVED = "MoreApps.ButtonServed";
    static void Describe(Engine::Class<MoreAppsButton>& type);
    using Status = MoreAppsService::eMoreAppsButtonStatus;

    // In pixels, on this screen.
    static Engine::Vector2 GetButtonResolution();

    void InitializeButton(const MoreAppsConfig::LocationEntry& entry, std::string location);
    // After its delay, if one of the games has all its pictures.
    void ShowButton();
    void Hide();
    void HideImmediately();

    Status CurrentStatus() const { return m_MoreAppsService.CurrentStatus(); }
    void SetCurrentStatus(Status status);
    MoreAppsService& Service() { return m_MoreAppsService; }
    // All the way in; only then does it take taps.
    bool IsVisible() const { return m_IsVisible; }
    void SetVisible(bool isVisible);
    UIButton& Button() const;
    const std::string& LocationName() const { return m_LocationName; }
    std::string GetCurrentImage() const; // the game's key; empty for none

protected:
    void OnUpdate() override;

private:
    void ShowAfterDelay(float delay);
    void Show();
    void StartAnimation();
    void CleanUp();
    void ApplyOffset();

    int LoadedImageSetIndex() const;
    bool CanShowButton(int appIconIndex) const;
    void SetNextImageIndex();
    void SetTextures();
    void RestartImageFlip();
    Engine::Routine FlipImage();

    Engine::Ref<UIButton> m_Button;
    Engine::Ref<MoreAppsButtonUIPanel> m_MoreAppsUIPanel;
    Engine::Ref<MoreAppsUISpinner> m_MoreAppsUISpinner;

    MoreAppsService m_MoreAppsService;
    MoreAppsConfig::LocationEntry m_LocationEntry;
    std::string m_LocationName;
    std::unique_ptr<Timer> m_ShowAfterDelayTimer, m_ShowButtonTimer, m_HideButtonTimer;
    int m_CurrentImageIndex = 0;
    bool m_IsVisible = false, m_IsAnimating = false, m_InitialWaitDone = false;
};
