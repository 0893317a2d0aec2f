#pragma once
// Films whose files are at hand: packed with the game, or in the player's folder. Only these can be played.

#include "audio/films/VideoResource.h"

class LocalVideoResource : public VideoResource {
public:
    static constexpr const char* MUTED_AUDIO_FILENAME = "Muted";
    static void Describe(Engine::Class<LocalVideoResource>& type);

    virtual std::string GetVideoPath() const = 0;
    // Empty if there is none; the film is heard as it is then.
    virtual std::string GetAudioPath() const = 0;
    // The silence that takes its place while the music is off.
    virtual std::string GetMutedAudioPath() const = 0;
};

// In the player's folder.
class AppDataVideoResource : public LocalVideoResource {
public:
    static void Describe(Engine::Class<AppDataVideoResource>& type);
    std::string GetVideoPath() const override;
    std::string GetAudioPath() const override;
    std::string GetMutedAudioPath() const override;
};

// Packed with the game, below "NativeMoviePlayer/". Soundtracks may differ by language: "Intro_fr-CA.mp3".
class PackedAssetsVideoResource : public LocalVideoResource {
public:
    static void Describe(Engine::Class<PackedAssetsVideoResource>& type);
    std::string GetVideoPath() const override;
    std::string GetAudioPath() const override;
    std::string GetMutedAudioPath() const override;

    // The file for the player's language, or for one that it falls back to, or for all. Where several types exist, the
    // last one is taken. Empty if there is none.
    static std::string GetLocalizedFilePath(std::string_view rootPath, std::string_view fileName,
                                            const std::vector<std::string>& supportedFileTypes);
};
