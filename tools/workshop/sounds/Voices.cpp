#include "tools/workshop/sounds/Voices.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/TextTable.h"
#include "tools/workshop/base/Workers.h"
#include "tools/workshop/sounds/SoundTools.h"

#include <algorithm>
#include <map>
#include <unistd.h>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

constexpr const char* SpeechVersion = "voice 6"; // raise it when the same sentence is spoken in another way,
constexpr const char* ClipVersion = "clip 1";    // and this one when the same speech gives another clip
constexpr double VoiceLoudness = -16;            // LUFS; voices stand out over music and effects

/** Leaves a breath before and after the words: soft first sounds are hardly louder than silence. */
constexpr const char* WithoutSilence =
    "silenceremove=start_periods=1:start_threshold=-50dB:start_silence=0.08,areverse,"
    "silenceremove=start_periods=1:start_threshold=-50dB:start_silence=0.15,areverse,";

/** A man's clear voice. Small children follow about 150 words a minute. */
constexpr const char* Speaker = "flite -voice rms --setf duration_stretch=1.2";

constexpr const char* PauseBetweenSentences = "0.25"; // seconds, beyond the silence with which each begins and ends

/** Evens out loud and soft syllables, so that the whole can be louder without a peak being cut. */
constexpr const char* Even = "gain -n -3 compand 0.002,0.06 6:-80,-80,-45,-45,-24,-20,0,-12 0 -90 0.004 gain -n -3";

/** Speaks sentences and keeps them: many lines share some, and most stay as they are when their table changes. */
class Speech {
public:
    Speech(const fs::path& cache, fs::path manner)
        : m_Folder(cache / "spoken"), m_Manner(std::move(manner)), m_Version(SpeechVersion + ReadFile(m_Manner)) {}

    /** What a clip depends on besides its words. */
    const std::string& Version() const { return m_Version; }

    fs::path FileOf(const Sentence& sentence) const {
        return m_Folder / (Hash(m_Version + sentence.mood + ' ' + sentence.text) + ".wav");
    }

    std::vector<std::string> Speak(const std::vector<Sentence>& sentences) const {
        std::map<fs::path, Sentence> missing;
        for (const Sentence& sentence : sentences)
            if (const fs::path file = FileOf(sentence); !fs::exists(file)) missing.emplace(file, sentence);
        if (missing.empty()) return {};
        std::printf("Speaking %zu sentences\n", missing.size());
        fs::create_directories(m_Folder);
        const std::vector<std::pair<fs::path, Sentence>> list(missing.begin(), missing.end());
        return ForEachParallel(list.size(), [&](size_t i) { Speak(list[i].second, list[i].first); });
    }

private:
    void Speak(const Sentence& sentence, const fs::path& file) const {
        // Another checkout may speak the same: only a whole recording gets the name that is looked for.
        const std::string own = "." + std::to_string(getpid());
        fs::path even = file, lively = file;
        even += own + ".even.wav";
        lively += own + ".wav";
        try {
            Command(Speaker).Words("-t").Value(sentence.text).Words("-o").Value(even).Run();
            Command("praat --run")
                .Value(m_Manner)
                .Value(even)
                .Value(lively)
                .Value(sentence.mood)
                .Value(sentence.text)
                .Run();
        } catch (const SourceError& error) {
            throw SourceError("\"" + sentence.text + "\": " + error.what());
        }
        fs::remove(even);
        fs::rename(lively, file);
    }

    fs::path m_Folder;
    fs::path m_Manner; ///< praat's script
    std::string m_Version;
};

/** The synthesizer ends at 8 kHz; its sharp sounds get back the air that belongs above. */
constexpr const char* Air = "aexciter=amount=8:drive=8.5:freq=7500:ceil=15000,equalizer=f=7300:t=h:w=1600:g=-10,";
constexpr const char* Limit = "alimiter=limit=0.5:attack=3:release=40:level=0"; // leaves room to make it louder

/** Brings a recording to the loudness of all voices. The filters end with a comma. */
void WriteVoice(const fs::path& recording, const fs::path& ogg, const std::string& filters = {}) {
    fs::path evened = ogg, limited = ogg;
    evened.replace_extension(".even.wav");
    limited.replace_extension(".limited.wav");
    Command("sox").Value(recording).Words("-r 44100 -c 1").Value(evened).Words("gain -4 highpass 70").Words(Even).Run();
    Command("ffmpeg -v error -nostdin -y -i").Value(evened).Words("-af").Value(filters + Limit).Value(limited).Run();
    WriteOgg(limited, ogg, VoiceLoudness, 1, WithoutSilence);
    fs::remove(evened);
    fs::remove(limited);
}

void JoinSentences(const std::vector<fs::path>& sentences, const fs::path& ogg) {
    fs::path whole = ogg, pause = ogg;
    whole.replace_extension(".wav");
    pause.replace_extension(".pause.wav");
    Command("sox")
        .Value(sentences.front())
        .Value(pause)
        .Words("trim 0 0.001 vol 0 pad")
        .Value(PauseBetweenSentences)
        .Run();
    Command join("sox");
    for (const fs::path& sentence : sentences) {
        if (&sentence != &sentences.front()) join.Value(pause);
        join.Value(sentence);
    }
    join.Value(whole).Words("gain -3 equalizer 1500 1q 4").Run();
    WriteVoice(whole, ogg, Air);
    fs::remove(pause);
    fs::remove(whole);
}

} // namespace

std::vector<Sentence> SplitSentences(const std::string& text) {
    std::vector<Sentence> sentences;
    std::string mood;
    for (size_t start = 0; start < text.size();) {
        if (const size_t close = text.find(") ", start); text[start] == '(' && close != std::string::npos) {
            mood = text.substr(start + 1, close - start - 1);
            start = close + 2;
        }
        size_t end = start;
        do
            end = std::min(text.find(' ', end + 1), text.size());
        while (end < text.size() && std::string_view(".!?").find(text[end - 1]) == std::string_view::npos);
        const bool isExclaimed = text[end - 1] == '!';
        sentences.push_back({text.substr(start, end - start), !mood.empty() ? mood : isExclaimed ? "happy" : "calm"});
        start = end + 1;
    }
    return sentences;
}

std::vector<Product> ListVoices(const fs::path& audio, const Store& store, std::vector<std::string>& errors) {
    const Speech speech(store.Cache(), audio / "Voices/Bear.praat");
    std::vector<Sentence> missing;
    std::vector<Product> products;
    std::map<std::string, std::string> subtitles; // by the folder of the locale
    std::map<std::string, fs::path> sources;      // by the path of the clip
    std::map<std::string, fs::path> recordings;   // the same, of those that no line has asked for yet
    for (const fs::path& file : FindFiles(audio / "Recordings", ".wav"))
        recordings["Audio/VO/" + fs::path(file).replace_extension().lexically_relative(audio / "Recordings").string()] =
            file;
    for (const fs::path& file : FindFiles(audio / "Voices", ".txt")) {
        const std::string locale = file.parent_path().filename().string(), voices = "Audio/VO/" + locale;
        try {
            for (const TextEntry& line : ReadTextTable(file)) {
                const std::string path = voices + "/" + line.name;
                if (const auto [first, isNew] = sources.emplace(path, file); !isNew) {
                    errors.push_back(file.string() + ": '" + line.name + "' also stands in " + first->second.string());
                    continue;
                }
                const std::vector<Sentence> sentences = SplitSentences(line.lines[0]);
                std::vector<fs::path> spoken;
                std::string& subtitle = subtitles[voices] += line.name + ':';
                for (const Sentence& sentence : sentences) {
                    subtitle += ' ' + sentence.text;
                    spoken.push_back(speech.FileOf(sentence));
                }
                subtitle += '\n';
                const auto recorded = recordings.extract(path);
                const fs::path recording = recorded ? recorded.mapped() : fs::path();
                const std::string origin = recorded ? ReadFile(recording) : speech.Version() + line.lines[0];
                products.push_back(
                    {path, Hash(ClipVersion + path + origin),
                     [path, recording, spoken, line, isEnglish = locale == "en"](const fs::path& folder) {
                         const fs::path ogg = folder / (path + ".ogg");
                         fs::create_directories(ogg.parent_path());
                         if (recording.empty())
                             JoinSentences(spoken, ogg);
                         else
                             WriteVoice(recording, ogg);
                         if (!isEnglish) return;
                         const fs::path unlocalized = folder / (line.name + ".ogg");
                         fs::create_directories(unlocalized.parent_path());
                         fs::copy_file(ogg, unlocalized);
                     }});
                if (!recorded && !store.IsKept(products.back()))
                    missing.insert(missing.end(), sentences.begin(), sentences.end());
            }
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    for (const auto& entry : recordings)
        errors.push_back(entry.second.string() + ": no line in Voices/ has this name.");
    for (const auto& entry : subtitles) {
        const std::string path = entry.first + "/Subtitles", text = entry.second;
        products.push_back({path, Hash(text + path),
                            [path, text](const fs::path& folder) { WriteFile(folder / (path + ".txt"), text); }});
    }
    const std::vector<std::string> unspoken = speech.Speak(missing);
    errors.insert(errors.end(), unspoken.begin(), unspoken.end());
    return products;
}

} // namespace Workshop
