#include "tools/workshop/sounds/Voices.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/TextTable.h"
#include "tools/workshop/base/Workers.h"
#include "tools/workshop/sounds/SoundTools.h"

#include <algorithm>
#include <map>
#include <thread>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

constexpr const char* VoiceVersion = "voice 5"; // raise it when the same sentence gives another clip
constexpr double VoiceLoudness = -16;           // LUFS; voices stand out over music and effects

/** Leaves a breath before and after the words: soft first sounds are hardly louder than silence. */
constexpr const char* WithoutSilence =
    "silenceremove=start_periods=1:start_threshold=-50dB:start_silence=0.08,areverse,"
    "silenceremove=start_periods=1:start_threshold=-50dB:start_silence=0.15,areverse,";

/** Small children follow about 150 words a minute. Played a little faster later, the voice is higher, and as clear. */
constexpr const char* Speaker = "(voice_cmu_us_slt_arctic_hts)\n"
                                "(set! hts_engine_params (append hts_engine_params '((\"-r\" 0.72))))\n"
                                "(define (say text file)\n"
                                "  (utt.save.wave (utt.synth (eval (list 'Utterance 'Text text))) file 'riff))\n";

constexpr const char* PauseBetweenSentences = "0.25"; // seconds, beyond the silence with which each begins and ends

/** Evens out loud and soft syllables, so that the whole can be louder without a peak being cut. */
constexpr const char* Even = "gain -n -3 compand 0.002,0.06 6:-80,-80,-45,-45,-24,-20,0,-12 0 -90 0.004 gain -n -3";

std::string Quote(const std::string& text) {
    std::string quoted = "\"";
    for (const char letter : text) {
        if (letter == '"' || letter == '\\') quoted += '\\';
        quoted += letter;
    }
    return quoted + '"';
}

class Recordings {
public:
    explicit Recordings(const fs::path& cache) : m_Folder(cache / "spoken") {}

    fs::path FileOf(const std::string& sentence) const { return m_Folder / (Hash(VoiceVersion + sentence) + ".wav"); }

    std::vector<std::string> Speak(std::vector<std::string> sentences) const {
        std::erase_if(sentences, [&](const std::string& sentence) { return fs::exists(FileOf(sentence)); });
        if (sentences.empty()) return {};
        std::printf("Speaking %zu sentences\n", sentences.size());
        fs::create_directories(m_Folder);
        const size_t speakers = std::min<size_t>(sentences.size(), std::max(1u, std::thread::hardware_concurrency()));
        return ForEachParallel(speakers, [&](size_t speaker) {
            std::string script = Speaker;
            for (size_t i = speaker; i < sentences.size(); i += speakers)
                script += "(say " + Quote(sentences[i]) + " " + Quote(FileOf(sentences[i]).string()) + ")\n";
            const fs::path file = m_Folder / (Hash(script) + ".scm");
            WriteFile(file, script);
            Command("festival --batch").Value(file).Run();
            fs::remove(file);
        });
    }

private:
    fs::path m_Folder;
};

void MakeClip(const std::vector<fs::path>& sentences, const fs::path& ogg) {
    fs::create_directories(ogg.parent_path());
    fs::path lively = ogg;
    lively.replace_extension(".wav");
    fs::path pause = ogg;
    pause.replace_extension(".pause.wav");
    Command("sox")
        .Value(sentences.front())
        .Value(pause)
        .Words("trim 0 0.001 vol 0 pad")
        .Value(PauseBetweenSentences)
        .Run();
    Command record("sox");
    for (const fs::path& sentence : sentences) {
        if (&sentence != &sentences.front()) record.Value(pause);
        record.Value(sentence);
    }
    record.Words("-r 44100").Value(lively).Words("gain -4 speed 1.035 treble +3 4000").Words(Even).Run();
    fs::remove(pause);
    WriteOgg(lively, ogg, VoiceLoudness, 1, WithoutSilence);
    fs::remove(lively);
}

} // namespace

std::vector<std::string> SplitSentences(const std::string& text) {
    std::vector<std::string> sentences(1);
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isEnd =
            text[i] == ' ' && i > 0 && std::string_view(".!?").find(text[i - 1]) != std::string_view::npos;
        if (isEnd)
            sentences.emplace_back();
        else
            sentences.back() += text[i];
    }
    return sentences;
}

std::vector<Product> ListVoices(const fs::path& audio, const Store& store, std::vector<std::string>& errors) {
    const Recordings recordings(store.Cache());
    std::vector<std::string> missing;
    std::vector<Product> products;
    std::map<std::string, std::string> subtitles; // by the folder of the locale
    std::map<std::string, fs::path> sources;      // by the path of the clip
    for (const fs::path& file : FindFiles(audio / "Voices", ".txt")) {
        const std::string locale = file.parent_path().filename().string(), voices = "Audio/VO/" + locale;
        try {
            for (const TextEntry& line : ReadTextTable(file)) {
                subtitles[voices] += line.name + ": " + line.lines[0] + '\n';
                const std::string path = voices + "/" + line.name;
                if (const auto [first, isNew] = sources.emplace(path, file); !isNew) {
                    errors.push_back(file.string() + ": '" + line.name + "' also stands in " + first->second.string());
                    continue;
                }
                std::vector<fs::path> spoken;
                const std::vector<std::string> sentences = SplitSentences(line.lines[0]);
                for (const std::string& sentence : sentences)
                    spoken.push_back(recordings.FileOf(sentence));
                products.push_back({path, Hash(VoiceVersion + path + line.lines[0]),
                                    [path, spoken, line, isEnglish = locale == "en"](const fs::path& folder) {
                                        const fs::path ogg = folder / (path + ".ogg");
                                        MakeClip(spoken, ogg);
                                        if (!isEnglish) return;
                                        const fs::path unlocalized = folder / (line.name + ".ogg");
                                        fs::create_directories(unlocalized.parent_path());
                                        fs::copy_file(ogg, unlocalized);
                                    }});
                if (!store.IsKept(products.back())) missing.insert(missing.end(), sentences.begin(), sentences.end());
            }
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    for (const auto& entry : subtitles) {
        const std::string path = entry.first + "/Subtitles", text = entry.second;
        products.push_back({path, Hash(text + path),
                            [path, text](const fs::path& folder) { WriteFile(folder / (path + ".txt"), text); }});
    }
    std::sort(missing.begin(), missing.end());
    missing.erase(std::unique(missing.begin(), missing.end()), missing.end());
    const std::vector<std::string> unspoken = recordings.Speak(missing);
    errors.insert(errors.end(), unspoken.begin(), unspoken.end());
    return products;
}

} // namespace Workshop
