#pragma once
// Freezes the animated sprite beside it while the game is paused. One that somebody else had stopped stays stopped.

#include "core/pause/PausableBehaviour.h"

class ZuvekAnimatedSprite;

class ZuvekAnimatedSpritePauseHandler : public PausableBehaviour {
protected:
    void OnCreated() override;
    void OnPaused() override;
    void OnResumed() override;

private:
    Engine::Ref<ZuvekAnimatedSprite> m_Sprite;
    bool m_IsPaused = false; // by this handler
};
