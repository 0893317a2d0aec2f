/*
 * Makes the threading types known to the class registry by name, with KabobThreadableObject and
 * KabobSticksThreadController each after its base. ThreadController and ThreadingController are
 * separate entries, easily mixed up.
 */
#include "engine/data/Describe.h"
#include "techniques/threading/KabobThreadableObject.h"
#include "techniques/threading/ThreadPath.h"
#include "techniques/threading/ThreadingController.h"
#include "techniques/threading/ThreadingLace.h"

void RegisterTechniquesThreading() {
    Engine::ClassRegistry registry;
    registry.Add<ThreadPath>("ThreadPath");
    registry.Add<ThreadingLace>("ThreadingLace");
    registry.Add<ThreadableObject>("ThreadableObject");
    registry.Add<NonRotatingThreadableObject>("NonRotatingThreadableObject");
    registry.Add<KabobThreadableObject>("KabobThreadableObject");
    registry.Add<ThreadController>("ThreadController");
    registry.Add<KabobSticksThreadController>("KabobSticksThreadController");
    registry.Add<ThreadingController>("ThreadingController");
}
