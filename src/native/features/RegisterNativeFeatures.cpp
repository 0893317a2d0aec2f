#include "engine/data/Describe.h"
#include "native/features/NativeImageManager.h"

void RegisterNativeFeatures() {
    Engine::ClassRegistry registry;
    registry.Add<NativeImageManager>("NativeImageManager");
}
