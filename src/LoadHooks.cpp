#include "LoadHooks.h"

#include "core/AnimationPauseHandler.h"
#include "core/UpdateRunner.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
    AnimationPauseHandler::Initialize();
    TweenPackagePauseHandler::Initialize();
}

void RunHooksAfterFirstScene() {}
