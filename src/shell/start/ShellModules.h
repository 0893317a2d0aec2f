/*
 * Declares two modules, each paired with its settings through ModuleInitializerOf. That base looks
 * the settings up in FrameworkSettings when the module is enabled and makes default ones if none
 * are listed, so the values given here are what a module without a settings file runs with.
 */
#pragma once
// The start-up modules of this folder, with their settings: the cameras and the flow.

#include "shell/modules/ModuleInitializer.h"

namespace Engine {
// The name is enough here, as templates are only held by shared pointers.
class Template;
}

class CameraManagerSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<CameraManagerSettings>& type);

    bool IsOverlayEnabled() const { return m_IsOverlayEnabled; }
    // Objects that lie over every screen for the whole run.
    const std::vector<std::shared_ptr<Engine::Template>>& OverlayTemplates() const { return m_OverlayTemplates; }

private:
    bool m_IsOverlayEnabled = true;
    std::vector<std::shared_ptr<Engine::Template>> m_OverlayTemplates;
};

class CameraManagerInitializer : public ModuleInitializerOf<CameraManagerSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};

class FlowManagerSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<FlowManagerSettings>& type);

    const std::string& FlowResourcePath() const { return m_FlowResourcePath; }
    // The Google Play value, since that is what GetValue returns; the keys for other stores are
    // read but not used here.
    const std::string& InitialViewKey() const { return m_InitialViewKey.GetValue(); }
    const std::shared_ptr<Engine::Template>& LoadingScreen() const { return m_LoadingScreen; }
    const std::shared_ptr<Engine::Template>& Overlay() const { return m_Overlay; }

private:
    std::string m_FlowResourcePath = "XML/Flow";
    // The single value fills all four stores, so a file needs to name only those that differ.
    PlatformSpecificString m_InitialViewKey{"SPLASH"};
    std::shared_ptr<Engine::Template> m_LoadingScreen, m_Overlay;
};

class FlowManagerInitializer : public ModuleInitializerOf<FlowManagerSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
