#pragma once
// The fair: the main menu with its carousel of booths, to which every recipe returns.

#include "shell/flow/View.h"

class MainMenuItemManager;
class MainMenuVoiceOverControler;
class ScrollItemController;
class UIButton;

class MainMenuView : public View {
public:
    static constexpr float DEFERRED_OPENING_SEQUENCE_DELAY = 1.5f; // seconds
    static constexpr float MORE_APPS_DELAY = 2.0f;
    static constexpr const char* MORE_APPS_LOCATION = "MainMenu";
    static constexpr const char* SETTINGS_FLOW_ACTION = "GO_TO_SETTINGS";
    // The longest that the menu waits for the gallery before it opens, and for a booth's name before it closes.
    static constexpr float GALLERY_TIME_LIMIT = 8.0f, VO_TIME_LIMIT = 6.0f;
    static void Describe(Engine::Class<MainMenuView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void CloseView(const Parameters& parameters) override;

protected:
    void StartOpeningSequence() override;
    void StartClosingSequence() override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnViewClosed() override;
    void OnFocusLost() override;
    void OnApplicationFocus(bool hasFocus) override;

private:
    void ShowHints(bool areShown) const;
    void TakeOrigin(const Parameters& parameters);
    void ReturnToBooth(const std::string& id);
    void PreloadAds() const;
    void TryChartboost() const;
    void PlayVO();
    void TellThatDishIsLost() const;
    void ResumeVoiceovers() const;
    void PlayCurrentBoothSparkleAnimation() const;
    void SettingsButtonFired();
    void OpenSettings();
    void OnScrollToGallerySequenceComplete();
    void FinishClosingSequence();

    Engine::Routine PlayMusicWhenSilent();
    Engine::Routine DeferredOpeningSequence();
    Engine::Routine FinishClosingWhenSilent();
    Engine::Routine ReloadMoreAppsAfterDelay();

    Engine::Ref<MainMenuItemManager> m_MainMenuItemManager;
    Engine::Ref<MainMenuVoiceOverControler> m_MainMenuVoiceoverController;
    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<UIButton> m_SettingsButton;
    Engine::Ref<Engine::SceneObject> m_Hints; // awake while the fair takes touches
    bool m_IsViewLoadedFromCompletedRecipe = false;
    bool m_IsDishLost = false; // the gallery had no room for it
    bool m_IsViewLoadedFromIncompleteRecipe = false;
    bool m_IsViewLoadedFromIntro = false;
    bool m_IsWaitingForGallery = false;
    bool m_IsWaitingForVO = false;
};
