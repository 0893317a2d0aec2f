#include "graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "graphics/DrawingDemonstration.h"
#include "graphics/HighlightComponent.h"
#include "graphics/WaypointPath.h"
#include "graphics/ZuvekAnimatedSprite.h"
#include "graphics/ZuvekAnimatedSpritePauseHandler.h"
#include "graphics/ZuvekSprite.h"
#include "graphics/animations/AnimationEventListener.h"
#include "graphics/animations/EngineAnimation.h"
#include "graphics/animations/EngineCycleAnimation.h"
#include "graphics/animations/PausableAnimationComponent.h"
#include "graphics/animations/ZuvekAnimation.h"
#include "graphics/animations/ZuvekCycleAnimation.h"
#include "graphics/drawing/CanvasProgressionHelper.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "graphics/drawing/ZoneCanvasEvaluation.h"
#include "graphics/effects/Confetti.h"
#include "graphics/effects/ConfettiMaker.h"
#include "graphics/effects/CustomLineRenderer.h"
#include "graphics/effects/Flash.h"
#include "graphics/effects/SparkleManager.h"

void RegisterGraphics() {
    Engine::ClassRegistry registry;
    registry.Add<HighlightComponent>("HighlightComponent");
    registry.Add<WaypointPath>("WaypointPath");
    registry.Add<ZuvekSprite>("ZuvekSprite");
    registry.Add<ZuvekSpriteAnimationData>("ZuvekSpriteAnimationData");
    registry.Add<ZuvekAnimatedSprite>("ZuvekAnimatedSprite");
    registry.Add<ZuvekAnimatedSpritePauseHandler>("ZuvekAnimatedSpritePauseHandler");

    registry.Add<BaseAnimation>("BaseAnimation");
    registry.Add<ZuvekAnimation>("ZuvekAnimation");
    registry.Add<EngineAnimation>("EngineAnimation");
    registry.Add<CycleAnimation>("CycleAnimation");
    registry.Add<ZuvekCycleAnimation>("ZuvekCycleAnimation");
    registry.Add<EngineCycleAnimation>("EngineCycleAnimation");
    registry.Add<PausableAnimationComponent>("PausableAnimationComponent");
    registry.Add<AnimationEventListener>("AnimationEventListener");

    registry.Add<Canvas>("Drawing::Canvas"); // the interface has another one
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
    registry.Add<DrawingDemonstration>("DrawingDemonstration");
}
