// How the audio manager finds a clip: in the folders of the player's language first, then in the common one.

#include "audio/sound/AudioManager.h"

#include "audio/sound/SpokenTexts.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "localization/locales/ILocalizationService.h"

using Engine::Resources;
using Clip = Engine::AudioClip;

namespace {

// The last place to look: the key as a whole path.
AudioManager::AudioClip LoadOrMiss(std::string_view folder, std::string_view key) {
    // An empty key may miss without a warning; a named one that is missing leaves a line in the
    // log.
    auto clip = Resources::Load<Clip>(key);
    if (!clip && !key.empty()) Engine::Log::Warning("There is no sound '{0}' in {1}.", key, folder);
    return clip;
}

// Tries up to three places and returns the first clip found: the language folders if asked for,
// the folder itself, then the path alone. The folder has to end with its own separator, since
// nothing is put between it and the key. With "VO/" and "hi" the tries are "VO/{0}/hi", "VO/hi"
// and "hi".
AudioManager::AudioClip LoadClip(std::string_view folder, std::string_view path, bool isLocalized) {
    const std::string prefix(folder), key(path);
    if (isLocalized)
        if (auto clip = AudioManager::LoadLocalizedResource<Clip>(prefix + "{0}/" + key)) return clip;
    if (auto clip = Resources::Load<Clip>(prefix + key)) return clip;
    return LoadOrMiss(folder, key);
}

// Silence is better than words that no longer fit the game.
AudioManager::AudioClip UnlessOutdated(AudioManager::AudioClip clip) {
    // The null check comes first because IsOutdated needs a clip. To the caller, an outdated clip
    // looks the same as a missing one.
    if (!clip || !SpokenTexts::IsOutdated(*clip)) return clip;
    Engine::Log::Warning("'{0}' has a new text, but the old one is recorded.", clip->GetPath());
    return nullptr;
}

} // namespace

// Keeps the order the service gives. Without a service or a current locale the list is empty.
std::vector<std::string> AudioManager::GetFallbackLocaleIdentifiers() {
    std::vector<std::string> identifiers;
    const auto* service = CoreServices::Get<ILocalizationService>();
    if (service && service->GetLocale())
        for (const Locale& locale : service->GetFallbacks(*service->GetLocale()))
            identifiers.push_back(locale.ID());
    return identifiers;
}

// "VO/{0}/hi" with "fr" becomes "VO/fr/hi".
std::string AudioManager::PutIn(std::string_view pathFormat, std::string_view identifier) {
    return Engine::Text::Replaced(pathFormat, "{0}", identifier);
}

AudioManager::AudioClip AudioManager::LoadSFXClip(std::string_view path, bool isLocalized) {
    return LoadClip(DEFAULT_SFX_PATH, path, isLocalized);
}
AudioManager::AudioClip AudioManager::FindVO(std::string_view path, bool isLocalized) {
    return UnlessOutdated(LoadClip(DEFAULT_VO_PATH, path, isLocalized));
}
AudioManager::AudioClip AudioManager::FindSFX(std::string_view path) {
    return LoadClip(DEFAULT_SFX_PATH, path, false);
}
AudioManager::AudioClip AudioManager::LoadMusicClip(std::string_view name) {
    return LoadClip(DEFAULT_MUSIC_PATH, name, false);
}

// Without a locale the voice folder itself is searched; with one, its subfolder. For "fr-CA" and
// "hi" the tries are "fr-CA/hi" and "fr/hi" in the voice folder, then the bare path "hi".
AudioManager::AudioClip AudioManager::GetClipFromLocalizedPath(std::string_view path) const {
    const std::string key(path), folder(DEFAULT_VO_PATH);
    const auto* service = CoreServices::Get<ILocalizationService>();
    // The locale stays empty when localized voices are off, when there is no service, or when it
    // has no locale yet.
    const Locale* current = m_UseLocalizedVO && service ? service->GetLocale() : nullptr;
    const std::string locale = current ? current->ID() : "";
    AudioClip clip = Resources::Load<Clip>(locale.empty() ? folder + key : folder + locale + "/" + key);
    if (!clip && locale == "fr-CA") clip = Resources::Load<Clip>(folder + "fr/" + key);
    return UnlessOutdated(clip ? clip : LoadOrMiss(folder, key));
}
