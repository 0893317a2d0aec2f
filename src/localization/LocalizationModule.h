#pragma once
// The localization's place in the start-up: makes the service and hands it to the whole game.

#include "localization/LocalizedFont.h"
#include "shell/modules/ModuleInitializer.h"

#include <vector>

class LocalizationSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<LocalizationSettings>& type);
    const std::vector<LocalizedFont>& Fonts() const { return m_Fonts; }

private:
    std::vector<LocalizedFont> m_Fonts;
};

class LocalizationInitializer : public ModuleInitializerOf<LocalizationSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
