#pragma once
// ZuvekTelemetry for whoever holds a component and not a class. One for the whole run, made when it is asked for.

#include "core/singletons/SingletonComponent.h"
#include "telemetry/ZuvekTelemetry.h"

class ZuvekTelemetryWrapper : public SingletonComponent<ZuvekTelemetryWrapper>, public ZuvekTelemetry {
public:
    using SingletonComponent::Initialize;
};
