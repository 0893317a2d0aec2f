/*
 * Holds up the normal start while the ads screen is open, if the command line asks for it. It
 * starts a few early modules, the cameras and the flow that leads to the ad scene, then waits for
 * AdsDebugManager::OnClosed. Success is reported only when that event comes, and an exception on
 * the way there is logged and reported as failure.
 */
#include "developer/ads/AdsDebuggerInitializer.h"

#include "ads/AdvertisementConsole.h"
#include "developer/ads/AdsDebugManager.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"

void AdsDebuggerInitializer::Describe(Engine::Class<AdsDebuggerInitializer>& type) {
    type.Base<ScriptableInitializer>().Field("earlyModules", &AdsDebuggerInitializer::m_EarlyModules);
}

bool AdsDebuggerInitializer::IsEnabled() const {
    return Engine::Application::GetCommandLine().Has("ads-debugger");
}

void AdsDebuggerInitializer::AttemptInitialization() {
    try {
        AdvertisementConsole::SetRecording(true);
        // Empty entries in the list are skipped. The rest start in the list's order, before the
        // cameras and the flow.
        for (const auto& module : m_EarlyModules)
            if (module) module->Initialize();
        CameraManager::Init();
        FlowManager::Instance().Initialize(FLOW_PATH, ADVERTISEMENT_SCENE);
        FlowManager::Instance().Launch();
        AdsDebugManager::OnClosed().Add(this, &AdsDebuggerInitializer::CloseDebugger);
    } catch (...) {
        Engine::Log::CurrentException("The ads debugger");
        OnFailure();
    }
}

void AdsDebuggerInitializer::CloseDebugger() {
    // Removed before success is reported, so a later closing can't report it a second time.
    AdsDebugManager::OnClosed().Remove(this, &AdsDebuggerInitializer::CloseDebugger);
    OnSuccess();
}
