/*
 * Turns running time into frames of a clip and hands them to the animated sprite. Play takes the
 * sprite's current clip, Update advances the time and asks the derived class's GetNextFrame, and
 * SetFrame shows the result and reports flagged frames. Listeners may start another clip from
 * within these calls, so state is written before they are told and compared afterwards.
 */
#include "graphics/sprites/ZuvekSpriteAnimationBehaviour.h"

#include "engine/base/Time.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

#include <algorithm>

void ZuvekSpriteAnimationBehaviour::Play(int frame, bool playInReverse) {
    m_CurrentClip = m_AnimatedSprite.GetCurrentClip();
    m_ClipTime = float(std::max(frame, 0));
    // One before the start, so that SetFrame counts one step and the first frame's own event is
    // reported too.
    m_PreviousFrame = std::max(frame, 0) - 1;
    if (frame >= 0 && m_CurrentClip) SetFrame(std::min(frame, Count() - 1));
    m_IsPaused = false;
    m_IsReversed = playInReverse;
}

void ZuvekSpriteAnimationBehaviour::Update() {
    if (m_IsPaused || !m_CurrentClip) return;
    // Time is counted in frames: at 24 a second, half a second adds 12.
    m_ClipTime += Engine::Time::Delta() * m_CurrentClip->m_FPS;
    bool isCompleted = false;
    const int frame = GetNextFrame(isCompleted);
    const ZuvekSpriteAnimationClip* clip = m_CurrentClip;
    // Read after GetNextFrame, which may itself set the time back at a turn.
    const float time = m_ClipTime;
    SetFrame(frame);
    // Who heard of the last frames may have started a clip, which hasn't ended with this one.
    if (isCompleted && m_AnimatedSprite.GetCurrentClip() == clip && m_ClipTime == time) OnAnimationEnded();
}

// The frame must lie within the clip, as it is used as an index. The same frame again costs
// nothing.
void ZuvekSpriteAnimationBehaviour::SetFrame(int next) {
    if (next == m_PreviousFrame || !m_CurrentClip) return;
    const ZuvekSpriteAnimationClip& clip = *m_CurrentClip;
    const ZuvekSpriteAnimationFrame& frame = clip.m_ClipFrames[next];
    m_AnimatedSprite.SwitchCollection(frame.m_SpriteAtlas);
    m_AnimatedSprite.SwitchSprite(frame.m_SpriteName);

    const int count = clip.CountFrames(), previous = m_PreviousFrame;
    // Going on past the end wraps: from 6 to 1 in a clip of 8 takes 3 steps, which pass 7, 0 and
    // 1.
    const int steps = next >= previous ? next - previous : count + next - previous;
    // Set before the listeners run, or it would overwrite what a clip started by one of them has
    // stored.
    m_PreviousFrame = next;
    for (int step = 1; step <= steps && m_CurrentClip == &clip; ++step) { // a listener may start another clip
        const int passed = (previous + step) % count;
        if (clip.m_ClipFrames[passed].m_TriggerEvent) m_AnimatedSprite.TriggerFrameEvent(clip, passed);
    }
}

void ZuvekSpriteAnimationBehaviour::SetClipTime(float frames) {
    if (!m_CurrentClip) return;
    // In a clip of 8, a time of 9.5 shows frame 7 while the time stays 9.5.
    SetFrame(int(std::clamp(frames, 0.0f, float(Count() - 1))));
    m_ClipTime = frames;
}

// Without a clip Update does nothing, even after Resume, and SetFrame reports no further events.
void ZuvekSpriteAnimationBehaviour::Stop() {
    m_IsPaused = true;
    m_PreviousFrame = -1;
    m_CurrentClip = nullptr;
}

void ZuvekSpriteAnimationBehaviour::OnAnimationEnded() {
    // Stopping after the call would end a clip that the listener has just started.
    Stop();
    m_AnimatedSprite.OnAnimationCompleted(); // may start the next clip, or make another behaviour
}

// Never completes. At time 9.4 a clip of 8 shows frame 1, or 6 in reverse.
int ZuvekSpriteAnimationBehaviourPlayLoop::GetNextFrame(bool&) {
    const int frame = int(m_ClipTime) % Count();
    return m_IsReversed ? Count() - 1 - frame : frame;
}

int ZuvekSpriteAnimationBehaviourPlayOnce::GetNextFrame(bool& isCompleted) {
    const int last = Count() - 1, frame = int(m_ClipTime);
    if (m_IsReversed) {
        isCompleted = last - frame <= 0;
        return std::max(last - frame, 0);
    }
    // The last frame gets its full time: with 4 frames, 3.9 still plays and 4.0 completes.
    isCompleted = frame > last;
    return std::min(frame, last);
}

void ZuvekSpriteAnimationBehaviourPingPong::Play(int frame, bool playInReverse) {
    ZuvekSpriteAnimationBehaviour::Play(frame, playInReverse);
    m_IsGoingForward = !playInReverse;
    m_HasChangedDirection = false;
}

int ZuvekSpriteAnimationBehaviourPingPong::GetNextFrame(bool& isCompleted) {
    const int count = Count();
    if (m_ClipTime >= float(count)) {
        // The second turn ends a clip that doesn't loop, on the frame at which it arrived.
        if (!m_Looping && m_HasChangedDirection) {
            isCompleted = true;
            return m_IsGoingForward ? count - 1 : 0;
        }
        m_IsGoingForward = !m_IsGoingForward;
        m_HasChangedDirection = true;
        // The frame at the turn isn't shown twice.
        m_ClipTime = count > 1 ? std::min(m_ClipTime - float(count) + 1.0f, float(count) - 0.01f) : 0.0f;
    }
    const int frame = int(m_ClipTime) % count;
    return m_IsGoingForward ? frame : count - 1 - frame;
}

int ZuvekSpriteAnimationBehaviourSingleFrame::GetNextFrame(bool& isCompleted) {
    isCompleted = true;
    return 0;
}
