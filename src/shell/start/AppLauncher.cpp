/*
 * Replaces the current scene with the first in the list, asynchronously.
 */
#include "shell/start/AppLauncher.h"

#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

void AppLauncher::OnStarted() {
    Engine::Scenes::LoadAsync(Engine::Scenes::GetNameByIndex(0), Engine::LoadMode::Single);
}
