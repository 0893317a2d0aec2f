#pragma once
// The parents' choices for sound, mobile data and advertisements. Served to the whole game from before its first scene.

class IUserPreferences {
public:
    virtual ~IUserPreferences() = default;
    virtual bool MusicEnabled() const = 0;
    virtual void SetMusicEnabled(bool isEnabled) = 0;
    virtual bool SoundEffectsEnabled() const = 0;
    virtual void SetSoundEffectsEnabled(bool isEnabled) = 0;
    virtual bool VoiceoversEnabled() const = 0;
    virtual void SetVoiceoversEnabled(bool isEnabled) = 0;
    virtual bool MobileDataEnabled() const = 0;
    virtual void SetMobileDataEnabled(bool isEnabled) = 0;
    virtual bool AdvertisementsEnabled() const = 0;
};
