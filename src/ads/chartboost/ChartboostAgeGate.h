#pragma once
// Hears how the gate before an ad's link has ended, and tells the client. It stands on the object "Chartboost".

#include "engine/scene/Component.h"

#include <string>

class ChartboostAgeGate : public Engine::Component {
public:
    static void Describe(Engine::Class<ChartboostAgeGate>& type);

    void OnAgeGateClosed(const std::string& action);
};
