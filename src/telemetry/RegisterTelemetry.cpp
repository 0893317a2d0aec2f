/*
 * Makes the telemetry classes known to the engine's class registry, each under a text name.
 */
#include "engine/data/Describe.h"
#include "telemetry/TelemetryModule.h"
#include "telemetry/ZuvekTelemetryWrapper.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"
#include "telemetry/amplitude/AmplitudeClient.h"
#include "telemetry/amplitude/AmplitudeConfiguration.h"
#include "telemetry/amplitude/AmplitudeWrapper.h"
#include "telemetry/attribution/SearchAdAttributionDetailsListener.h"

// The names are plain texts, not derived from the types: renaming a class in the code leaves its
// registered name as it was, and a new class needs its own line here. The registry object itself
// lives only until the function returns.
void RegisterTelemetry() {
    Engine::ClassRegistry registry;
    registry.Add<ZuvekTelemetryWrapperConfiguration>("ZuvekTelemetryWrapperConfiguration");
    registry.Add<ZuvekTelemetryWrapperSettings>("ZuvekTelemetryWrapperSettings");
    registry.Add<ZuvekTelemetryWrapperInitializer>("ZuvekTelemetryWrapperInitializer");
    registry.Add<ZuvekTelemetryWrapper>("ZuvekTelemetryWrapper");
    registry.Add<AmplitudeClient>("AmplitudeClient");
    registry.Add<AmplitudeConfiguration>("AmplitudeConfiguration");
    registry.Add<AmplitudeSettings>("AmplitudeSettings");
    registry.Add<AmplitudeInitializer>("AmplitudeInitializer");
    registry.Add<SearchAdAttributionDetailsListener>("SearchAdAttributionDetailsListener");
}
