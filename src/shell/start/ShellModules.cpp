/*
 * Brings up the cameras and the flow from their settings. Both modules finish within
 * InitializeModule and report success at its end, so a module that depends on them can start in
 * the next frame. Whether they are up is judged by whether the manager's instance exists.
 */
#include "shell/start/ShellModules.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"

void CameraManagerSettings::Describe(Engine::Class<CameraManagerSettings>& type) {
    type.Base<ModuleSettings>()
        .Field("isOverlayEnabled", &CameraManagerSettings::m_IsOverlayEnabled)
        .Field("overlayTemplates", &CameraManagerSettings::m_OverlayTemplates);
}

void CameraManagerInitializer::InitializeModule() {
    // The manager comes before the overlays that are to lie over its screens. Empty slots in the
    // list are skipped.
    CameraManager::Init();
    if (m_Settings->IsOverlayEnabled())
        for (const auto& overlay : m_Settings->OverlayTemplates())
            if (overlay) overlay->Make();
    OnSuccess();
}

bool CameraManagerInitializer::IsModuleInitialized() const {
    return !CameraManager::IsInstanceNull();
}

void FlowManagerSettings::Describe(Engine::Class<FlowManagerSettings>& type) {
    type.Base<ModuleSettings>()
        .Field("flowResourcePath", &FlowManagerSettings::m_FlowResourcePath)
        .Field("initialViewKey", &FlowManagerSettings::m_InitialViewKey)
        .Field("loadingScreen", &FlowManagerSettings::m_LoadingScreen)
        .Field("overlay", &FlowManagerSettings::m_Overlay);
}

void FlowManagerInitializer::InitializeModule() {
    FlowManager& flow = FlowManager::Instance();
    // Both templates are handed over before Initialize, so that they are in place when the flow is
    // set up.
    flow.SetLoadingScreenTemplate(m_Settings->LoadingScreen());
    flow.SetOverlayTemplate(m_Settings->Overlay());
    flow.Initialize(m_Settings->FlowResourcePath(), m_Settings->InitialViewKey());
    OnSuccess();
}

bool FlowManagerInitializer::IsModuleInitialized() const {
    return !FlowManager::IsInstanceNull();
}
