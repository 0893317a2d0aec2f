#include "LoadHooks.h"

#include "core/AnimationPauseHandler.h"
#include "core/UpdateRunner.h"
#include "save/ValidatedTime.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
    AnimationPauseHandler::Initialize();
    TweenPackagePauseHandler::Initialize();
}

void RunHooksAfterFirstScene() {
    ValidatedTime::InitializeOnLoad();
}
