#include "engine/data/Describe.h"
#include "telemetry/TelemetryModule.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"

void RegisterTelemetry() {
    Engine::ClassRegistry registry;
    registry.Add<ZuvekTelemetryWrapperConfiguration>("ZuvekTelemetryWrapperConfiguration");
    registry.Add<ZuvekTelemetryWrapperSettings>("ZuvekTelemetryWrapperSettings");
    registry.Add<ZuvekTelemetryWrapperInitializer>("ZuvekTelemetryWrapperInitializer");
}
