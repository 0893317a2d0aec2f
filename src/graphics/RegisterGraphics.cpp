/*
 * Enters the graphics components in the engine's class registry: sprites and paths, animations,
 * drawing canvases, effects, colours and helpers. The registry object lives only for the call and
 * nothing is returned, so the function works purely through what Add records. Each class is given
 * with a name as a string, which the compiler doesn't compare with the class.
 */
#include "graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "graphics/geometry/BezierPath.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "developer/DrawingDemonstration.h"
#include "graphics/sprites/HighlightComponent.h"
#include "graphics/geometry/Polygon.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/SpriteSelector.h"
#include "graphics/geometry/WaypointPath.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"
#include "graphics/sprites/ZuvekAnimatedSpritePauseHandler.h"
#include "graphics/sprites/ZuvekAnimationCurveSprite.h"
#include "graphics/animations/AnimationEventListener.h"
#include "graphics/animations/EngineAnimation.h"
#include "graphics/animations/EngineCycleAnimation.h"
#include "graphics/animations/PausableAnimationComponent.h"
#include "graphics/animations/ZuvekAnimation.h"
#include "graphics/animations/ZuvekCycleAnimation.h"
#include "graphics/colour/ColorRampResource.h"
#include "graphics/colour/DynamicColorRamp.h"
#include "graphics/colour/GrayScaleColorSetter.h"
#include "graphics/colour/SetColorRampOnAwake.h"
#include "graphics/drawing/CanvasProgressionHelper.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "graphics/drawing/ZoneCanvasEvaluation.h"
#include "graphics/effects/Confetti.h"
#include "graphics/effects/ConfettiMaker.h"
#include "graphics/effects/CustomLineRenderer.h"
#include "graphics/effects/DataInfoTextView.h"
#include "graphics/effects/Flash.h"
#include "graphics/effects/GrayscaleContrast.h"
#include "graphics/effects/ScalableBox.h"
#include "graphics/effects/SparkleManager.h"
#include "graphics/helpers/Gizmo.h"
#include "graphics/helpers/SceneHelpers.h"

// A new class needs its header above and a line in here. Renaming a class leaves its string as it
// was, so the two can be changed apart from each other.
void RegisterGraphics() {
    Engine::ClassRegistry registry;
    registry.Add<HighlightComponent>("HighlightComponent");
    registry.Add<WaypointPath>("WaypointPath");
    registry.Add<CubicBezierCurve>("CubicBezierCurve");
    registry.Add<BezierPath>("BezierPath");
    registry.Add<Polygon>("Polygon");
    // ZuvekSprite and the animation data below have no include of their own name; their
    // declarations come in through the other headers. An include that seems unused may therefore
    // still be needed.
    registry.Add<ZuvekSprite>("ZuvekSprite");
    registry.Add<ZuvekAnimationCurveSprite>("ZuvekAnimationCurveSprite");
    registry.Add<SpriteSelector>("SpriteSelector");
    registry.Add<ZuvekSpriteAnimationData>("ZuvekSpriteAnimationData");
    registry.Add<ZuvekAnimatedSprite>("ZuvekAnimatedSprite");
    registry.Add<ZuvekAnimatedSpritePauseHandler>("ZuvekAnimatedSpritePauseHandler");

    // The base classes are entered as well as the players built on them. BaseAnimation itself
    // describes Subject as its base, and Subject isn't entered here.
    registry.Add<BaseAnimation>("BaseAnimation");
    registry.Add<ZuvekAnimation>("ZuvekAnimation");
    registry.Add<EngineAnimation>("EngineAnimation");
    registry.Add<CycleAnimation>("CycleAnimation");
    registry.Add<ZuvekCycleAnimation>("ZuvekCycleAnimation");
    registry.Add<EngineCycleAnimation>("EngineCycleAnimation");
    registry.Add<PausableAnimationComponent>("PausableAnimationComponent");
    registry.Add<AnimationEventListener>("AnimationEventListener");

    // This is the one entry whose name differs from its class.
    registry.Add<Canvas>("Drawing::Canvas"); // the interface has another one
    // The general canvas classes stand beside their zone variants, each under its own name, so
    // entering one doesn't stand in for the other.
    registry.Add<TouchableCanvas>("TouchableCanvas");
    registry.Add<ZoneCanvas>("ZoneCanvas");
    registry.Add<CanvasEvaluation>("CanvasEvaluation");
    registry.Add<ZoneCanvasEvaluation>("ZoneCanvasEvaluation");
    registry.Add<CanvasProgressionHelper>("CanvasProgressionHelper");
    registry.Add<ZoneCanvasProgressionHelper>("ZoneCanvasProgressionHelper");

    registry.Add<Flash>("Flash");
    registry.Add<SparkleManager>("SparkleManager");
    registry.Add<Confetti>("Confetti");
    registry.Add<ConfettiMaker>("ConfettiMaker");
    registry.Add<CustomLineRenderer>("CustomLineRenderer");
    registry.Add<ScalableBox>("ScalableBox");
    registry.Add<DataInfoTextView>("DataInfoTextView");
    // The class is called GrayscaleContrastEffect, though its header is GrayscaleContrast.h; the
    // name follows the class.
    registry.Add<GrayscaleContrastEffect>("GrayscaleContrastEffect");

    registry.Add<ColorRampResource>("ColorRampResource");
    registry.Add<DynamicColorRamp>("DynamicColorRamp");
    registry.Add<SetColorRampOnAwake>("SetColorRampOnAwake");
    // Mind the capital S: this name has "GrayScale", while the contrast effect above has
    // "Grayscale".
    registry.Add<GrayScaleColorSetter>("GrayScaleColorSetter");

    // The four gizmo classes are separate entries, and so are the small scene helpers after them.
    registry.Add<Gizmo>("Gizmo");
    registry.Add<GizmoDot>("GizmoDot");
    registry.Add<GizmoLine>("GizmoLine");
    registry.Add<GizmoPolygon>("GizmoPolygon");
    registry.Add<RendererRatioToUV>("RendererRatioToUV");
    registry.Add<ShaderSwitcher>("ShaderSwitcher");
    registry.Add<ShowFPS>("ShowFPS");
    registry.Add<EditorOnly>("EditorOnly");
    // This one comes from the developer folder but is entered without any condition, like the
    // rest.
    registry.Add<DrawingDemonstration>("DrawingDemonstration");
    registry.Add<SpriteFamily>("SpriteFamily");
}
