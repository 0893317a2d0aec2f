#include "parents/preferences/UserPreferences.h"

#include "audio/sound/AudioManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/platform/Preferences.h"
#include "save/SaveManager.h"

namespace Settings::Configurations {

namespace {
constexpr const char* MusicKey = "MusicEnabled";
constexpr const char* SoundEffectsKey = "SoundEffectsEnabled";
constexpr const char* VoiceoversKey = "VoiceoversEnabled";
constexpr const char* MobileDataKey = "MobileDataEnabled";
} // namespace

void UserPreferences::Load() {
    auto preferences = std::make_shared<UserPreferences>();
    CoreServices::Set<IUserPreferences>(preferences);
    TransferLegacySettings();
    preferences->SetMusicEnabled(preferences->MusicEnabled());
    preferences->SetSoundEffectsEnabled(preferences->SoundEffectsEnabled());
    preferences->SetVoiceoversEnabled(preferences->VoiceoversEnabled());
}

void UserPreferences::TransferLegacySettings() {
    TransferValue("isCellDataEnabled", MobileDataKey, false);
    TransferValue("isMusicOn", MusicKey, true);
    TransferValue("isSFXOn", SoundEffectsKey, true);
    TransferValue("isVOSFXOn", VoiceoversKey, true);
}
void UserPreferences::TransferValue(std::string_view fromKey, std::string_view toKey, bool defaultValue) {
    if (!Engine::Preferences::Has(fromKey)) return;
    SaveManager& saved = SaveManager::Instance();
    saved.Save(toKey, saved.Load(fromKey, defaultValue));
    saved.Remove(fromKey);
}

bool UserPreferences::MusicEnabled() const {
    return SaveManager::Instance().Load(MusicKey, true);
}
void UserPreferences::SetMusicEnabled(bool isEnabled) {
    SaveManager::Instance().Save(MusicKey, isEnabled);
    AudioManager::Instance().MuteMusic(!isEnabled);
}
bool UserPreferences::SoundEffectsEnabled() const {
    return SaveManager::Instance().Load(SoundEffectsKey, true);
}
void UserPreferences::SetSoundEffectsEnabled(bool isEnabled) {
    SaveManager::Instance().Save(SoundEffectsKey, isEnabled);
    AudioManager::Instance().MuteSFX(!isEnabled);
}
bool UserPreferences::VoiceoversEnabled() const {
    return SaveManager::Instance().Load(VoiceoversKey, true);
}
void UserPreferences::SetVoiceoversEnabled(bool isEnabled) {
    SaveManager::Instance().Save(VoiceoversKey, isEnabled);
    AudioManager::Instance().EnableVO(isEnabled);
}
bool UserPreferences::MobileDataEnabled() const {
    return SaveManager::Instance().Load(MobileDataKey, false);
}
void UserPreferences::SetMobileDataEnabled(bool isEnabled) {
    SaveManager::Instance().Save(MobileDataKey, isEnabled);
}

} // namespace Settings::Configurations
