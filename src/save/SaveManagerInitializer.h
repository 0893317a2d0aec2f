#pragma once
// The start-up step of the saved values, with its settings.

#include "shell/modules/ModuleInitializer.h"

class SaveManagerSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<SaveManagerSettings>& type);
    bool AllowPushCloudValues() const { return m_AllowPushCloudValues; }

private:
    bool m_AllowPushCloudValues = true;
};

class SaveManagerInitializer : public ModuleInitializerOf<SaveManagerSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
