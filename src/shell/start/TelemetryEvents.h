#pragma once
// What a start of the game could report: the player's language and sound settings. Static.
// It waits for a service that this game doesn't have, so nothing of it is ever sent.

#include "engine/base/Callback.h"

class TelemetryEvents {
public:
    static void Launch() { RegisterSwrveInitializationCallback(&TriggerTelemetryEvents); }
    static void TriggerTelemetryEvents();

private:
    static void RegisterSwrveInitializationCallback(const Engine::Callback<>&) {}
};
