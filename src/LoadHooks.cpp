#include "LoadHooks.h"

#include "core/AnimationPauseHandler.h"
#include "core/UpdateRunner.h"
#include "engine/app/Application.h"
#include "parents/UserPreferences.h"
#include "save/ValidatedTime.h"
#include "shell/AppInitializer.h"
#include "telemetry/PrintingTelemetryService.h"
#include "telemetry/TelemetryServiceManager.h"

void RunHooksBeforeFirstScene() {
    if (Engine::Application::GetCommandLine().Has("events"))
        TelemetryServiceManager::CreateService<PrintingTelemetryService>();
    UpdateRunner::CreateInstance();
    AnimationPauseHandler::Initialize();
    TweenPackagePauseHandler::Initialize();
    Settings::Configurations::UserPreferences::Load();
}

void RunHooksAfterFirstScene() {
    InitializationSceneLoader::InitializeOnLoad();
    ValidatedTime::InitializeOnLoad();
}
