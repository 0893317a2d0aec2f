// The phone's utilities: facts about the application and the device, and files. Popups and the spinner are in
// Questions.

#include "engine/base/Log.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/resources/Resources.h"

#include <SDL.h>
#include <cstdlib>
#include <filesystem>
#include <sys/statvfs.h>

namespace Engine {

namespace {

// Of the disk on which the player's folder lies, or would lie: one that can't be made isn't a full one.
// What takes no files at all always reports no room, so the disk above it counts.
int64_t GetFreeSpace() {
    struct statvfs disk = {};
    for (std::filesystem::path folder = Folders::Data();; folder = folder.parent_path()) {
        const bool takesFiles = statvfs(folder.c_str(), &disk) == 0 && disk.f_blocks > 0 && !(disk.f_flag & ST_RDONLY);
        if (takesFiles || folder == folder.parent_path()) break;
    }
    return int64_t(disk.f_bavail) * int64_t(disk.f_frsize);
}

// The region of "fr_CA"; empty if the locale has none.
std::string GetCountry() {
    const std::string locale = SystemInfo::GetLocale();
    const auto parts = Text::Split(locale, '_');
    return parts.size() > 1 ? std::string(parts[1]) : std::string();
}

// A folder is absolute, or lies in the storage that other programs see too.
std::optional<std::string> FindLocalFile(const std::string& folder, const std::string& name) {
    if (folder.starts_with('/')) return Files::Join(folder, name);
    auto inStorage = Files::Join(Folders::External(), folder);
    return inStorage ? Files::Join(*inStorage, name) : std::nullopt;
}
bool CreateLocalFile(std::string folder, std::string name, std::string text) {
    auto path = FindLocalFile(folder, name);
    return path && Files::Write(*path, text);
}
std::optional<std::string> RetrieveLocalFile(std::string folder, std::string name) {
    auto path = FindLocalFile(folder, name);
    return path ? Files::Read(*path) : std::nullopt;
}
bool HasInternalFile(std::string folder, std::string name) {
    auto path = FindLocalFile(folder, name);
    return path && Files::Exists(*path);
}

// What was packed with the application lies in the content folders.
bool IsPacked(std::string path) {
    return !Resources::Locate(path).empty();
}
std::optional<std::vector<std::string>> ListPacked(std::string path) {
    const std::string folder = Resources::Locate(path);
    if (folder.empty() || !Files::IsFolder(folder)) return std::nullopt;
    return Files::List(folder);
}
// Gives where the file is now; empty after a failure.
std::string CopyPacked(std::string name, std::string path, std::string target) {
    const std::string file = Resources::Locate(path.empty() ? name : path + "/" + name);
    const auto copy = Files::Join(target, name);
    if (file.empty() || !copy || !Files::MakeFolder(target) || !Files::Copy(file, *copy)) return {};
    return *copy;
}

// As on a phone, the application ends at once, so that it can't write its old data back. The data folder itself stays:
// a developer may have chosen one that holds other things, too.
void ClearAllData() {
    Log::Information("All data of the application is cleared, and it ends.");
    for (const std::string& folder : {Folders::Cache(), Folders::External(), Folders::Persistent()})
        Files::DeleteTree(folder);
    Preferences::DeleteAll();
    Preferences::Save();
    std::_Exit(0);
}

void PressBackKey() {
    SDL_Event event = {};
    event.key.keysym.sym = SDLK_AC_BACK;
    event.key.keysym.scancode = SDL_SCANCODE_AC_BACK;
    for (Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
        event.type = type;
        event.key.state = type == SDL_KEYDOWN ? SDL_PRESSED : SDL_RELEASED;
        SDL_PushEvent(&event);
    }
}

} // namespace

void RegisterUtilities() {
    JavaWorker::Define("com.NativeUtilities.Utils.Utils")
        .Static("GetApplicationName", &SystemInfo::GetApplicationName)
        .Static("GetApplicationVersion", &SystemInfo::GetApplicationVersion)
        .Static("GetApplicationVersionCode", [] { return Text::From(SystemInfo::GetApplicationVersionCode()); })
        .Static("GetDeviceName", &SystemInfo::GetDeviceName)
        .Static("GetDeviceAPILevel", &SystemInfo::GetApiLevel)
        .Static("GetDeviceAPICodename", &SystemInfo::GetOperatingSystemVersion)
        .Static("GetDeviceUptime", &SystemInfo::GetUptime)
        .Static("GetDeviceFreeSpace", &GetFreeSpace)
        .Static("getUserCountry", &GetCountry)

        .Static("PersistentDataPath", &Folders::Persistent)
        .Static("GetExternalStorageDirectory", &Folders::External)
        .Static("CreateLocalFile", &CreateLocalFile)
        .Static("RetrieveLocalFile", &RetrieveLocalFile)
        .Static("HasInternalFile", &HasInternalFile)
        .Static("fileExistsInPackedAssets", &IsPacked)
        .Static("getAssetList", &ListPacked)
        .Static("MoveFileFromApkToDisk", &CopyPacked)
        .Static("MoveFileFromObbToDisk", &CopyPacked)
        .Static("clearAllData", &ClearAllData)

        // What a desktop doesn't have, or doesn't tell.
        .Static("GetDeviceVolume", [] { return 100; })
        .Static("GetDeviceCameraAvailability", [] { return 0; })
        .Static("CheckIfPrimaryCameraAvailable", [] { return false; })
        .Static("DeviceHasMicrophone", [] { return false; })
        .Static("IsAppInstalled", [](std::string scheme) { return false; })
        .Static("IsYouTubeAppOnDevice", [] { return false; })
        .Static("GetAndroidAdvertisingID",
                [](std::string object, std::string method) {
                    JavaWorker::SendMessage(object, method, "00000000-0000-0000-0000-000000000000");
                })
        .Static("OpenSettings", [] { Log::Information("The phone's settings would open."); })
        .Static("HideSystemUI", [] {})
        .Static("TriggerAndroidBackButton", &PressBackKey);
}

} // namespace Engine
