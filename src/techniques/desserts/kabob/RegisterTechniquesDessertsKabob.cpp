/*
 * Enters the kabob into the engine's class registry by name.
 */
#include "engine/data/Describe.h"
#include "techniques/desserts/kabob/FruitKabob.h"

void RegisterTechniquesDessertsKabob() {
    Engine::ClassRegistry registry;
    registry.Add<FruitKabob>("FruitKabob");
}
