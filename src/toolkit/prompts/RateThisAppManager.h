#pragma once
// Counts the recipes that were played to their end, and asks for a rating when there are enough. Made by its module at
// the start, which also serves it as IRateThisApp.

#include "core/singletons/SingletonComponent.h"
#include "shell/modules/ModuleInitializer.h"

class RateThisAppConfiguration;

class RateThisAppManager : public SingletonComponent<RateThisAppManager> {
public:
    static constexpr const char *VEVOVOV_TAG = "RateThisApp", *EVENT_NAME = "RateThisApp";
    struct SaveKeys {
        static constexpr const char *IS_APP_RATED = "IsAppRated", *LOOPS_COMPLETE = "RateThisAppLoopsComplete";
    };
    // A game may set a condition of its own.
    static Engine::Static<bool (*)()> HasCompletedInitialCondition;

    void Initialize() override;
    RateThisAppConfiguration& Configuration() const { return *m_Config; }

    // Counts a recipe. True if that was the moment to ask.
    bool TriggerPopup();
    // Asks, whatever the counts are.
    void TriggerRateThisApp();
    // Opens the store, so a gate must stand before it. The game never asks again.
    void HandleRateItPressed();

    bool IsAppRated() const;
    int GameLoopsCompletedLifetime() const;
    int GameLoopsCompletedThisSession() const { return m_GameLoopsThisSession; }
    int TriggersThisSession() const { return m_TriggersThisSession; }
    std::string ToString() const;

private:
    bool ShouldShowRateThisApp() const;
    bool ShouldShowToUserType() const;
    bool HasUserCompletedMinLoopsInLifetime() const;
    bool HasUserCompletedMinLoopsThisSession() const;
    bool CanBeTriggeredForUserThisSession() const;
    void ShowPrompt() const;
    void OpenRateThisAppUrl() const;

    std::shared_ptr<RateThisAppConfiguration> m_Config;
    int m_GameLoopsThisSession = 0, m_TriggersThisSession = 0;
};

class RateThisAppSettings : public ModuleSettings {};

class RateThisAppInitializer : public ModuleInitializerOf<RateThisAppSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override { return !RateThisAppManager::IsInstanceNull(); }
};
