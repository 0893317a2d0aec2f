#pragma once
// The one place for values that survive a restart: progress, counters, settings, each under a text key.
// Plain keys live among the preferences, secure ones in the signed save file. Made on first use, kept for the whole
// run.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"
#include "save/CloudStorage.h"

#include <concepts>
#include <deque>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>

class CloudSyncListener;
class EncryptedSaveFile;
class IUserPreferences;
class SaveManagerConfiguration;
class SignedSaveFile;

class SaveManager : public SingletonComponent<SaveManager> {
public:
    static constexpr const char* SIGNED_SAVE_FILE_DEBUG_TAG = "SignedSaveFile";
    static constexpr bool m_UseUniqueIdentifierInEncryption = true;
    static constexpr const char* SAVE_FILE_DIRECTORY_NAME = "SaveManager";
    static constexpr const char* ENCRYPTED_SAVE_FILE_NAME = "appSaveFile";
    static constexpr const char* SIGNED_SAVE_FILE_EXTENSION = ".ssf";
    static constexpr const char* SIGNED_SAVE_FILE_BACKUP_EXTENSION = ".ssfbackup";
    static constexpr const char* ENCRYPTED_SAVE_FILE_EXTENSION = ".zsesf";
    static constexpr int RATE_THIS_APP_LAUNCH_COUNT_BEFORE_PROMPT = 3;

    static void Describe(Engine::Class<SaveManager>& type);

    SaveManager();
    ~SaveManager() override;

    // The value that the configuration sets for the key, else the saved one, else the default.
    bool Load(std::string_view key, std::same_as<bool> auto defaultValue) {
        return Load(key, defaultValue ? 1 : 0) > 0;
    }
    int Load(std::string_view key, int defaultValue);
    float Load(std::string_view key, float defaultValue);
    std::string Load(std::string_view key, std::string_view defaultValue);
    std::string Load(std::string_view key, const char* defaultValue) {
        return Load(key, std::string_view(defaultValue));
    }

    // They reach the disk about a second later, and at the latest when the game is paused or ends.
    void Save(std::string_view key, std::same_as<bool> auto value) { Save(key, value ? 1 : 0); }
    void Save(std::string_view key, int value);
    void Save(std::string_view key, float value);
    void Save(std::string_view key, std::string_view value);
    void Save(std::string_view key, const char* value) { Save(key, std::string_view(value)); }
    // In a later frame, one value each. Only int, float, bool and text are taken.
    void SaveThreadSafe(std::string key, Engine::Value value);

    // Also true for a secure key that has no value yet.
    bool ContainsKey(std::string_view key) const;
    // A secure key is an ordinary one from then on.
    void Remove(std::string_view key);
    // Makes the key secure. Call it before the key is used; a value that is there already moves along.
    void AddEncryptedKey(std::string_view key);
    bool ContainsEncryptedKey(std::string_view key) const;

    // Finds the save file, its backup or that of an older version. Done once by itself.
    void Load();
    // Writes everything and waits for the disk.
    void Save();
    // Raised after each Load.
    void AddOnLoad(const Engine::Callback<>& listener);
    void RemoveOnLoad(const Engine::Callback<>& listener) { m_OnLoad.Remove(listener); }
    bool IsFirstLaunch() const { return m_IsFirstLaunch; }

    bool RateThisAppFirstConditionMet() const { return m_RateThisAppFirstConditionMet; }
    void SetRateThisAppFirstConditionMet(bool isMet);
    int RateThisAppLaunchCount() const { return m_RateThisAppLaunchCount; }
    void SetRateThisAppLaunchCount(int count);

    // The parents' choices, as older code asks for them.
    bool IsMusicOn();
    void SetMusicOn(bool isOn);
    bool IsSFXOn();
    void SetSFXOn(bool isOn);
    bool IsVOSFXOn();
    void SetVOSFXOn(bool isOn);
    bool IsCellDataEnabled();
    void SetCellDataEnabled(bool isEnabled);

    // There is no cloud service in this build, so no key is ever mirrored.
    void AddCloudKey(std::string_view key, bool useEncryption) {}
    void PushCloudValues();
    void SyncCloudService() { m_CloudStorage.Sync(); }
    void RegisterCloudSync();
    void SetAllowPushCloudValues(bool isAllowed);
    void DebugClearCloudStorage() { m_CloudStorage.ClearCloudAccount(); }

    void Reset();
    void ClearPrefStore();
    void ClearEncryptedSaveFile() {}
    void UpdateFirstLaunchState() {}

    void Initialize() override;
    void Clear() override;

    // The files behind the secure values.
    static std::string GetSignedSaveFilePath();
    // None when neither the file nor its backup can be trusted.
    static std::unique_ptr<SignedSaveFile> LoadFile();
    static std::unique_ptr<SignedSaveFile> LoadSignedSaveFile(const std::string& path);
    // Only a backup that is good itself takes the file's place; what was there is set aside.
    static bool RestoreBackup(const std::string& path);
    static std::unique_ptr<EncryptedSaveFile> LoadEncryptedSaveFile();
    static void AttemptFileFormatUpgrade(EncryptedSaveFile& legacy, SignedSaveFile* signedFile);
    static bool SaveFile(SignedSaveFile* file);
    static void SaveBackup(const SignedSaveFile& file);

protected:
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override;
    void OnApplicationQuit() override;

private:
    template <class T>
    std::optional<T> TryLoadOverride(std::string_view key) const;
    bool IsSecure(std::string_view key) const { return m_SecureKeys.find(key) != m_SecureKeys.end(); }
    void SaveSecure(std::string_view key, const Engine::Value& value, const std::string& text);
    void TakeOverEncryptedEntry(std::string_view key);
    void WaitForSaves();
    bool WriteSecureFile();
    void SaveInBackground();
    void OnBackgroundSaved(bool wasSaved, const std::string& content);

    std::set<std::string, std::less<>> m_CloudKeys;
    CloudStorage m_CloudStorage;
    std::set<std::string, std::less<>> m_SecureKeys;
    std::unique_ptr<SignedSaveFile> m_SecureSaveFile;
    Engine::Event<> m_OnLoad;
    bool m_IsFirstLaunch = true;
    Engine::Ref<CloudSyncListener> m_CloudSyncListener;
    bool m_CloudValuesPending = false;
    bool m_IsLoading = false;
    bool m_IsSaving = false;
    std::shared_ptr<SaveManagerConfiguration> m_Configuration;
    std::deque<std::pair<std::string, Engine::Value>> m_SaveQueue;
    bool m_RateThisAppFirstConditionMet = false;
    int m_RateThisAppLaunchCount = 0;

    bool m_HasUnsavedSecureValues = false;
    int m_WriteCount = 0;         // of the secure file: only the latest writing counts
    double m_UnsavedSince = -1.0; // real time of the first change that isn't on the disk; negative when all is there
};
