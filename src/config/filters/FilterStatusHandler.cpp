/*
 * Keeps one event for the whole program, whose callbacks are raised when the filters have to be
 * evaluated again.
 */
#include "config/filters/FilterStatusHandler.h"

#include "engine/base/Static.h"

namespace {
Engine::Static<Engine::Event<>> s_OnFiltersReloadRequired;
}

void FilterStatusHandler::RegisterCallback(const Engine::Callback<>& callback) {
    // Removed first, so that registering twice doesn't get the callback called twice per raise.
    DeregisterCallback(callback);
    s_OnFiltersReloadRequired->Add(callback);
}
void FilterStatusHandler::DeregisterCallback(const Engine::Callback<>& callback) {
    s_OnFiltersReloadRequired->Remove(callback);
}
void FilterStatusHandler::UpdateFilterStatuses() {
    s_OnFiltersReloadRequired->Raise();
}
