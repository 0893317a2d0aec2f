/*
 * Reads and writes the parents' choices through SaveManager, mostly under keys that the settings'
 * configuration can replace. The named switches go through the general Save and Load, which raise
 * the shared events, and the three sound setters also pass the choice to AudioManager. The keys
 * have to be in place before the Load without arguments, which moves old entries and then sets the
 * sound choices again from what is saved.
 */
#include "parents/preferences/UserPreferences.h"

#include "audio/sound/AudioManager.h"
#include "core/log/Vevovov.h"
#include "core/singletons/CoreServices.h"
#include "engine/platform/Preferences.h"
#include "save/IUserPreferences.h"
#include "save/SaveManager.h"

using Engine::Value;

namespace Settings::Configurations {

namespace {

constexpr const char* DebugTag = "ZuvekSettings";
// Not one of SaveKeys, so the configuration can't move it.
constexpr const char* AdvertisementsKey = "AdvertisementPromoKey";

Engine::Static<UserPreferences::SaveKeys> s_Keys;
Engine::Static<Engine::Event<const std::string&, const Value&>> s_Saved, s_Loaded;
Engine::Static<Engine::Event<const std::string&>> s_Deleted;

class Service final : public Engine::Object, public IUserPreferences {
public:
    bool MusicEnabled() const override { return UserPreferences::MusicEnabled(); }
    void SetMusicEnabled(bool isEnabled) override { UserPreferences::SetMusicEnabled(isEnabled); }
    bool SoundEffectsEnabled() const override { return UserPreferences::SoundEffectsEnabled(); }
    void SetSoundEffectsEnabled(bool isEnabled) override { UserPreferences::SetSoundEffectsEnabled(isEnabled); }
    bool VoiceoversEnabled() const override { return UserPreferences::VoiceoversEnabled(); }
    void SetVoiceoversEnabled(bool isEnabled) override { UserPreferences::SetVoiceoversEnabled(isEnabled); }
    bool MobileDataEnabled() const override { return UserPreferences::MobileDataEnabled(); }
    void SetMobileDataEnabled(bool isEnabled) override { UserPreferences::SetMobileDataEnabled(isEnabled); }
    bool AdvertisementsEnabled() const override { return UserPreferences::AdvertisementsEnabled(); }
};

// False if the value is of no type that can be saved.
template <class Use>
bool UseSavable(const Value& value, const Use& use) {
    // Get gives null for a type the value doesn't hold, and the comma turns a use into true, so
    // the chain stops after the first match. An int 3 fails as bool and float, is used as int, and
    // the text is never tried.
    const auto tryAs = [&](const auto* held) { return held && (use(*held), true); };
    return tryAs(value.Get<bool>()) || tryAs(value.Get<float>()) || tryAs(value.Get<int>()) ||
           tryAs(value.Get<std::string>());
}

bool LoadSwitch(const std::string& key, bool defaultValue) {
    return UserPreferences::Load(key, defaultValue).Or(defaultValue);
}

} // namespace

UserPreferences::SaveKeys& UserPreferences::Keys() {
    return *s_Keys;
}

// --- The start

void UserPreferences::Load() {
    CoreServices::Set<IUserPreferences>(std::make_shared<Service>());
    // Comes before the sound choices are read: done later, an old choice of silence would be
    // saved, but the audio would already run on the default.
    TransferLegacySettings();
    // Not idle: the setter gives the saved choice to AudioManager. It also writes it back, so a
    // default becomes a saved value. Mobile data has no such line because its setter only saves.
    SetMusicEnabled(MusicEnabled());
    SetSoundEffectsEnabled(SoundEffectsEnabled());
    SetVoiceoversEnabled(VoiceoversEnabled());
}

void UserPreferences::TransferLegacySettings() {
    TransferValue(LegacyKeys::MOBILE_DATA_ENABLED, Keys().mobileData, Defaults::MOBILE_DATA_ENABLED);
    TransferValue(LegacyKeys::MUSIC_ENABLED, Keys().music, Defaults::MUSIC_ENABLED);
    TransferValue(LegacyKeys::SOUND_EFFECTS_ENABLED, Keys().soundEffects, Defaults::SOUND_EFFECTS_ENABLED);
    TransferValue(LegacyKeys::VOICEOVERS_ENABLED, Keys().voiceovers, Defaults::VOICEOVERS_ENABLED);
}

void UserPreferences::TransferValue(const std::string& fromKey, const std::string& toKey, bool defaultValue) {
    // With no new place to save to, the old entry is kept; Save would refuse the empty key and
    // Delete would then lose the choice.
    if (!Engine::Preferences::Has(fromKey) || toKey.empty()) return;
    // Saved before the old entry goes. The two keys must differ, or Delete would remove what was
    // just written.
    Save(toKey, Load(fromKey, defaultValue));
    Delete(fromKey);
}

// --- The choices

bool UserPreferences::MusicEnabled() {
    return LoadSwitch(Keys().music, Defaults::MUSIC_ENABLED);
}
void UserPreferences::SetMusicEnabled(bool isEnabled) {
    Save(Keys().music, isEnabled);
    // MuteMusic takes the opposite of the choice: with music on it is called with false. MuteSFX
    // is alike, while EnableVO takes the choice unchanged.
    AudioManager::Instance().MuteMusic(!isEnabled);
}
bool UserPreferences::SoundEffectsEnabled() {
    return LoadSwitch(Keys().soundEffects, Defaults::SOUND_EFFECTS_ENABLED);
}
void UserPreferences::SetSoundEffectsEnabled(bool isEnabled) {
    Save(Keys().soundEffects, isEnabled);
    AudioManager::Instance().MuteSFX(!isEnabled);
}
bool UserPreferences::VoiceoversEnabled() {
    return LoadSwitch(Keys().voiceovers, Defaults::VOICEOVERS_ENABLED);
}
void UserPreferences::SetVoiceoversEnabled(bool isEnabled) {
    Save(Keys().voiceovers, isEnabled);
    AudioManager::Instance().EnableVO(isEnabled);
}
bool UserPreferences::MobileDataEnabled() {
    return LoadSwitch(Keys().mobileData, Defaults::MOBILE_DATA_ENABLED);
}
void UserPreferences::SetMobileDataEnabled(bool isEnabled) {
    Save(Keys().mobileData, isEnabled);
}
bool UserPreferences::AdvertisementsEnabled() {
    return LoadSwitch(AdvertisementsKey, Defaults::ADVERTISEMENTS_ENABLED);
}
void UserPreferences::SetAdvertisementsEnabled(bool isEnabled) {
    Save(AdvertisementsKey, isEnabled);
}

// --- Any value

void UserPreferences::Save(const std::string& key, const Value& value) {
    // This return and the next also skip the event, so listeners hear nothing of a save refused
    // here.
    if (key.empty()) return Vevovov::LogError(DebugTag, "Key is null or empty.");
    if (value.IsNone()) return Vevovov::LogErrorFormat(DebugTag, "Value for key \"{0}\" is null.", key);
    if (!UseSavable(value, [&](const auto& held) { SaveManager::Instance().Save(key, held); }))
        Vevovov::LogErrorFormat(DebugTag, "Unable to save object of type \"{0}\".", "unknown");
    s_Saved->Raise(key, value);
}

Value UserPreferences::Load(const std::string& key, const Value& defaultValue) {
    Value value = defaultValue;
    // The type of the default picks the type that is loaded: with 0.5f SaveManager is asked for a
    // float, with true for a bool. A default of no savable type is itself the result.
    if (!UseSavable(defaultValue, [&](const auto& held) { value = SaveManager::Instance().Load(key, held); }))
        Vevovov::LogErrorFormat(DebugTag, "Unable to load object of type \"{0}\".", "unknown");
    s_Loaded->Raise(key, value);
    return value;
}

void UserPreferences::Delete(const std::string& key) {
    SaveManager::Instance().Remove(key);
    // Raised even if nothing was saved under the key.
    s_Deleted->Raise(key);
}

Engine::Event<const std::string&, const Value&>& UserPreferences::PreferenceSaved() {
    return *s_Saved;
}
Engine::Event<const std::string&, const Value&>& UserPreferences::PreferenceLoaded() {
    return *s_Loaded;
}
Engine::Event<const std::string&>& UserPreferences::PreferenceDeleted() {
    return *s_Deleted;
}

} // namespace Settings::Configurations
