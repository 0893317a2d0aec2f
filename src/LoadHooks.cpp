#include "LoadHooks.h"

#include "core/AnimationPauseHandler.h"
#include "core/UpdateRunner.h"
#include "save/ValidatedTime.h"
#include "shell/AppInitializer.h"
#include "parents/UserPreferences.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
    AnimationPauseHandler::Initialize();
    TweenPackagePauseHandler::Initialize();
    Settings::Configurations::UserPreferences::Load();
}

void RunHooksAfterFirstScene() {
    InitializationSceneLoader::InitializeOnLoad();
    ValidatedTime::InitializeOnLoad();
}
