/*
 * Adds the colour ramp asset and the colour components to the class registry, each under its own
 * class name.
 */
#include "engine/data/Describe.h"
#include "graphics/colour/ColorRampResource.h"
#include "graphics/colour/DynamicColorRamp.h"
#include "graphics/colour/GrayScaleColorSetter.h"
#include "graphics/colour/SetColorRampOnAwake.h"

void RegisterGraphicsColour() {
    Engine::ClassRegistry registry;
    registry.Add<ColorRampResource>("ColorRampResource");
    registry.Add<DynamicColorRamp>("DynamicColorRamp");
    registry.Add<SetColorRampOnAwake>("SetColorRampOnAwake");
    registry.Add<GrayScaleColorSetter>("GrayScaleColorSetter");
}
