#pragma once
// The tray of the maker's other games, as screens see it: they enable it at a place of the configuration, and disable
// it when they go. Made by its module; it counts the launches, and stays for the whole run.

#include "core/singletons/SingletonComponent.h"
#include "promo/crosspromo/CrossPromoController.h"
#include "shell/modules/ModuleInitializer.h"

class CrossPromoDrawer : public SingletonComponent<CrossPromoDrawer> {
public:
    static constexpr const char* DEBUG_TAG = "CrossPromoDrawer";
    static constexpr const char* LAUNCH_COUNT_KEY = "CrossPromoLaunchCount";
    static constexpr const char* GAME_LOOPS_COUNT_KEY = "CrossPromoGameLoopsCount";
    static constexpr const char* OVERRIDE_CONFIG_PATH = "DynamicConfigs/CrossPromo";

    void Initialize() override;

    void Enable(const std::string& location);
    void Disable() { m_CrossPromoController->Disable(); }
    // Out of sight and back, whatever state it is in.
    void SetVisible(bool visible, bool instant);
    bool ShouldSkipLocation(std::string_view locationName) const;
    // Their pictures may still be on the way. Not if they have all failed.
    bool HasGamesFor(std::string_view locationName) const;

    static void GameLoopCompleted() { IncrementAndSaveCounter(GAME_LOOPS_COUNT_KEY); }
    static void IncrementAndSaveCounter(std::string_view saveKey);

    CrossPromoConfiguration& Configuration() const { return *m_Configuration; }
    const std::string& CurrentLocationName() const { return m_CrossPromoController->CurrentLocationName(); }
    const CrossPromoLocation* CurrentLocation() const { return m_CrossPromoController->CurrentLocation(); }
    CrossPromoController::eState CurrentState() const { return m_CrossPromoController->CurrentState(); }
    bool IsActive() const { return m_CrossPromoController->IsActive(); }
    bool IsVisible() const;

    // After each answer of the server.
    static Engine::Event<const CrossPromoConfiguration&>& ConfigurationUpdated();
    CrossPromoController::CloseAction& OnCrossPromoControllerCloseAction() {
        return m_CrossPromoController->OnCrossPromoControllerCloseAction;
    }
    Engine::Event<>& TrayOpened();
    Engine::Event<>& TrayClosed();

private:
    void OnConfigurationUpdated(DynamicConfiguration*) { ConfigurationUpdated().Raise(*m_Configuration); }

    std::shared_ptr<CrossPromoConfiguration> m_Configuration;
    Engine::Ref<CrossPromoController> m_CrossPromoController;
    Engine::Ref<CrossPromoUI> m_CrossPromoUI;
};

class CrossPromoSettings : public ModuleSettings {};

class CrossPromoInitializer : public ModuleInitializerOf<CrossPromoSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override { return !CrossPromoDrawer::IsInstanceNull(); }
};
