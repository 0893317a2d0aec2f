/*
 * Hooks telemetry into the start-up, with settings that add nothing and an initializer that counts
 * as initialized at any time.
 */
#pragma once
// The telemetry's place in the start-up.

#include "shell/modules/ModuleInitializer.h"

class ZuvekTelemetryWrapperSettings : public ModuleSettings {};

class ZuvekTelemetryWrapperInitializer : public ModuleInitializerOf<ZuvekTelemetryWrapperSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override { return true; }
};
