// How the save manager finds, restores and writes the file of its secure values.

#include "core/extensions/PathHelper.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Machine.h"
#include "engine/platform/Preferences.h"
#include "save/AndroidFileStorage.h"
#include "save/EncryptedSaveFile.h"
#include "save/SaveManager.h"
#include "save/SaveManagerTelemetry.h"
#include "save/SignedSaveFile.h"

#include <algorithm>

namespace Files = Engine::Files;
using eEventType = SaveManagerTelemetry::eEventType;

namespace {

// From the first try on, values of the older file only fill gaps: what was played since is newer.
constexpr const char* MigrationTriedKey = "SaveManager.WasMigrationTried";
// Added to the whole name, so "appSaveFile.ssf" becomes "appSaveFile.ssf.damaged" and the backup
// keeps a name of its own.
constexpr const char* DamagedExtension = ".damaged";

// Swaps the last extension: "appSaveFile.ssf" gives "appSaveFile.ssfbackup". The file name itself
// needs a dot, or one in a folder's name would be taken.
std::string BackupOf(const std::string& path) {
    return path.substr(0, path.find_last_of('.')) + SaveManager::SIGNED_SAVE_FILE_BACKUP_EXTENSION;
}

// A file that couldn't be read is never written over. True when the place is free.
bool SetAside(const std::string& path) {
    return !Files::Exists(path) || Files::Move(path, path + DamagedExtension);
}

// True when both places are free for a new file.
bool SetAsideIfBothAreLost(const std::string& path) {
    const std::string backup = BackupOf(path);
    if (!Files::Exists(backup)) return false;
    // A good backup means that only the restoring failed, so both files stay where they are.
    if (const auto content = SaveManager::LoadSignedSaveFile(backup); content && content->IsTrusted()) return false;
    Engine::Log::Error("Neither \"{0}\" nor its backup can be read. They are kept as \"{1}\".", path, DamagedExtension);
    return SetAside(path) && SetAside(backup);
}

} // namespace

std::string SaveManager::GetSignedSaveFilePath() {
    std::string data = AndroidFileStorage::GetDataDirectoryPath();
    if (data.empty()) data = Engine::Folders::Data();
    return PathHelper::Combine(data, "files", SAVE_FILE_DIRECTORY_NAME,
                               std::string(ENCRYPTED_SAVE_FILE_NAME) + SIGNED_SAVE_FILE_EXTENSION);
}

// Tries the file, then its backup, then an empty start. A missing file is no error for
// SignedSaveFile::Load, so a first run gets an object that is untrusted but usable.
std::unique_ptr<SignedSaveFile> SaveManager::LoadFile() {
    const std::string path = GetSignedSaveFilePath();
    auto file = LoadSignedSaveFile(path);
    if (!file || !file->IsTrusted()) {
        // The backup is tried first; only when it is bad as well are both moved away. After either
        // success the path is read anew: it holds the copy, or nothing, which gives an empty file.
        if (RestoreBackup(path) || SetAsideIfBothAreLost(path))
            file = LoadSignedSaveFile(path);
        else if (Files::Exists(BackupOf(path)) || (file && !SetAside(path)))
            file = nullptr; // what is there may still be mended
        if (!file) Engine::Log::Error("\"{0}\" can't be used; what is played now is kept with the preferences.", path);
    }
    // Called with a null file too: the upgrade then reports a failure and leaves the older file in
    // place.
    if (const auto legacy = LoadEncryptedSaveFile()) AttemptFileFormatUpgrade(*legacy, file.get());
    return file;
}

std::unique_ptr<SignedSaveFile> SaveManager::LoadSignedSaveFile(const std::string& path) {
    // The machine's id is the salt, so a file signed under another id fails the check.
    auto file = std::make_unique<SignedSaveFile>(path, std::vector<std::string>{Engine::Machine::GetUniqueId()});
    try {
        file->Load();
        return file;
    } catch (const InvalidSignatureException& error) {
        // This handler must stay ahead of the general one, which would send the error's own text,
        // and that holds the data and the computed signature.
        SaveManagerTelemetry::SendException(SIGNED_SAVE_FILE_DEBUG_TAG, error);
    } catch (const std::exception& error) {
        SaveManagerTelemetry::SendException(SIGNED_SAVE_FILE_DEBUG_TAG, eEventType::SAVE_FILE_READ_EXCEPTION, error);
    }
    return nullptr;
}

bool SaveManager::RestoreBackup(const std::string& path) {
    const std::string backup = BackupOf(path);
    if (path.empty() || !Files::Exists(backup)) return false;
    const auto content = LoadSignedSaveFile(backup);
    // The order of the tests matters: the old file is moved only once the backup has proved good,
    // and the copy is made only when the place is free.
    return content && content->IsTrusted() && SetAside(path) && Files::Copy(backup, path);
}

std::unique_ptr<EncryptedSaveFile> SaveManager::LoadEncryptedSaveFile() {
    const std::string folders[] = {AndroidFileStorage::InternalFilesPath(), AndroidFileStorage::ExternalFilesPath()};
    const std::string name = std::string(ENCRYPTED_SAVE_FILE_NAME) + ENCRYPTED_SAVE_FILE_EXTENSION;
    // One hit in either folder is enough, and a folder without a path is passed over.
    const bool isThere = std::any_of(std::begin(folders), std::end(folders), [&](const std::string& folder) {
        return !folder.empty() &&
               AndroidFileStorage::FileExists(PathHelper::Combine(folder, SAVE_FILE_DIRECTORY_NAME, name));
    });
    if (!isThere) return nullptr;
    auto legacy = std::make_unique<EncryptedSaveFile>(SAVE_FILE_DIRECTORY_NAME, ENCRYPTED_SAVE_FILE_NAME);
    try {
        legacy->Load();
        return legacy;
    } catch (const std::exception& error) {
        SaveManagerTelemetry::SendException(EncryptedSaveFile::LOG_TYPE, eEventType::SAVE_FILE_READ_EXCEPTION, error);
        return nullptr; // nothing may be taken from it, and it stays
    }
}

void SaveManager::AttemptFileFormatUpgrade(EncryptedSaveFile& legacy, SignedSaveFile* signedFile) {
    bool hasAllArrived = false;
    if (signedFile) {
        try {
            const Engine::Table& data = legacy.CopyData();
            // The first try replaces the signed data altogether. Later a key that the signed file
            // has keeps its value: with 7 there and 5 in the older file, 7 stays.
            if (Engine::Preferences::Has(MigrationTriedKey)) {
                for (const auto& [key, value] : data)
                    if (!signedFile->ContainsKey(key)) signedFile->Save(key, value);
            } else {
                signedFile->SetSignedData(data);
            }
            // Set before the writing, so that a try that fails below still counts and the next one
            // only fills gaps.
            Engine::Preferences::SetInt(MigrationTriedKey, 1);
            signedFile->Save();
            // Reads the file back, so that the check below is about what reached the file.
            signedFile->Load();
            hasAllArrived = std::all_of(data.begin(), data.end(),
                                        [&](const auto& entry) { return signedFile->ContainsKey(entry.first); });
        } catch (const InvalidSignatureException& error) {
            SaveManagerTelemetry::SendException(SIGNED_SAVE_FILE_DEBUG_TAG, error);
        } catch (const std::exception& error) {
            SaveManagerTelemetry::SendException(SIGNED_SAVE_FILE_DEBUG_TAG, eEventType::MODULE_UPDATE_FAILURE, error);
        }
    }
    SaveManagerTelemetry::SendEvent(SIGNED_SAVE_FILE_DEBUG_TAG, hasAllArrived ? eEventType::MODULE_UPDATE_SUCCESS
                                                                              : eEventType::MODULE_UPDATE_FAILURE);
    // The older file goes only when all its keys were found after reading back; otherwise the next
    // LoadFile finds it again.
    if (hasAllArrived) legacy.Delete();
}

bool SaveManager::SaveFile(SignedSaveFile* file) {
    try {
        // Thrown inside the try, so a null file is reported and answered with false, like a failed
        // write.
        if (!file) throw SaveFileError("There is no save file to write.");
        // Save throws when it fails, so a bad write leaves the previous backup alone. The result
        // speaks of the main file, not of the copy.
        if (file->Save()) SaveBackup(*file);
        return true;
    } catch (const std::exception& error) {
        SaveManagerTelemetry::SendException(SIGNED_SAVE_FILE_DEBUG_TAG, eEventType::SAVE_FILE_WRITE_EXCEPTION, error);
        return false;
    }
}

void SaveManager::SaveBackup(const SignedSaveFile& file) {
    if (Files::Exists(file.FilePath())) Files::Copy(file.FilePath(), BackupOf(file.FilePath()));
}
