/*
 * Passes picture paths to a Java media provider and turns its named answers into events.
 */
#include "native/features/AndroidMediaProvider.h"

int AndroidMediaProvider::GetAndroidSdkInt() {
    return Engine::JavaClass("android.os.Build$VERSION").Get<int>("SDK_INT");
}

AndroidMediaProvider::AndroidMediaProvider()
    : m_JavaObject(Engine::JavaObject::Create("com.NativeImages.MediaProvider")) {
    // Both names are bound before setProxy hands this object to Java, so an answer can find its
    // method from the start.
    Listen("OnAddImageSucceeded", &AndroidMediaProvider::OnAddImageSucceeded);
    Listen("OnAddImageFailed", &AndroidMediaProvider::OnAddImageFailed);
    m_JavaObject.Call("setProxy", Engine::Ref<JavaProxy>(this));
}

void AndroidMediaProvider::AddImageToMediaStore(const std::string& filePath) {
    if (filePath.empty()) throw std::invalid_argument("filePath");
    m_JavaObject.Call("addImageToMediaStore", filePath);
}
