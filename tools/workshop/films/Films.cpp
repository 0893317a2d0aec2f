/*
 * Turns film sources into products whose making draws all frames, renders the music and joins both
 * with ffmpeg. ListFilms parses each film at once, since the key needs its sprites, and leaves the
 * costly work to the product's function. That function holds copies of the film and the tune but
 * only a reference to the maker. A film with a fault adds a message to errors, and the others are
 * still listed.
 */
#include "tools/workshop/films/Films.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/Workers.h"
#include "tools/workshop/films/Film.h"
#include "tools/workshop/sounds/Sounds.h"

#include <cmath>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

constexpr const char* FilmVersion = "film 3"; // raise it when the same source gives another result
constexpr const char* OutputFolder = "NativeMoviePlayer";

// Takes the film by value because LoadPictures changes it, while the product's own copy is const.
void MakeFilm(Film film, const AtlasMaker& maker, const Tune& tune, const std::string& name, const fs::path& folder) {
    const fs::path target = folder / OutputFolder, frames = folder / "frames", music = frames / "music.wav";
    fs::create_directories(target);
    fs::create_directories(frames);
    film.LoadPictures(maker);
    // At 30 frames a second, 2.5 seconds give 75 frames.
    const int count = int(std::lround(film.Length() * Film::FramesInSecond));
    // The offset gives every name six digits, frame 7 being 100007.png, to suit the pattern and
    // the start number passed to ffmpeg below.
    const auto nameOf = [](int frame) { return std::to_string(100000 + frame) + ".png"; };
    const std::vector<std::string> errors =
        ForEachParallel(size_t(count), [&](size_t i) { film.DrawFrame(int(i), frames / nameOf(int(i))); });
    if (!errors.empty()) throw SourceError(name + ": " + errors.front());

    PlayTune(tune, music);
    // The sound is padded with endless silence and cut at this length, so a short tune still fills
    // the film.
    const std::string length = std::to_string(film.Length());
    const fs::path sound = target / (name + ".mp3");
    Command("ffmpeg -v error -nostdin -y -i")
        .Value(music)
        .Words("-af apad,loudnorm=I=-20:TP=-1.5 -ar 44100 -c:a libmp3lame -q:a 3 -t " + length)
        .Value(sound)
        .Run();
    // A touch of noise keeps the sky's soft colours from falling into bands.
    Command("ffmpeg -v error -nostdin -y -start_number 100000 -framerate " + std::to_string(Film::FramesInSecond) +
            " -i")
        .Value(frames / "%06d.png")
        .Words("-i")
        .Value(sound)
        .Words("-vf noise=alls=3:allf=t -c:v libx264 -preset medium -crf 19 -pix_fmt yuv420p -c:a aac -b:a 128k")
        .Words("-movflags +faststart -t " + length)
        .Value(target / (name + ".mp4"))
        .Run();
    // The store delivers whatever file is left in the product's folder, so pictures and raw music
    // have to go.
    fs::remove_all(frames);
}

/** The silent soundtrack that films play while music is off. */
Product DescribeSilence() {
    // The hashed text stands for the command below and must change along with it, or the cached
    // file is used again.
    return {"NativeMoviePlayer/Muted", Hash("silence 1"), [](const fs::path& folder) {
                fs::create_directories(folder / OutputFolder);
                Command(
                    "ffmpeg -v error -nostdin -y -f lavfi -i anullsrc=r=44100:cl=mono -t 20 -c:a libmp3lame -b:a 32k")
                    .Value(folder / OutputFolder / "Muted.mp3")
                    .Run();
            }};
}

} // namespace

std::vector<Product> ListFilms(const fs::path& films, const std::vector<AtlasSource>& atlases, const AtlasMaker& maker,
                               std::vector<std::string>& errors) {
    // Drops the path up to its first slash: atlas "a/b" with sprite "c" is found as "b:c". A path
    // without a slash stays whole.
    std::map<std::string, const SpriteSource*> sprites;
    for (const AtlasSource& atlas : atlases)
        for (const SpriteSource& sprite : atlas.sprites)
            sprites[atlas.path.substr(atlas.path.find('/') + 1) + ":" + sprite.name] = &sprite;

    std::vector<Product> products;
    for (const fs::path& file : FindFiles(films, ".film")) {
        try {
            const std::string name = file.stem().string(), text = ReadFile(file);
            // The tune is required: when it can't be read, the film is reported and left out.
            const std::string notes = ReadFile(fs::path(file).replace_extension(".tune"));
            const Film film(file.filename().string(), text, sprites);
            const Tune tune(name + ".tune", notes);
            std::string key = FilmVersion + text + notes;
            // A changed sprite changes the film's key, so the film is made again though its own
            // text is the same.
            for (const SpriteSource* sprite : film.Sprites())
                key += maker.KeyOf(*sprite);
            products.push_back({std::string(OutputFolder) + "/" + name, Hash(key),
                                [=, &maker](const fs::path& folder) { MakeFilm(film, maker, tune, name, folder); }});
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    if (!products.empty()) products.push_back(DescribeSilence());
    return products;
}

} // namespace Workshop
