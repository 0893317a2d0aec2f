/*
 * Adds the picture saver, the web view's manager and configuration, and the three OBB classes to
 * the engine's class registry.
 */
#include "engine/data/Describe.h"
#include "native/features/NativeImageManager.h"
#include "native/features/NativeWebViewConfiguration.h"
#include "native/features/NativeWebViewManager.h"
#include "native/features/expansion/OBBDownloader.h"
#include "native/features/expansion/OBBDownloaderView.h"
#include "native/features/expansion/OBBPreDownloader.h"

void RegisterNativeFeatures() {
    Engine::ClassRegistry registry;
    // Each class goes in under a text equal to its C++ name. The text is separate, so renaming the
    // class alone doesn't change it.
    registry.Add<NativeImageManager>("NativeImageManager");
    registry.Add<NativeWebViewConfiguration>("NativeWebViewConfiguration");
    registry.Add<NativeWebViewManager>("NativeWebViewManager");
    registry.Add<OBBDownloader>("OBBDownloader");
    registry.Add<OBBPreDownloader>("OBBPreDownloader");
    registry.Add<OBBDownloaderView>("OBBDownloaderView");
}
