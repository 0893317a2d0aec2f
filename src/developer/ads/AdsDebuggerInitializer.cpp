#include "developer/ads/AdsDebuggerInitializer.h"

#include "ads/AdvertisementConsole.h"
#include "developer/ads/AdsDebugManager.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"

bool AdsDebuggerInitializer::IsEnabled() const {
    return Engine::Application::GetCommandLine().Has("ads-debugger");
}

void AdsDebuggerInitializer::AttemptInitialization() {
    try {
        AdvertisementConsole::SetRecording(true);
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
    AdsDebugManager::OnClosed().Remove(this, &AdsDebuggerInitializer::CloseDebugger);
    OnSuccess();
}
