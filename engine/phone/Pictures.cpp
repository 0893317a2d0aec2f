// The phone's classes that take a picture into its photo library. On the desktop that is a folder among the user's
// pictures: a file that lies there has arrived.

#include "engine/base/Static.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Files.h"

namespace Engine {

namespace {

Static<std::string> s_ListeningObject;

std::string GetPhotoGalleryPath() {
    const std::string pictures = Folders::Pictures();
    return pictures.empty() ? "" : Files::Join(pictures, SystemInfo::GetApplicationName()).value_or("");
}

void ScanImage(std::string path) {
    JavaWorker::SendMessage(*s_ListeningObject, "SaveResult", Files::Exists(path) ? "SUCCESS" : "FAILURE");
}

class MediaProvider {
public:
    void SetProxy(Ref<JavaProxy> proxy) { m_Proxy = proxy; }
    void AddImage(std::string path) {
        JavaProxy::Answer(m_Proxy, Files::Exists(path) ? "OnAddImageSucceeded" : "OnAddImageFailed");
    }

private:
    Ref<JavaProxy> m_Proxy;
};

} // namespace

void RegisterPictures() {
    JavaWorker::Define("com.NativeImages.NativeImageManager")
        .Static("InitCallback", [](std::string object) { *s_ListeningObject = std::move(object); })
        .Static("GetPhotoGalleryPath", &GetPhotoGalleryPath)
        .Static("ScanImage", &ScanImage)
        .Static("SavePhotoToLibrary", &ScanImage);
    JavaWorker::Define("com.NativeImages.MediaProvider")
        .Constructor<MediaProvider>()
        .Method("setProxy", &MediaProvider::SetProxy)
        .Method("addImageToMediaStore", &MediaProvider::AddImage);
}

} // namespace Engine
