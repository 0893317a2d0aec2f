#pragma once
// Holds the animation beside it still from the pause's beginning to its end. One that starts during the pause runs:
// so the pause panel itself can slide in.

#include "core/pause/PausableBehaviour.h"

class InterpolationAnimationPauseHandler : public PausableBehaviour {
protected:
    void OnPaused() override;
    void OnResumed() override;

private:
    bool m_IsPaused = false;
};
