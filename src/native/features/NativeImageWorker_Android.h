#pragma once
// The calls to the phone's class for pictures, for the NativeImageManager.

#include "engine/phone/Java.h"

class NativeImageWorker_Android {
public:
    // Answers go to the scene object of this name.
    static void Init(std::string_view objectName) { GetClass().Call("InitCallback", objectName); }
    // Empty if the phone has none.
    static std::string GetPhotoGalleryPath() { return GetClass().Call<std::string>("GetPhotoGalleryPath"); }
    static void ScanImage(std::string_view filePath) { GetClass().Call("ScanImage", filePath); }
    static void SaveImageToLibrary(std::string_view filePath) { GetClass().Call("SavePhotoToLibrary", filePath); }

private:
    static Engine::JavaClass GetClass() { return Engine::JavaClass("com.NativeImages.NativeImageManager"); }
};
