#include "tools/workshop/sounds/Sounds.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/TextTable.h"
#include "tools/workshop/sounds/SoundTools.h"

namespace Workshop {

namespace fs = std::filesystem;

namespace {

// Raise one of these when the same source gives another result.
constexpr const char* MusicVersion = "music 5";
constexpr const char* EffectVersion = "effect 5";

constexpr const char* SoundFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
constexpr const char* Room = "-o synth.reverb.room-size=0.7 -o synth.reverb.damp=0.3 -o synth.reverb.width=1 "
                             "-o synth.reverb.level=0.7";
// LUFS. What goes on while the friend speaks stays 10 below him; a sound of one channel gains 3 on two speakers.
constexpr double MusicLoudness = -24;
constexpr double JingleLoudness = -26; // the kitchen's tune still fades out below it, and the friend speaks above both
constexpr double LoopLoudness = -27;
constexpr double EffectLoudness = -20;
// Of strokes, which come three times a second, and of machines that run as long as a finger holds them.
constexpr double WorkingLoudness = -25;
/** No phone plays what lies below, but it would take the room of what is heard. */
constexpr const char* WithoutRumble = "highpass 80 highpass 80";
constexpr const char* WithoutClick = "areverse,afade=d=0.005,areverse,";

std::string Seconds(double value) {
    char text[32];
    std::snprintf(text, sizeof text, "%.6f", value);
    return text;
}

/** Each line of the recipe is one layer that sox makes from nothing; they sound together. */
void MakeEffect(const TextEntry& recipe, const fs::path& ogg) {
    const fs::path folder = ogg.parent_path();
    fs::create_directories(folder);
    Command mix(recipe.lines.size() > 1 ? "sox -m" : "sox");
    std::vector<fs::path> layers;
    for (const std::string& line : recipe.lines) {
        layers.push_back(folder / ("layer" + std::to_string(layers.size()) + ".wav"));
        try {
            Command("sox -R -n -r 44100 -c 1 -b 24").Value(layers.back()).Words(line).Run();
        } catch (const SourceError& error) {
            throw SourceError(recipe.place + ": \"" + recipe.name + "\": " + error.what());
        }
        mix.Value(layers.back());
    }
    const fs::path whole = folder / "whole.wav";
    mix.Value(whole).Words(WithoutRumble).Run();
    if (recipe.name.ends_with("Loop")) {
        // The last quarter of a second goes over into the first one, which is left out at the beginning. It is done
        // backwards, where the fades begin at 0; FFmpeg 7's own filter for it gives silence for so short an end.
        const fs::path loop = folder / "loop.wav";
        Command("ffmpeg -v error -nostdin -y -i")
            .Value(whole)
            .Words("-filter_complex [0]atrim=0.25,asetpts=PTS-STARTPTS,areverse,afade=d=0.25:curve=qsin[rest];"
                   "[0]atrim=0:0.25,areverse,afade=t=out:d=0.25:curve=qsin[start];"
                   "[rest][start]amix=normalize=0,areverse")
            .Value(loop)
            .Run();
        fs::rename(loop, whole);
        WriteOgg(whole, ogg, LoopLoudness, 1);
    } else {
        const bool isWorking = recipe.name.ends_with("Stroke") || recipe.name.ends_with("Runs");
        WriteOgg(whole, ogg, isWorking ? WorkingLoudness : EffectLoudness, 1, WithoutClick);
    }
    layers.push_back(whole);
    for (const fs::path& file : layers)
        fs::remove(file);
}

} // namespace

void PlayTune(const Tune& tune, const fs::path& wav) {
    fs::path midi = wav, all = wav;
    midi.replace_extension(".mid");
    all.replace_extension(".all.wav");
    // A loop is played twice and its second round kept: it begins with the echo of its own end.
    WriteFile(midi, tune.MakeMidi(tune.IsLoop() ? 2 : 1));
    Command("fluidsynth -ni -q -g 0.5 -r 44100").Words(Room).Words("-F").Value(all).Value(SoundFont).Value(midi).Run();
    const std::string length = Seconds(tune.IsLoop() ? tune.Length() : tune.Length() + 1.5);
    Command cut("sox");
    cut.Value(all).Value(wav).Words("trim " + (tune.IsLoop() ? length : "0") + ' ' + length);
    if (!tune.IsLoop()) cut.Words("fade t 0 " + length + " 1");
    cut.Run();
    fs::remove(midi);
    fs::remove(all);
}

std::vector<Product> ListMusic(const fs::path& audio, std::vector<std::string>& errors) {
    std::vector<Product> products;
    for (const fs::path& file : FindFiles(audio / "Music", ".tune")) {
        try {
            const std::string text = ReadFile(file);
            const Tune tune(file.filename().string(), text);
            const std::string path = "Audio/Music/" + file.stem().string();
            products.push_back({path, Hash(MusicVersion + text), [tune, path](const fs::path& folder) {
                                    const fs::path wav = folder / "music.wav";
                                    PlayTune(tune, wav);
                                    WriteOgg(wav, folder / (path + ".ogg"),
                                             tune.IsLoop() ? MusicLoudness : JingleLoudness, 2);
                                    fs::remove(wav);
                                }});
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    return products;
}

std::vector<Product> ListEffects(const fs::path& audio, std::vector<std::string>& errors) {
    std::vector<Product> products;
    for (const fs::path& file : FindFiles(audio / "Effects", ".txt")) {
        try {
            for (const TextEntry& recipe : ReadTextTable(file)) {
                std::string key = EffectVersion;
                for (const std::string& line : recipe.lines)
                    key += '\n' + line;
                const std::string path = "Audio/SFX/" + recipe.name;
                products.push_back({path, Hash(key + path), [recipe, path](const fs::path& folder) {
                                        MakeEffect(recipe, folder / (path + ".ogg"));
                                    }});
            }
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    return products;
}

} // namespace Workshop
