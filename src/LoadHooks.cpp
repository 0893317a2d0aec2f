#include "LoadHooks.h"

#include "core/UpdateRunner.h"

void RunHooksBeforeFirstScene() {
    UpdateRunner::CreateInstance();
}

void RunHooksAfterFirstScene() {}
