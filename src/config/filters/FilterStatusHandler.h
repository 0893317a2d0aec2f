#pragma once
// Lets whoever changes what the filters look at run them again, in every configuration.

#include "engine/base/Event.h"

class FilterStatusHandler {
public:
    static void RegisterCallback(const Engine::Callback<>& callback);
    static void DeregisterCallback(const Engine::Callback<>& callback);
    static void UpdateFilterStatuses();
};
