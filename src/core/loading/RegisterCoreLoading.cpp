#include "core/loading/AutoLoader.h"
#include "core/loading/Loader.h"
#include "core/loading/SceneObjectPool.h"
#include "core/loading/ZuvekUnzipper.h"
#include "engine/data/Describe.h"

void RegisterCoreLoading() {
    Engine::ClassRegistry registry;
    registry.Add<SceneObjectPool>("SceneObjectPool");
    registry.Add<SceneObjectPoolTag>("SceneObjectPoolTag");
    registry.Add<Loader>("Loader");
    registry.Add<AutoLoader>("AutoLoader");
    registry.Add<ZuvekUnzipper>("ZuvekUnzipper");
}
