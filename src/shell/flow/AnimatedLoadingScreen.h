#pragma once
// A loading screen that comes and goes with clips, and plays another one over and over between them.
// It stays for whole rounds of that one, so that it never just flashes by. A clip that is missing is over at once.

#include "core/timing/Timer.h"
#include "shell/flow/LoadingScreen.h"

namespace Engine {
class ClipPlayer;
}

class AnimatedLoadingScreen : public LoadingScreen {
public:
    static void Describe(Engine::Class<AnimatedLoadingScreen>& type);

protected:
    void OnCreated() override;
    void OnUpdate() override { m_AnimationTimer.Update(); }

    void StartShowSequence() override;
    void StartHideSequence() override;
    void OnShown() override;

private:
    enum class Phase { Coming, Shown, Going };

    void Play(Phase phase, const std::string& animationName);
    void OnAnimationTimerDone();
    void ShowEndOfClip();
    Engine::Routine HideAfterMinimumLoops();

    std::string m_ShowAnimation = "Start", m_LoopingAnimation = "Cycle", m_HideAnimation = "End";
    int m_MinimumLoops = 1;

    Engine::Ref<Engine::ClipPlayer> m_Animation;
    Timer m_AnimationTimer{0.0f};
    Phase m_Phase = Phase::Coming;
    int m_NumberOfLoops = 0;
};
