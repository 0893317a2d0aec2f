/*
 * Takes a loading screen through three phases with a single timer that runs as long as the present
 * clip. Play starts a phase's clip and the timer, and OnAnimationTimerDone decides by the phase
 * what follows: the first clip leads to OnShown and the looping one, whose rounds are counted, and
 * the last one leads to OnHidden. Hiding waits in a routine for that count.
 */
#include "shell/flow/AnimatedLoadingScreen.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"

void AnimatedLoadingScreen::Describe(Engine::Class<AnimatedLoadingScreen>& type) {
    type.Base<LoadingScreen>()
        .Field("showAnimation", &AnimatedLoadingScreen::m_ShowAnimation)
        .Field("loopingAnimation", &AnimatedLoadingScreen::m_LoopingAnimation)
        .Field("hideAnimation", &AnimatedLoadingScreen::m_HideAnimation)
        .Field("minimumLoops", &AnimatedLoadingScreen::m_MinimumLoops);
}

void AnimatedLoadingScreen::OnCreated() {
    LoadingScreen::OnCreated();
    m_Animation = GetComponentInChildren<Engine::ClipPlayer>(Engine::Inactive::Included);
    if (!m_Animation)
        Engine::Log::Warning("Make sure to add an Animation component in loading screen hierarchy unless the animation "
                             "is a state-machine animation which is not supported in this script");
    m_AnimationTimer.SetHandlingPauseManager(true);
    m_AnimationTimer.m_OnDone.Add(this, &AnimatedLoadingScreen::OnAnimationTimerDone);
}

void AnimatedLoadingScreen::StartShowSequence() {
    m_NumberOfLoops = 0;
    Play(Phase::Coming, m_ShowAnimation);
}

void AnimatedLoadingScreen::OnShown() {
    LoadingScreen::OnShown();
    Play(Phase::Shown, m_LoopingAnimation);
}

void AnimatedLoadingScreen::StartHideSequence() {
    StartRoutine(HideAfterMinimumLoops());
}

Engine::Routine AnimatedLoadingScreen::HideAfterMinimumLoops() {
    // Once the count is reached a hide isn't held up, even in the middle of a later round.
    while (m_NumberOfLoops < m_MinimumLoops)
        co_await Engine::NextFrame();
    Play(Phase::Going, m_HideAnimation);
}

void AnimatedLoadingScreen::Play(Phase phase, const std::string& animationName) {
    m_Phase = phase;
    Engine::ClipState* clip = m_Animation ? m_Animation->GetState(animationName) : nullptr;
    if (clip) {
        m_Animation->Play(animationName);
        // A clip of 2 seconds at speed 2 is over after 1 second.
        m_AnimationTimer.Start(clip->GetLength() / clip->GetSpeed());
    } else if (phase == Phase::Shown) {
        // Without a clip no timer counts rounds, and HideAfterMinimumLoops would wait for ever.
        m_NumberOfLoops = m_MinimumLoops;
    } else {
        // The next phase follows within this call, so OnShown may run before StartShowSequence
        // returns.
        OnAnimationTimerDone();
    }
}

void AnimatedLoadingScreen::OnAnimationTimerDone() {
    switch (m_Phase) {
    case Phase::Coming:
        ShowEndOfClip();
        OnShown();
        break;
    case Phase::Shown: // the clip repeats by itself, the timer counts
        ++m_NumberOfLoops;
        m_AnimationTimer.Restart();
        break;
    case Phase::Going:
        OnHidden();
        break;
    }
}

// The timer may be a frame ahead of the clip, and the next clip needn't move what this one did.
void AnimatedLoadingScreen::ShowEndOfClip() {
    Engine::ClipState* clip = m_Animation ? m_Animation->GetCurrent() : nullptr;
    if (!clip) return;
    clip->SetTime(clip->GetLength());
    m_Animation->Sample();
}
