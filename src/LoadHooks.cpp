/*
 * Runs the start-up steps as two plain lists, one for each side of the first scene; the calls
 * follow one another in the order written, and no result is checked.
 */
#include "LoadHooks.h"

#include "core/pause/AnimationPauseHandler.h"
#include "core/timing/UpdateRunner.h"
#include "engine/app/Application.h"
#include "orders/gallery/GalleryService.h"
#include "parents/gate/AgeGateInitializer.h"
#include "parents/preferences/SettingsInitializer.h"
#include "save/clock/ValidatedTime.h"
#include "shell/start/AppInitializer.h"
#include "telemetry/PrintingTelemetryService.h"
#include "telemetry/TelemetryServiceManager.h"
#include "toolkit/widgets/ZUIInitializer.h"

void RunHooksBeforeFirstScene() {
    // Printed telemetry is chosen by the command line: without "events" this service isn't created
    // here, and the rest runs the same.
    if (Engine::Application::GetCommandLine().Has("events"))
        TelemetryServiceManager::CreateService<PrintingTelemetryService>();
    UpdateRunner::CreateInstance();
    AnimationPauseHandler::Initialize();
    TweenPackagePauseHandler::Initialize();
    ZUIInitializer::OnApplicationLaunch();
    AgeGateInitializer::OnApplicationLaunch();
    SettingsInitializer::OnApplicationLaunch();
    GalleryService::Offer();
}

void RunHooksAfterFirstScene() {
    InitializationSceneLoader::InitializeOnLoad();
    ValidatedTime::InitializeOnLoad();
}
