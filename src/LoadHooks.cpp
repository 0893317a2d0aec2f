#include "LoadHooks.h"

#include "core/UpdateRunner.h"
#include "parents/UserPreferences.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
    Settings::Configurations::UserPreferences::Load();
}

void RunHooksAfterFirstScene() {}
