/*
 * Enters the effect classes and the `RenderTarget` asset in the class registry, one call for each,
 * under a string spelled like the class.
 */
#include "engine/data/Describe.h"
#include "graphics/effects/Afterimage.h"
#include "graphics/effects/Confetti.h"
#include "graphics/effects/ConfettiMaker.h"
#include "graphics/effects/CustomLineRenderer.h"
#include "graphics/effects/DataInfoTextView.h"
#include "graphics/effects/Flash.h"
#include "graphics/effects/GrayscaleContrast.h"
#include "graphics/effects/RenderTarget.h"
#include "graphics/effects/ScalableBox.h"
#include "graphics/effects/SparkleManager.h"

void RegisterGraphicsEffects() {
    Engine::ClassRegistry registry;
    // The name is a plain string beside the type, so renaming a class alone leaves its registered
    // name as it was. A class without a line here isn't entered by this function.
    registry.Add<Flash>("Flash");
    registry.Add<Afterimage>("Afterimage");
    registry.Add<SoftSwitch>("SoftSwitch");
    registry.Add<SparkleManager>("SparkleManager");
    registry.Add<Confetti>("Confetti");
    registry.Add<ConfettiMaker>("ConfettiMaker");
    registry.Add<CustomLineRenderer>("CustomLineRenderer");
    registry.Add<ScalableBox>("ScalableBox");
    registry.Add<DataInfoTextView>("DataInfoTextView");
    registry.Add<GrayscaleContrastEffect>("GrayscaleContrastEffect");
    registry.Add<RenderTarget>("RenderTarget");
}
