#pragma once
// Starts the game: the modules one after another, one in each frame, then the game's own step, then the first screen.
// It stands in the start scene, which lists the modules in their order.

#include "engine/scene/Component.h"
#include "shell/modules/ModuleInitializer.h"

#include <deque>
#include <optional>

// The game's own step, after all modules: "Initialization/GameInitializer".
class GameInitializer : public ScriptableInitializer {
public:
    void Initialize() override;

protected:
    virtual void InitializeGame() = 0;
};

// A developer's step before all modules. Only an enabled one runs.
class DebugInitializer : public ScriptableInitializer {
public:
    void Initialize() override { AttemptInitialization(); }
    virtual bool IsEnabled() const { return false; }

protected:
    virtual void AttemptInitialization() = 0;
};

class AppInitializer : public Engine::Component {
public:
    static void Describe(Engine::Class<AppInitializer>& type);

protected:
    // Ends the game; everything is saved first.
    virtual void Quit();
    void OnCreated() override;
    void OnUpdate() override;

private:
    void QueueModules(ScriptableInitializer* initializer);
    void StartNextModule();
    void OnSucceeded(ScriptableInitializer* initializer);
    void OnFailed(ScriptableInitializer* initializer);
    static void InitializeGame();
    static void OnGameInitializerSuccess(ScriptableInitializer* initializer);

    std::shared_ptr<DebugInitializer> m_DebugInitializer;
    ModuleInitializer::List m_ModuleInitializers;
    // The one started last, until it reports. One that halts on failure is never cleared then.
    std::shared_ptr<ModuleInitializer> m_CurrentInitializer;
    std::optional<std::deque<std::shared_ptr<ModuleInitializer>>> m_QueuedInitializers;
};

class AppFlow {
public:
    // From the scene that is active now.
    static void Launch();
};

// Sees to it that the start scene is there, whichever scene the program was started with.
class InitializationSceneLoader {
public:
    // Kept with the preferences.
    static bool IsEnabled();
    static void SetEnabled(bool isEnabled);
    static void InitializeOnLoad();
};
