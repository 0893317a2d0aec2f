#include "engine/animation/RegisterAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/developer/TweenSample.h"
#include "engine/data/Describe.h"

namespace Engine {

void RegisterAnimation(ClassRegistry& registry) {
    registry.Add<ClipPlayer>("ClipPlayer");
    registry.Add<TweenSample>("TweenSample");
}

} // namespace Engine
