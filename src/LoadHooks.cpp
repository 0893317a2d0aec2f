#include "LoadHooks.h"

#include "core/UpdateRunner.h"
#include "save/ValidatedTime.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
}

void RunHooksAfterFirstScene() {
    ValidatedTime::InitializeOnLoad();
}
