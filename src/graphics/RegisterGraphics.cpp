#include "graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "graphics/HighlightComponent.h"
#include "graphics/WaypointPath.h"
#include "graphics/ZuvekAnimatedSprite.h"
#include "graphics/ZuvekAnimatedSpritePauseHandler.h"
#include "graphics/ZuvekSprite.h"

void RegisterGraphics() {
    Engine::ClassRegistry registry;
    registry.Add<HighlightComponent>("HighlightComponent");
    registry.Add<WaypointPath>("WaypointPath");
    registry.Add<ZuvekSprite>("ZuvekSprite");
    registry.Add<ZuvekSpriteAnimationData>("ZuvekSpriteAnimationData");
    registry.Add<ZuvekAnimatedSprite>("ZuvekAnimatedSprite");
    registry.Add<ZuvekAnimatedSpritePauseHandler>("ZuvekAnimatedSpritePauseHandler");
    registry.Add<HighlightComponent>("HighlightComponent");
}
