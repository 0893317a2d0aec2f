#pragma once
// The parents' choices, saved at once and applied at once. Static; rooms below this one know it as IUserPreferences.

#include "engine/base/Event.h"
#include "engine/base/Value.h"

namespace Settings::Configurations {

class UserPreferences {
public:
    struct Defaults {
        static constexpr bool MUSIC_ENABLED = true, SOUND_EFFECTS_ENABLED = true, VOICEOVERS_ENABLED = true;
        static constexpr bool MOBILE_DATA_ENABLED = false, ADVERTISEMENTS_ENABLED = true;
    };
    struct LegacyKeys {
        static constexpr const char *MUSIC_ENABLED = "isMusicOn", *SOUND_EFFECTS_ENABLED = "isSFXOn";
        static constexpr const char *VOICEOVERS_ENABLED = "isVOSFXOn", *MOBILE_DATA_ENABLED = "isCellDataEnabled";
        static constexpr const char* ADVERTISEMENTS_ENABLED = "isAdvertisementEnabled"; // not taken over
    };
    // Where the choices are saved; the settings' configuration may name other places.
    struct SaveKeys {
        std::string mobileData = "MobileDataEnabled", music = "MusicEnabled";
        std::string soundEffects = "SoundEffectsEnabled", voiceovers = "VoiceoversEnabled";
    };
    static SaveKeys& Keys();

    // Serves the preferences, moves those of older versions to their new places, and applies what was saved.
    static void Load();

    static bool MusicEnabled();
    static void SetMusicEnabled(bool isEnabled);
    static bool SoundEffectsEnabled();
    static void SetSoundEffectsEnabled(bool isEnabled);
    static bool VoiceoversEnabled();
    static void SetVoiceoversEnabled(bool isEnabled);
    static bool MobileDataEnabled();
    static void SetMobileDataEnabled(bool isEnabled);
    static bool AdvertisementsEnabled();
    static void SetAdvertisementsEnabled(bool isEnabled);

    // Any other choice: a bool, a float, an int or a text. Its default says which is loaded.
    static void Save(const std::string& key, const Engine::Value& value);
    static Engine::Value Load(const std::string& key, const Engine::Value& defaultValue);
    static void Delete(const std::string& key);

    static Engine::Event<const std::string&, const Engine::Value&>& PreferenceSaved();
    static Engine::Event<const std::string&, const Engine::Value&>& PreferenceLoaded();
    static Engine::Event<const std::string&>& PreferenceDeleted();

private:
    static void TransferLegacySettings();
    static void TransferValue(const std::string& fromKey, const std::string& toKey, bool defaultValue);
};

} // namespace Settings::Configurations
