/*
 * Compares the spoken lines with the recorded clips, in both directions. CheckVoices gathers the
 * lines of the supported languages into one map from clip path to line, and on the way reports
 * English lines that another voiced language lacks. FindDamaged then walks the clips on disk and
 * reports those that are broken or that no line names; it needs the full map, so it runs after the
 * gathering. Last, each line is compared with the title of its clip.
 */
#include "tools/check_content/Voices.h"

#include "audio/sound/AudioManager.h"
#include "audio/sound/SpokenTexts.h"
#include "localization/LocalizationConfiguration.h"
#include "tools/check_content/Faults.h"

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <ogg/ogg.h>

using namespace Engine;
namespace fs = std::filesystem;

namespace {

using Lines = std::map<std::string, SpokenTexts::Line>;

// Each page of the file bears its sum, and the last one says that it is the last.
bool IsWhole(const std::string& ogg) {
    ogg_sync_state pages;
    ogg_sync_init(&pages);
    std::memcpy(ogg_sync_buffer(&pages, long(ogg.size())), ogg.data(), ogg.size());
    ogg_sync_wrote(&pages, long(ogg.size()));
    ogg_page page;
    int found = 0;
    bool isAtEnd = false;
    // ogg_sync_pageout gives 1 for a page whose checksum holds, 0 when it needs more bytes and -1
    // when it had to skip some, so the loop ends with 0 only if no gap was met. An empty file has
    // no page and counts as damaged.
    while ((found = ogg_sync_pageout(&pages, &page)) > 0)
        isAtEnd = ogg_page_eos(&page);
    ogg_sync_clear(&pages);
    return found == 0 && isAtEnd;
}

// False if it is damaged.
bool CheckClip(const fs::path& file, const std::string& path, const Lines& lines, Faults& faults) {
    const bool isWhole = IsWhole(Files::Read(file).value_or(""));
    if (!isWhole) faults.Add(file, "the clip is damaged; tools/record/record.sh --again says the line once more");
    if (!lines.contains(path)) faults.Add(file, "no line has this name");
    return isWhole;
}

std::set<std::string> FindDamaged(const std::vector<std::string>& folders, const Lines& lines, Faults& faults) {
    std::set<std::string> damaged;
    for (const fs::path folder : folders)
        if (fs::exists(folder / AudioManager::DEFAULT_VO_PATH))
            for (const auto& entry : fs::recursive_directory_iterator(folder / AudioManager::DEFAULT_VO_PATH))
                if (const fs::path& file = entry.path(); file.extension() == ".ogg") {
                    // The same form as the keys of the lines: relative to the folder and without
                    // the extension.
                    const std::string path = fs::path(file).replace_extension().lexically_relative(folder);
                    if (!CheckClip(file, path, lines, faults)) damaged.insert(path);
                }
    return damaged;
}

bool LiesIn(const std::vector<std::string>& folders, const SpokenTexts::Line& line) {
    // A place such as "a.xml:12" gives the table "a.xml".
    const std::string table = line.place.substr(0, line.place.rfind(':'));
    return std::ranges::any_of(folders, [&](const fs::path folder) { return fs::exists(folder / table); });
}

} // namespace

void CheckVoices(const std::vector<std::string>& folders, const LocalizationConfiguration& languages, Faults& faults) {
    Lines all;
    const Lines english = SpokenTexts::Load("en");
    const size_t start = std::strlen(AudioManager::DEFAULT_VO_PATH);
    for (const Locale& locale : languages.SupportedLocales()) {
        const Lines lines = SpokenTexts::Load(locale.ID());
        all.insert(lines.begin(), lines.end());
        // One like fr-CA has only what differs; one without any line hears English.
        if (lines.empty() || locale.ID().find('-') != std::string::npos) continue;
        // The two characters after the voice prefix name English; putting the language's ID there
        // gives the path that its own line must have.
        for (const auto& [path, line] : english)
            if (LiesIn(folders, line) && !lines.contains(std::string(path).replace(start, 2, locale.ID())))
                faults.Add(line.place, "the language '" + locale.ID() + "' lacks this line");
    }
    const std::set<std::string> damaged = FindDamaged(folders, all, faults);
    for (const auto& [path, line] : all) {
        // A damaged clip has been reported already, so it isn't called unrecorded as well.
        if (damaged.contains(path) || !LiesIn(folders, line)) continue;
        const auto clip = Resources::Load<AudioClip>(path);
        // The title is compared with the text as it stands now, so an edited line no longer
        // matches its old clip.
        if (!clip || clip->GetTitle() != line.text)
            faults.Add(line.place, "this isn't recorded yet; tools/record/record.sh does it");
    }
}
