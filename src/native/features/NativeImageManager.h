#pragma once
// Saves pictures into the phone's photo library, and shows nothing itself. Made when it is first asked for.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"
#include "parents/gate/Permissions.h"

class AndroidMediaProvider;
namespace Engine {
class Texture;
}

class NativeImageManager : public SingletonComponent<NativeImageManager> {
public:
    static void Describe(Engine::Class<NativeImageManager>& type);
    NativeImageManager();
    ~NativeImageManager() override;

    enum class eImageSaveResult { SUCCESS = 0, FAILURE = 1 };

    // Exactly one of the two below is raised for each call; a failure may be told before the call returns.
    // The file is named by the name and the time.
    void SaveImageToLibrary(const Engine::Texture* image, std::string_view imageName);
    Engine::Event<eImageSaveResult> ImageSaveResultCallback;
    // An older phone had to ask for its permission first. Nothing is saved yet: once it is granted, call again.
    Engine::Event<Permissions::eStatusType> OnPhotosAuthorization;

    void Initialize() override;
    void Clear() override;

private:
    void ImportImage(const std::string& filePath);
    void OnAddImageSucceeded() { ImageSaveResultCallback.Raise(eImageSaveResult::SUCCESS); }
    void OnAddImageFailed() { ImageSaveResultCallback.Raise(eImageSaveResult::FAILURE); }
    // Messages of the phone.
    void SaveResult(std::string saveResult);
    void OnAuthorizationCallback(std::string result);

    std::unique_ptr<AndroidMediaProvider> m_AndroidMediaProvider; // none on older phones
};
