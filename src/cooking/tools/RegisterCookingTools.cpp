/*
 * Makes the mixing tools, their controller, scene setup and stirring effects known to the engine's
 * class registry, each under the same name as its C++ class.
 */
#include "cooking/tools/AutomaticMixingTool.h"
#include "cooking/tools/MixingSceneSetup.h"
#include "cooking/tools/MixingToolController.h"
#include "cooking/tools/StirringEffects.h"
#include "engine/data/Describe.h"

void RegisterCookingTools() {
    Engine::ClassRegistry registry;
    registry.Add<MixingTool>("MixingTool");
    registry.Add<AutomaticMixingTool>("AutomaticMixingTool");
    registry.Add<MixingToolController>("MixingToolController");
    registry.Add<MixingSceneSetup>("MixingSceneSetup");
    registry.Add<StirringEffects>("StirringEffects");
}
