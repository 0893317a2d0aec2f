/*
 * Adds the title components to the class registry, each under a string equal to its class name.
 */
#include "engine/data/Describe.h"
#include "shell/title/Credits.h"
#include "shell/title/ESRBTag.h"
#include "shell/title/PostSplashVideoScreen.h"
#include "shell/title/ScrollableView.h"
#include "shell/title/TitleScreenView.h"

void RegisterShellTitle() {
    Engine::ClassRegistry registry;
    registry.Add<ESRBTag>("ESRBTag");
    registry.Add<PostSplashVideoScreen>("PostSplashVideoScreen");
    registry.Add<TitleScreenView>("TitleScreenView");
    registry.Add<ScrollableView>("ScrollableView");
    registry.Add<Credits>("Credits");
}
