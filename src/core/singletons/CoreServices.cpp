/*
 * Holds the one locator that the static CoreServices calls share.
 */
#include "core/singletons/CoreServices.h"

#include "engine/base/Static.h"

ServiceLocator& CoreServices::GetServices() {
    static Engine::Static<ServiceLocator> services;
    return *services;
}
