#include "engine/data/Describe.h"
#include "native/features/NativeImageManager.h"
#include "native/features/NativeWebViewConfiguration.h"
#include "native/features/NativeWebViewManager.h"

void RegisterNativeFeatures() {
    Engine::ClassRegistry registry;
    registry.Add<NativeImageManager>("NativeImageManager");
    registry.Add<NativeWebViewConfiguration>("NativeWebViewConfiguration");
    registry.Add<NativeWebViewManager>("NativeWebViewManager");
}
