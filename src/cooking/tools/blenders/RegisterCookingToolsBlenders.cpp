/*
 * Enters the blender classes of this folder in the class registry, each under a string that equals
 * its C++ class name, so that a class renamed in code needs its string looked at too.
 */
#include "cooking/tools/blenders/AutomaticBlender.h"
#include "cooking/tools/blenders/BlenderLayerController.h"
#include "cooking/tools/blenders/FrenchToastBlenderContentController.h"
#include "cooking/tools/blenders/IceBlenderContentController.h"
#include "cooking/tools/blenders/IceCubeLayerIngredient.h"
#include "cooking/tools/blenders/ManualBlender.h"
#include "engine/data/Describe.h"

void RegisterCookingToolsBlenders() {
    Engine::ClassRegistry registry;
    // BlenderBase stands ahead of ManualBlender, BlenderContentController ahead of
    // IceBlenderContentController, and BlenderLayer ahead of IceCubeLayerIngredient. These bases
    // have no include of their own here; they come with the headers of the derived classes.
    registry.Add<BlenderBase>("BlenderBase");
    registry.Add<AutomaticBlender>("AutomaticBlender");
    registry.Add<ManualBlender>("ManualBlender");
    registry.Add<BlenderContentController>("BlenderContentController");
    registry.Add<DoughBlenderContentController>("DoughBlenderContentController");
    registry.Add<FrenchToastBlenderContentController>("FrenchToastBlenderContentController");
    registry.Add<IceBlenderContentController>("IceBlenderContentController");
    registry.Add<BlenderLayerController>("BlenderLayerController");
    registry.Add<BlenderLayer>("BlenderLayer");
    registry.Add<BlenderMixtureLayer>("BlenderMixtureLayer");
    registry.Add<AnimatedBlenderLayer>("AnimatedBlenderLayer");
    registry.Add<IceCubeLayerIngredient>("IceCubeLayerIngredient");
}
