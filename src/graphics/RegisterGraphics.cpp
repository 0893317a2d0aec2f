#include "graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "graphics/WaypointPath.h"

void RegisterGraphics() {
    Engine::ClassRegistry registry;
    registry.Add<WaypointPath>("WaypointPath");
}
