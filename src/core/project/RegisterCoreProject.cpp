/*
 * Makes the project's two asset classes known to the engine's class registry by name.
 */
#include "core/project/ProjectMetadata.h"
#include "core/project/UniqueProjectIdentifier.h"
#include "engine/data/Describe.h"

void RegisterCoreProject() {
    Engine::ClassRegistry registry;
    registry.Add<ProjectMetadata>("ProjectMetadata");
    registry.Add<UniqueProjectIdentifier>("UniqueProjectIdentifier");
}
