/*
 * Turns the names of films and soundtracks into paths, for files in the persistent folder and for
 * those packed with the game. Most paths are simply joined from folder, name and ending. Packed
 * soundtracks are searched for instead: GetLocalizedFilePath tries the locale endings from
 * GetEndings for each file type.
 */
#include "audio/films/LocalVideoResource.h"

#include "audio/films/NativeMoviePlayer.h"
#include "audio/films/NativeMoviePlayerWorker_Android.h"
#include "core/extensions/PathHelper.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "localization/locales/ILocalizationService.h"

// The order matters: "wav" stands last and so wins over "mp3" where both exist.
static const std::vector<std::string> SUPPORTED_AUDIO_FILE_EXTENSIONS = {"mp3", "wav"};

void LocalVideoResource::Describe(Engine::Class<LocalVideoResource>& type) {
    type.Base<VideoResource>();
}
void AppDataVideoResource::Describe(Engine::Class<AppDataVideoResource>& type) {
    type.Base<LocalVideoResource>();
}
void PackedAssetsVideoResource::Describe(Engine::Class<PackedAssetsVideoResource>& type) {
    type.Base<LocalVideoResource>();
}

// --- In the player's folder

std::string AppDataVideoResource::GetVideoPath() const {
    return PathHelper::Combine(Engine::Folders::Persistent(), VideoFileName() + ".mov");
}
std::string AppDataVideoResource::GetAudioPath() const {
    return PathHelper::Combine(Engine::Folders::Persistent(), AudioFileName() + ".mp3");
}
std::string AppDataVideoResource::GetMutedAudioPath() const {
    return PathHelper::Combine(Engine::Folders::Persistent(), std::string(MUTED_AUDIO_FILENAME) + ".mp3");
}

// --- Packed with the game

std::string PackedAssetsVideoResource::GetVideoPath() const {
    // A film "Intro" gives "NativeMoviePlayer/Intro.mp4"; the picture is the same for all
    // languages, only the sound is localized.
    return PathHelper::Combine(NativeMoviePlayer::MODULE_KEY, VideoFileName() + ".mp4");
}
std::string PackedAssetsVideoResource::GetAudioPath() const {
    return GetLocalizedFilePath(NativeMoviePlayer::MODULE_KEY, AudioFileName(), SUPPORTED_AUDIO_FILE_EXTENSIONS);
}
std::string PackedAssetsVideoResource::GetMutedAudioPath() const {
    return GetLocalizedFilePath(NativeMoviePlayer::MODULE_KEY, MUTED_AUDIO_FILENAME, SUPPORTED_AUDIO_FILE_EXTENSIONS);
}

// What stands behind the file's name, the most special first.
static std::vector<std::string> GetEndings() {
    std::vector<std::string> endings;
    const auto* texts = CoreServices::Get<ILocalizationService>();
    // Without the service or a chosen locale only the empty ending is left, so the plain file can
    // still be found.
    if (texts && texts->GetLocale())
        for (const Locale& locale : texts->GetFallbacks(*texts->GetLocale()))
            endings.push_back("_" + locale.ID());
    // Last, so that the plain name is used only when no locale has a file: fallbacks "fr-CA" and
    // "fr" give "_fr-CA", "_fr" and "".
    endings.emplace_back();
    return endings;
}

std::string PackedAssetsVideoResource::GetLocalizedFilePath(std::string_view rootPath, std::string_view fileName,
                                                            const std::vector<std::string>& supportedFileTypes) {
    const std::vector<std::string> endings = GetEndings();
    std::string found;
    for (const std::string& type : supportedFileTypes) {
        for (const std::string& ending : endings) {
            const std::string path = PathHelper::Combine(rootPath, std::string(fileName) + ending + "." + type);
            // Android keeps packed assets inside the application package rather than as ordinary
            // files, so the worker is asked.
            if (!NativeMoviePlayerWorker_Android::AssetExists(path)) continue;
            found = path;
            // Ends the search among the endings, not among the types. With "Intro_fr.mp3" and
            // "Intro.wav" packed, the first is found and then replaced by the second: the type
            // outweighs the language.
            break;
        }
    }
    return found;
}
