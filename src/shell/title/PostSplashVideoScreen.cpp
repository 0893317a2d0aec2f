/*
 * Polls the flow in its update and, once that isn't busy, turns the camera background black before
 * triggering the next action.
 */
#include "shell/title/PostSplashVideoScreen.h"

#include "engine/data/Describe.h"
#include "shell/cameras/BackgroundColorCameraManager.h"
#include "shell/flow/FlowManager.h"

void PostSplashVideoScreen::Describe(Engine::Class<PostSplashVideoScreen>& type) {
    type.Base<View>();
}

void PostSplashVideoScreen::OnUpdate() {
    if (FlowManager::Instance().IsBusy()) return;
    BackgroundColorCameraManager::ChangeCameraColor(Engine::Color::Black);
    FlowManager::Instance().TriggerAction(NEXT_STEP);
}
