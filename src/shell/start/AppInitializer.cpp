/*
 * Carries the program from its start scene to the first view. OnCreated fills the queue, at once
 * or after the debug step has reported, and OnUpdate takes one module from it in each frame. When
 * the queue is empty and the module started last has let go, the game's own step runs, and its
 * success launches the flow. The modules report back through their events, which may fire inside
 * Initialize or later.
 */
#include "shell/start/AppInitializer.h"

#include "core/log/Vevovov.h"
#include "engine/app/Application.h"
#include "engine/data/Describe.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/Scene.h"
#include "input/touch/TouchManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/start/TelemetryEvents.h"

using Engine::Scenes;

static constexpr const char* GameInitializerPath = "Initialization/GameInitializer";
static constexpr const char* SceneLoaderKey = "Initialization.SceneLoader.IsEnabled";

// OnSuccess stands outside the try, so an exception from a listener isn't taken for a failure of
// the step. A failure is thrown on after it is reported, and AppInitializer logs it.
void GameInitializer::Initialize() {
    try {
        InitializeGame();
    } catch (...) {
        OnFailure();
        throw;
    }
    OnSuccess();
}

void AppInitializer::Describe(Engine::Class<AppInitializer>& type) {
    type.Field("debugInitializer", &AppInitializer::m_DebugInitializer)
        .Field("moduleInitializers", &AppInitializer::m_ModuleInitializers);
}

void AppInitializer::OnCreated() {
    if (!m_DebugInitializer || !m_DebugInitializer->IsEnabled()) {
        QueueModules(nullptr);
        return;
    }
    // Both ends lead to the queue: a failed debug step doesn't keep the modules from starting.
    m_DebugInitializer->Failed.Add(this, &AppInitializer::QueueModules);
    m_DebugInitializer->Succeeded.Add(this, &AppInitializer::QueueModules);
    m_DebugInitializer->Initialize();
}

void AppInitializer::QueueModules(ScriptableInitializer*) {
    m_QueuedInitializers.emplace(m_ModuleInitializers.begin(), m_ModuleInitializers.end());
}

void AppInitializer::OnUpdate() {
    // No queue means that the debug step hasn't reported yet, or that the game's step has already
    // been started. An empty queue is different: all modules were started, and the last may still
    // be at work.
    if (!m_QueuedInitializers) return;
    if (!m_QueuedInitializers->empty()) {
        StartNextModule();
    } else if (!m_CurrentInitializer) {
        // Dropped first, so that the next frame can't start the game's step again.
        m_QueuedInitializers.reset();
        InitializeGame();
    }
}

// Whether or not the one before has reported.
void AppInitializer::StartNextModule() {
    m_CurrentInitializer = std::move(m_QueuedInitializers->front());
    m_QueuedInitializers->pop_front();
    // An empty slot in the list just costs a frame.
    if (!m_CurrentInitializer) return;
    const auto module = m_CurrentInitializer; // its end lets go of it
    // Taken off before it is added, so a module that is listed twice still calls back once for
    // each report.
    module->Failed.Remove(this, &AppInitializer::OnFailed);
    module->Failed.Add(this, &AppInitializer::OnFailed);
    module->Succeeded.Remove(this, &AppInitializer::OnSucceeded);
    module->Succeeded.Add(this, &AppInitializer::OnSucceeded);
    Vevovov::LogFormat(ModuleInitializer::DEBUG_TAG, "Starting {0}", module->GetClass().GetShortName());
    module->Initialize();
}

void AppInitializer::OnSucceeded(ScriptableInitializer*) {
    m_CurrentInitializer = nullptr;
}

// One that halts ends the game, unless others have been started since or still follow.
void AppInitializer::OnFailed(ScriptableInitializer* initializer) {
    if (!initializer->HaltOnFailure()) {
        m_CurrentInitializer = nullptr;
    } else if (initializer == m_CurrentInitializer.get() && m_QueuedInitializers && m_QueuedInitializers->empty()) {
        // The current module stays set, so OnUpdate can't go on to the game's step in the
        // meantime.
        Quit();
    }
}

// If the step throws, Succeeded is never raised, so the flow isn't launched and the exception is
// only logged. A missing file is milder: a warning, and the launch goes ahead.
void AppInitializer::InitializeGame() {
    try {
        if (const auto game = Engine::Resources::Load<GameInitializer>(GameInitializerPath)) {
            game->Succeeded.Remove(&AppInitializer::OnGameInitializerSuccess);
            game->Succeeded.Add(&AppInitializer::OnGameInitializerSuccess);
            game->Initialize();
        } else {
            Vevovov::LogWarningFormat(ModuleInitializer::DEBUG_TAG, "Missing GameInitializer (\"Resources/{0}\").",
                                      GameInitializerPath);
            OnGameInitializerSuccess(nullptr);
        }
    } catch (const std::exception& exception) {
        Vevovov::LogException(ModuleInitializer::DEBUG_TAG, exception);
    }
}

void AppInitializer::OnGameInitializerSuccess(ScriptableInitializer*) {
    TelemetryEvents::Launch();
    AppFlow::Launch();
}

void AppInitializer::Quit() {
    Engine::Application::Quit();
}

void AppFlow::Launch() {
    if (!FlowManager::IsInstanceNull()) FlowManager::Instance().LaunchFromScene(Scenes::GetActive());
}

bool InitializationSceneLoader::IsEnabled() {
    // On unless something else was stored: with no entry the default 1 counts.
    return Engine::Preferences::GetInt(SceneLoaderKey, 1) == 1;
}

void InitializationSceneLoader::SetEnabled(bool isEnabled) {
    Engine::Preferences::SetInt(SceneLoaderKey, isEnabled ? 1 : 0);
}

void InitializationSceneLoader::InitializeOnLoad() {
    const std::string start = Scenes::GetNameByIndex(0);
    const std::string active = Scenes::GetActive().GetName();
    if (!IsEnabled() || active == start) return;
    // A developer's scene that belongs to no view stands alone.
    FlowGraph::Settings settings;
    const bool belongsToView = !FlowGraph::Load("XML/Flow", settings).GetViewKeyForSceneName(active).empty();
    if (!belongsToView) return;
    TouchManager::Instance().SetIsHandlingTouches(false); // until the flow shows that view
    // Additive, so the developer's scene stays loaded beside the start scene.
    Scenes::Load(start, Engine::LoadMode::Additive);
}
