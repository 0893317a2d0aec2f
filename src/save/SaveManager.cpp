/*
 * Keeps the game's values in two places: plain keys in the preferences, secure keys in a signed
 * save file, or in EncryptedPrefStore while there is no such file. A read asks the configuration's
 * overrides first, then the store the key belongs to. OnUpdate writes changes in the background
 * once they have waited a second; Save writes at once, on pause and on quit.
 * m_HasUnsavedSecureValues tells that the file is behind, m_WriteCount which write is the latest.
 * Initialize calls Load, which provides the configuration and the file that the rest works with.
 */
#include "save/SaveManager.h"

#include "core/log/Vevovov.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/ScopedFlag.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "save/CloudSyncListener.h"
#include "save/EncryptedPrefStore.h"
#include "save/IUserPreferences.h"
#include "save/SaveManagerConfiguration.h"
#include "save/SaveManagerTelemetry.h"
#include "save/SignedSaveFile.h"

#include <cmath>

namespace Preferences = Engine::Preferences;
namespace Text = Engine::Text;

namespace {

constexpr const char* DebugTag = "SaveManager";
constexpr const char* FirstLaunchKey = "FirstLaunch";
constexpr const char* RateThisAppFirstConditionKey = "RATE_THIS_APP_POPUP_FIRST_CONDITION_MET";
constexpr const char* RateThisAppLaunchCountKey = "RATE_THIS_APP_LAUNCH_COUNT";
constexpr double SecondsUntilSaved = 1.0; // as much of the game is lost at most if the program is killed

Engine::Static<bool> s_Loaded;

std::optional<double> ToNumber(const JsonValue& value) {
    if (const auto* number = value.Get<double>()) return *number;
    if (const auto* flag = value.Get<bool>()) return *flag ? 1.0 : 0.0;
    if (const auto* text = value.Get<std::string>()) return Text::ToDouble(Text::Trimmed(*text));
    return std::nullopt;
}

// Turns an override into the type the caller asked for, or gives none when it doesn't fit.
template <class T>
std::optional<T> Convert(const JsonValue& value) {
    if constexpr (std::is_same_v<T, std::string>) {
        if (const auto* text = value.Get<std::string>()) return *text;
        if (const auto* flag = value.Get<bool>()) return Text::From(*flag);
        if (const auto* number = value.Get<double>()) return Text::From(*number);
        return std::nullopt;
    } else if constexpr (std::is_same_v<T, float>) {
        const auto number = ToNumber(value);
        return number ? std::optional(float(*number)) : std::nullopt;
    } else {
        // Text is parsed as a whole number and doesn't go through the rounding below.
        if (const auto* text = value.Get<std::string>()) return Text::ToInt(Text::Trimmed(*text));
        const auto number = ToNumber(value);
        // 2.5 becomes 2 and 3.5 becomes 4. A missing number becomes NAN, which fails both
        // comparisons below and so ends as none. The range is checked before the cast, because
        // casting a double that doesn't fit an int is undefined.
        const double rounded = std::nearbyint(number.value_or(NAN)); // halves go to the even neighbour
        if (!(rounded >= -2147483648.0 && rounded <= 2147483647.0)) return std::nullopt;
        return int(rounded);
    }
}

} // namespace

void SaveManager::Describe(Engine::Class<SaveManager>& type) {
    type.Base<SubjectObserver>();
}

SaveManager::SaveManager() = default;
SaveManager::~SaveManager() = default;

void SaveManager::Initialize() {
    SingletonComponent::Initialize();
    Load();
}

void SaveManager::Clear() {
    // Has to happen before the reset below, which drops the values held in memory.
    if (m_HasUnsavedSecureValues) SaveFile(m_SecureSaveFile.get());
    SingletonComponent::Clear();
    m_CloudKeys.clear();
    m_SecureKeys.clear();
    m_SecureSaveFile.reset();
}

void SaveManager::Load() {
    m_IsFirstLaunch = Load(FirstLaunchKey, true);
    // Stops a Load or Save that is set off from within another, for example by a listener of
    // m_OnLoad, which is raised while the flag is still set.
    if (m_IsLoading || m_IsSaving) return;
    const Engine::ScopedFlag isLoading(m_IsLoading);
    if (!*s_Loaded) {
        m_CloudStorage.Init();
        m_CloudStorage.Sync();
        SaveManagerTelemetry::LogICloudTelemetry(m_CloudStorage.IsCloudAvailable());
    }
    // Made before the values below are read, so that overrides already apply to them.
    if (!m_Configuration) {
        m_Configuration = DynamicConfiguration::Create<SaveManagerConfiguration>();
        m_Configuration->Load();
    }
    if (!m_SecureSaveFile) m_SecureSaveFile = LoadFile();
    m_RateThisAppFirstConditionMet = Load(RateThisAppFirstConditionKey, false);
    m_RateThisAppLaunchCount = Load(RateThisAppLaunchCountKey, 0);
    *s_Loaded = true;
    m_OnLoad.Raise();
}

// Writes everything before it returns. If the file couldn't be had so far, it is tried again here,
// and the secure values that went to EncryptedPrefStore meanwhile move into it.
void SaveManager::Save() {
    if (m_IsLoading || m_IsSaving) return;
    const Engine::ScopedFlag isSaving(m_IsSaving);
    if (!m_SecureSaveFile) {
        m_SecureSaveFile = LoadFile();
        for (const std::string& key : m_SecureKeys)
            TakeOverEncryptedEntry(key);
    }
    Save(RateThisAppFirstConditionKey, m_RateThisAppFirstConditionMet);
    Save(RateThisAppLaunchCountKey, m_RateThisAppLaunchCount);
    WriteSecureFile();
    Preferences::Save();
    m_UnsavedSince = -1.0;
}

// Without a file there is nothing left unsaved; with one, a failed write keeps the flag set, so
// that OnUpdate tries again.
bool SaveManager::WriteSecureFile() {
    // If a background write got number 5, the count is now 6, and its result is ignored when it
    // arrives.
    ++m_WriteCount; // what is still on its way to the disk is older
    const bool isWritten = SaveFile(m_SecureSaveFile.get());
    m_HasUnsavedSecureValues = m_SecureSaveFile && !isWritten;
    return isWritten;
}

// Removing first keeps a listener that is added twice from being called twice. One added after
// Load hears only of the next one.
void SaveManager::AddOnLoad(const Engine::Callback<>& listener) {
    m_OnLoad.Remove(listener);
    m_OnLoad.Add(listener);
}

// None means that the caller goes on to the saved value: there is no configuration, the key is
// empty or has no override, or the override can't be converted.
template <class T>
std::optional<T> SaveManager::TryLoadOverride(std::string_view key) const {
    const JsonValue* value = m_Configuration && !key.empty() ? m_Configuration->Overrides().Find(key) : nullptr;
    if (!value) return std::nullopt;
    auto converted = Convert<T>(*value);
    if (!converted) Vevovov::LogWarningFormat(DebugTag, "Override {0} is invalid!", key);
    return converted;
}

// An override hides the saved value, also one saved later in the same run. EncryptedPrefStore
// holds only text, so a number is parsed from it, and text that isn't a number gives the default.
int SaveManager::Load(std::string_view key, int defaultValue) {
    if (const auto value = TryLoadOverride<int>(key)) return *value;
    if (!IsSecure(key)) return Preferences::GetInt(key, defaultValue);
    if (m_SecureSaveFile) return m_SecureSaveFile->Load(key, defaultValue);
    const auto text = EncryptedPrefStore::GetValue(key);
    return text ? Text::ToInt(Text::Trimmed(*text)).value_or(defaultValue) : defaultValue;
}
float SaveManager::Load(std::string_view key, float defaultValue) {
    if (const auto value = TryLoadOverride<float>(key)) return *value;
    if (!IsSecure(key)) return Preferences::GetFloat(key, defaultValue);
    if (m_SecureSaveFile) return m_SecureSaveFile->Load(key, defaultValue);
    const auto text = EncryptedPrefStore::GetValue(key);
    return text ? Text::ToFloat(Text::Trimmed(*text)).value_or(defaultValue) : defaultValue;
}
std::string SaveManager::Load(std::string_view key, std::string_view defaultValue) {
    if (const auto value = TryLoadOverride<std::string>(key)) return *value;
    if (!IsSecure(key)) return Preferences::GetText(key, defaultValue);
    if (m_SecureSaveFile) return m_SecureSaveFile->Load(key, defaultValue);
    return EncryptedPrefStore::GetValue(key).value_or(std::string(defaultValue));
}

void SaveManager::Save(std::string_view key, int value) {
    if (IsSecure(key))
        SaveSecure(key, value, Text::From(value));
    else
        Preferences::SetInt(key, value);
}
void SaveManager::Save(std::string_view key, float value) {
    if (IsSecure(key))
        SaveSecure(key, value, Text::From(value));
    else
        Preferences::SetFloat(key, value);
}
void SaveManager::Save(std::string_view key, std::string_view value) {
    if (IsSecure(key))
        SaveSecure(key, value, std::string(value));
    else
        Preferences::SetText(key, value);
}

// The file gets the typed value, EncryptedPrefStore the same value as text. Only the file needs
// the flag: the other entry lies in the preferences, which OnUpdate asks separately.
void SaveManager::SaveSecure(std::string_view key, const Engine::Value& value, const std::string& text) {
    if (!m_SecureSaveFile) {
        EncryptedPrefStore::SetValue(key, text);
        return;
    }
    m_SecureSaveFile->Save(key, value);
    m_HasUnsavedSecureValues = true;
}

// A secure key answers true without a look at the stores. Whether the file really holds a value is
// told by ContainsEncryptedKey.
bool SaveManager::ContainsKey(std::string_view key) const {
    return IsSecure(key) || Preferences::Has(key);
}
bool SaveManager::ContainsEncryptedKey(std::string_view key) const {
    return m_SecureSaveFile && m_SecureSaveFile->ContainsKey(key);
}

// For a secure key both the value and its registration go, so a second call with the same key
// takes the way of the plain ones.
void SaveManager::Remove(std::string_view key) {
    const auto secure = m_SecureKeys.find(key);
    if (secure == m_SecureKeys.end()) {
        Preferences::Delete(key);
        return;
    }
    if (m_SecureSaveFile) {
        m_SecureSaveFile->Remove(key);
        m_HasUnsavedSecureValues = true;
    } else {
        EncryptedPrefStore::RemoveKey(key);
    }
    m_SecureKeys.erase(secure); // last: the key may be the set's own text
}

// Makes a key secure and moves what was stored for it into the file. Without a file only the
// registration happens; Save takes over the encrypted entry once it gets one.
void SaveManager::AddEncryptedKey(std::string_view key) {
    m_SecureKeys.emplace(key);
    if (!m_SecureSaveFile) return;
    TakeOverEncryptedEntry(key);
    // The stored type decides which getter is used, so that an int goes into the file as an int.
    const auto type = Preferences::TypeOf(key);
    if (!type) return;
    if (*type == Preferences::Type::Int) m_SecureSaveFile->Save(key, Preferences::GetInt(key));
    if (*type == Preferences::Type::Float) m_SecureSaveFile->Save(key, Preferences::GetFloat(key));
    if (*type == Preferences::Type::Text) m_SecureSaveFile->Save(key, Preferences::GetText(key));
    // The plain entry goes only once the file holds the value: a kill in between must not lose both.
    if (WriteSecureFile()) Preferences::Delete(key);
}

// What was saved while the file couldn't be had is newer than what the file holds.
void SaveManager::TakeOverEncryptedEntry(std::string_view key) {
    const auto value = m_SecureSaveFile ? EncryptedPrefStore::GetValue(key) : std::nullopt;
    if (!value) return;
    m_SecureSaveFile->Save(key, *value);
    // If the write fails, the entry stays and can be taken over another time; the value is in the
    // file's memory already.
    if (WriteSecureFile()) EncryptedPrefStore::RemoveKey(key);
}

void SaveManager::SaveThreadSafe(std::string key, Engine::Value value) {
    m_SaveQueue.emplace_back(std::move(key), std::move(value));
}

// Handles one queued value per call, and so one per frame. It leaves the queue before it is saved.
void SaveManager::WaitForSaves() {
    if (m_SaveQueue.empty()) return;
    const auto [key, value] = std::move(m_SaveQueue.front());
    m_SaveQueue.pop_front();
    if (const auto* number = value.Get<int>()) Save(key, *number);
    if (const auto* number = value.Get<float>()) Save(key, *number);
    if (const auto* flag = value.Get<bool>()) Save(key, *flag);
    if (const auto* text = value.Get<std::string>()) Save(key, *text);
}

// The clock starts in the first frame that sees a change and isn't set back by later ones: noticed
// at 10.0, the changes are written from 11.0 on, even if another came at 10.9. A negative time
// means that nothing waits.
void SaveManager::OnUpdate() {
    WaitForSaves();
    if (!m_HasUnsavedSecureValues && !Preferences::HasUnsavedChanges()) {
        m_UnsavedSince = -1.0;
    } else if (m_UnsavedSince < 0.0) {
        m_UnsavedSince = Engine::Time::Real();
    } else if (Engine::Time::Real() - m_UnsavedSince >= SecondsUntilSaved) {
        m_UnsavedSince = -1.0;
        SaveInBackground();
    }
}

void SaveManager::SaveInBackground() {
    Preferences::SaveInBackground();
    if (!m_HasUnsavedSecureValues || !m_SecureSaveFile) return;
    // Cleared before the write begins, so that a value saved while it runs sets the flag again and
    // gets a write of its own.
    m_HasUnsavedSecureValues = false;
    const std::string content = m_SecureSaveFile->Sign();
    Engine::Files::WriteInBackground(m_SecureSaveFile->FilePath(), content,
                                     {this, [this, content, write = ++m_WriteCount](bool wasSaved) {
                                          // A newer write has replaced this one if the numbers
                                          // differ; its result must then not change the flags.
                                          if (write == m_WriteCount) OnBackgroundSaved(wasSaved, content);
                                      }});
}

// The backup gets the same content, but only after the main file has been written: if that write
// is cut short, the former backup is still there.
void SaveManager::OnBackgroundSaved(bool wasSaved, const std::string& content) {
    if (!m_SecureSaveFile) return;
    m_SecureSaveFile->SetSaved(wasSaved);
    if (wasSaved) {
        const std::string path = m_SecureSaveFile->FilePath();
        // The extension is cut off by its length alone, so the path has to end in
        // SIGNED_SAVE_FILE_EXTENSION.
        Engine::Files::WriteInBackground(
            path.substr(0, path.size() - std::string_view(SIGNED_SAVE_FILE_EXTENSION).size()) +
                SIGNED_SAVE_FILE_BACKUP_EXTENSION,
            content);
        return;
    }
    m_HasUnsavedSecureValues = true;
    // The time lies in the future on purpose: after a failure at 100 it is 130, and OnUpdate tries
    // again from 131 on.
    m_UnsavedSince = Engine::Time::Real() + 30.0; // a full disk isn't asked every second
    SaveManagerTelemetry::SendEvent(SIGNED_SAVE_FILE_DEBUG_TAG,
                                    SaveManagerTelemetry::eEventType::SAVE_FILE_WRITE_EXCEPTION);
}

// Android may end a paused program without another call, so this can be the last chance to write.
void SaveManager::OnApplicationPause(bool isPaused) {
    if (isPaused) Save();
}

void SaveManager::OnApplicationQuit() {
    Save();
    SaveManagerTelemetry::SendFirstLaunchEvent();
}

// Value and member change together, because Save writes the members back: a value stored under
// this key by another way would be overwritten there.
void SaveManager::SetRateThisAppFirstConditionMet(bool isMet) {
    m_RateThisAppFirstConditionMet = isMet;
    Save(RateThisAppFirstConditionKey, isMet);
}
void SaveManager::SetRateThisAppLaunchCount(int count) {
    m_RateThisAppLaunchCount = count;
    Save(RateThisAppLaunchCountKey, count);
}

// Without the parents' section the choices are read and kept where it will look for them.
bool SaveManager::IsMusicOn() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    return preferences ? preferences->MusicEnabled() : Load("MusicEnabled", true);
}
void SaveManager::SetMusicOn(bool isOn) {
    if (auto* preferences = CoreServices::Get<IUserPreferences>())
        preferences->SetMusicEnabled(isOn);
    else
        Save("MusicEnabled", isOn);
}
bool SaveManager::IsSFXOn() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    return preferences ? preferences->SoundEffectsEnabled() : Load("SoundEffectsEnabled", true);
}
void SaveManager::SetSFXOn(bool isOn) {
    if (auto* preferences = CoreServices::Get<IUserPreferences>())
        preferences->SetSoundEffectsEnabled(isOn);
    else
        Save("SoundEffectsEnabled", isOn);
}
bool SaveManager::IsVOSFXOn() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    return preferences ? preferences->VoiceoversEnabled() : Load("VoiceoversEnabled", true);
}
void SaveManager::SetVOSFXOn(bool isOn) {
    if (auto* preferences = CoreServices::Get<IUserPreferences>())
        preferences->SetVoiceoversEnabled(isOn);
    else
        Save("VoiceoversEnabled", isOn);
}
bool SaveManager::IsCellDataEnabled() {
    const auto* preferences = CoreServices::Get<IUserPreferences>();
    // Off by default, unlike the three sound choices above.
    return preferences ? preferences->MobileDataEnabled() : Load("MobileDataEnabled", false);
}
void SaveManager::SetCellDataEnabled(bool isEnabled) {
    if (auto* preferences = CoreServices::Get<IUserPreferences>())
        preferences->SetMobileDataEnabled(isEnabled);
    else
        Save("MobileDataEnabled", isEnabled);
}

// The mark is taken away before the sync, so without new pending values the next screen change
// sends nothing.
void SaveManager::PushCloudValues() {
    if (!m_CloudValuesPending) return;
    m_CloudValuesPending = false;
    m_CloudStorage.Sync();
}
// A second call keeps the listener that is there. Until the first one, SetAllowPushCloudValues has
// no effect, and a new listener starts with pushing switched off.
void SaveManager::RegisterCloudSync() {
    if (!m_CloudSyncListener) m_CloudSyncListener = &GetObject().AddComponent<CloudSyncListener>();
}
void SaveManager::SetAllowPushCloudValues(bool isAllowed) {
    if (m_CloudSyncListener) m_CloudSyncListener->AllowPushCloudValues = isAllowed;
}

// Empties the preferences, which includes the entries of EncryptedPrefStore, but leaves the secure
// save file alone. The Load that follows reads the members again and tells the listeners.
void SaveManager::Reset() {
    ClearPrefStore();
    Load();
}
void SaveManager::ClearPrefStore() {
    Preferences::DeleteAll();
}
