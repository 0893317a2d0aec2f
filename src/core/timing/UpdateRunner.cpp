/*
 * Keeps the runner and the two events in function-local statics made on first use, so one can
 * listen before a runner exists. CreateInstance keeps the known runner, else takes one from the
 * scenes, and makes an object only when both fail.
 */
#include "core/timing/UpdateRunner.h"

#include "engine/base/Static.h"
#include "engine/scene/World.h"

Engine::Event<>& UpdateRunner::UpdateCallback() {
    static Engine::Static<Engine::Event<>> callback;
    return *callback;
}

Engine::Event<>& UpdateRunner::LateUpdateCallback() {
    static Engine::Static<Engine::Event<>> callback;
    return *callback;
}

Engine::Ref<UpdateRunner>& UpdateRunner::GetInstance() {
    static Engine::Static<Engine::Ref<UpdateRunner>> instance;
    return *instance;
}

void UpdateRunner::CreateInstance() {
    auto& instance = GetInstance();
    if (!instance) instance = Engine::Scenes::FindFirst<UpdateRunner>();
    if (!instance) instance = &Engine::SceneObject::Create(SCENEOBJECT_NAME).AddComponent<UpdateRunner>();
}

UpdateRunner& UpdateRunner::Instance() {
    CreateInstance();
    return *GetInstance();
}
