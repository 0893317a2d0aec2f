#pragma once
// The parents' choices, saved at once and applied at once. One for the whole run, served as IUserPreferences.

#include "engine/base/Object.h"
#include "save/IUserPreferences.h"

#include <string_view>

namespace Settings::Configurations {

class UserPreferences final : public Engine::Object, public IUserPreferences {
public:
    // Serves the preferences, moves those of older versions to their new places, and applies what was saved.
    static void Load();

    bool MusicEnabled() const override;
    void SetMusicEnabled(bool isEnabled) override;
    bool SoundEffectsEnabled() const override;
    void SetSoundEffectsEnabled(bool isEnabled) override;
    bool VoiceoversEnabled() const override;
    void SetVoiceoversEnabled(bool isEnabled) override;
    bool MobileDataEnabled() const override;
    void SetMobileDataEnabled(bool isEnabled) override;

private:
    static void TransferLegacySettings();
    static void TransferValue(std::string_view fromKey, std::string_view toKey, bool defaultValue);
};

} // namespace Settings::Configurations
