/*
 * Registers the clip player and a tween sample under the names by which the registry finds them.
 */
#include "engine/animation/RegisterAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/developer/TweenSample.h"

namespace Engine {

void RegisterAnimation(ClassRegistry& registry) {
    registry.Add<ClipPlayer>("ClipPlayer");
    registry.Add<TweenSample>("TweenSample");
}

} // namespace Engine
