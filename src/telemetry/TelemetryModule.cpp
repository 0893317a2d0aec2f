/*
 * Starts telemetry during the module start-up and then reports success.
 */
#include "telemetry/TelemetryModule.h"

#include "telemetry/ZuvekTelemetry.h"

void ZuvekTelemetryWrapperInitializer::InitializeModule() {
    ZuvekTelemetry::Initialize();
    OnSuccess();
}
