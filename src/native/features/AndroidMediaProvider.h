#pragma once
// The way into the photo library of newer phones, which needs no permission. Owned by the NativeImageManager.

#include "engine/base/Event.h"
#include "engine/phone/Java.h"

class AndroidMediaProvider : public Engine::JavaProxy {
public:
    static bool IsSupported() { return GetAndroidSdkInt() > 28; }
    static int GetAndroidSdkInt();
    AndroidMediaProvider();

    // One of the two is raised in a later frame, on the main thread.
    void AddImageToMediaStore(const std::string& filePath);
    Engine::Event<> AddImageSucceeded, AddImageFailed;

private:
    void OnAddImageSucceeded() { AddImageSucceeded.Raise(); }
    void OnAddImageFailed() { AddImageFailed.Raise(); }

    Engine::JavaObject m_JavaObject;
};
