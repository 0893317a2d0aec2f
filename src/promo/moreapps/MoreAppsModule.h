#pragma once
// The more-apps button's place in the start-up. From then on screens find it as IMoreApps.

#include "shell/modules/ModuleInitializer.h"

class MoreAppsSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<MoreAppsSettings>& type);

    std::string m_ButtonTemplatePath = "Templates/MoreApps/MoreAppsButton";
    std::string m_OverlayTemplatePath; // in place of the usual one
    bool m_UseUnscaledTime = false;
};

class MoreAppsInitializer : public ModuleInitializerOf<MoreAppsSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
