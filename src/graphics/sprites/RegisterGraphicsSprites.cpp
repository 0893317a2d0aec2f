/*
 * Puts the sprite components and the animation library type into the engine's class registry, each
 * under its C++ class name.
 */
#include "engine/data/Describe.h"
#include "graphics/sprites/HighlightComponent.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/SpriteSelector.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"
#include "graphics/sprites/ZuvekAnimatedSpritePauseHandler.h"
#include "graphics/sprites/ZuvekAnimationCurveSprite.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAnimationData.h"

void RegisterGraphicsSprites() {
    Engine::ClassRegistry registry;
    registry.Add<HighlightComponent>("HighlightComponent");
    registry.Add<ZuvekSprite>("ZuvekSprite");
    registry.Add<ZuvekAnimationCurveSprite>("ZuvekAnimationCurveSprite");
    registry.Add<SpriteSelector>("SpriteSelector");
    // ZuvekAnimatedSprite refers to this type in its animationData field.
    registry.Add<ZuvekSpriteAnimationData>("ZuvekSpriteAnimationData");
    registry.Add<ZuvekAnimatedSprite>("ZuvekAnimatedSprite");
    // Scenes needn't hold this one beforehand: ZuvekAnimatedSprite adds it to its object on
    // creation if it isn't there.
    registry.Add<ZuvekAnimatedSpritePauseHandler>("ZuvekAnimatedSpritePauseHandler");
    registry.Add<SpriteFamily>("SpriteFamily");
}
