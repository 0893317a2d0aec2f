/*
 * Passes one frame's time to the clips first, then the object tweens, then the number tweens, and
 * at layout poses newly begun clips.
 */
#include "engine/animation/Animation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/FloatTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"

namespace Engine {

void Animation::AfterRoutines() {
    const float seconds = Time::Delta();
    ClipPlayer::AdvanceAll(seconds);
    Tweens::AdvanceAll(seconds);
    FloatTweens::AdvanceAll(seconds);
}

void Animation::Layout() {
    ClipPlayer::ShowAllNew();
}

} // namespace Engine
