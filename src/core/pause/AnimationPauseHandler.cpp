/*
 * Connects clip players and number tweens to the PauseManager's events. Clip players are switched
 * off one by one and remembered in s_Animations until the game resumes; tweens are halted and
 * continued all together.
 */
#include "core/pause/AnimationPauseHandler.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/FloatTweens.h"
#include "engine/scene/World.h"

// The players that the present pause has switched off.
static Engine::Static<std::vector<Engine::Ref<Engine::ClipPlayer>>> s_Animations;

void AnimationPauseHandler::Initialize() {
    PauseManager::Paused().Add(&AnimationPauseHandler::OnPaused);
    PauseManager::Resumed().Add(&AnimationPauseHandler::OnResumed);
}

void AnimationPauseHandler::OnPaused() {
    for (Engine::ClipPlayer* player : Engine::Scenes::FindAll<Engine::ClipPlayer>()) {
        // A player that was already off is not remembered, so resuming won't switch it on.
        if (!player->IsPlaying() || !player->IsEnabled()) continue;
        player->SetEnabled(false);
        s_Animations->emplace_back(player);
    }
}

void AnimationPauseHandler::OnResumed() {
    // Empties the list before the loop, leaving the next pause a fresh start.
    for (const auto& player : std::exchange(*s_Animations, {}))
        if (player) player->SetEnabled(true);
}

void TweenPackagePauseHandler::Initialize() {
    PauseManager::Paused().Add(&Engine::FloatTweens::PauseAll);
    PauseManager::Resumed().Add(&Engine::FloatTweens::ResumeAll);
}
