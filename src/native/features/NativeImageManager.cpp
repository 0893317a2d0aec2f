/*
 * Writes a picture as a PNG into the Sharing folder of the phone's gallery and then has the phone
 * take it into its library. Newer phones go through the media provider, whose events lead straight
 * to the result; older ones need a permission first and answer by messages to this scene object.
 * Initialize picks the way, and the later calls only look at whether a provider exists.
 */
#include "native/features/NativeImageManager.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/platform/DateTime.h"
#include "graphics/effects/ImageManager.h"
#include "native/features/AndroidMediaProvider.h"
#include "native/features/NativeImageWorker_Android.h"

using namespace Engine;

void NativeImageManager::Describe(Class<NativeImageManager>& type) {
    // The phone finds these methods by text. "OnAuthorizationCallback" must stay the same as the
    // name given to RequestPermission below.
    type.Base<SubjectObserver>()
        .Method("SaveResult", &NativeImageManager::SaveResult)
        .Method("OnAuthorizationCallback", &NativeImageManager::OnAuthorizationCallback);
}

// Constructor and destructor stand here because the header only declares AndroidMediaProvider, and
// unique_ptr needs the whole type to delete it.
NativeImageManager::NativeImageManager() = default;
NativeImageManager::~NativeImageManager() = default;

void NativeImageManager::Initialize() {
    SingletonComponent::Initialize();
    NativeImageWorker_Android::Init(GetObject().GetName());
    // At SDK 28 or lower the provider stays null, which later means permission and scan.
    if (!AndroidMediaProvider::IsSupported()) return;
    m_AndroidMediaProvider = std::make_unique<AndroidMediaProvider>();
    m_AndroidMediaProvider->AddImageFailed.Add(this, &NativeImageManager::OnAddImageFailed);
    m_AndroidMediaProvider->AddImageSucceeded.Add(this, &NativeImageManager::OnAddImageSucceeded);
}

void NativeImageManager::Clear() {
    SingletonComponent::Clear();
    m_AndroidMediaProvider = nullptr;
}

void NativeImageManager::SaveImageToLibrary(const Texture* image, std::string_view imageName) {
    const std::string gallery = NativeImageWorker_Android::GetPhotoGalleryPath();
    if (gallery.empty() || !image) {
        Log::Warning("The picture {0} isn't saved: there is no {1}.", imageName, image ? "photo library" : "picture");
        return OnAddImageFailed();
    }
    constexpr auto Storage = Permissions::eMediaType::STORAGE;
    // The request ends this call without saving; the picture isn't kept for later.
    if (!m_AndroidMediaProvider && Permissions::GetDeviceStatus(Storage) != Permissions::eStatusType::GRANTED)
        return Permissions::RequestPermission(Storage, GetObject().GetName(), "OnAuthorizationCallback");

    const std::string folder = gallery + "/Sharing/";
    const std::string file = std::string(imageName) + DateTime::Local().Format("yyyy-MM-dd_HH-mm-ss") + ".png";
    if (ImageManager::SaveTextureToDisk(folder, file, *image))
        ImportImage(folder + file);
    else
        OnAddImageFailed();
}

void NativeImageManager::ImportImage(const std::string& filePath) {
    if (m_AndroidMediaProvider)
        m_AndroidMediaProvider->AddImageToMediaStore(filePath);
    else
        NativeImageWorker_Android::ScanImage(filePath);
}

void NativeImageManager::SaveResult(std::string saveResult) {
    if (saveResult == "SUCCESS" || saveResult == "0") return OnAddImageSucceeded();
    // Both the name and the number of a result are understood. Any other text is logged and then
    // counts as a failure, so the caller still gets an answer.
    if (saveResult != "FAILURE" && saveResult != "1")
        Log::Warning("The result: {0} for saving an image on the device isn't valid", saveResult);
    OnAddImageFailed();
}

void NativeImageManager::OnAuthorizationCallback(std::string result) {
    // Stays UNKNOWN unless the text is exactly the name of a status, such as "GRANTED".
    auto status = Permissions::eStatusType::UNKNOWN;
    for (const EnumMember& member : GetMembers<Permissions::eStatusType>())
        if (member.name == result) status = Permissions::eStatusType(member.value);
    OnPhotosAuthorization.Raise(status);
}
