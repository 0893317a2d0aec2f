/*
 * Reads the text tables of one language into a map from clip path to line, and compares a clip's
 * title with the line found there. Load reports faulty and doubled lines and goes on with the
 * next. IsOutdated loads a language when it first meets one of its clips and keeps the result.
 */
#include "audio/sound/SpokenTexts.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"

using namespace Engine;

std::map<std::string, SpokenTexts::Line> SpokenTexts::Load(const std::string& locale) {
    std::map<std::string, Line> lines;
    const std::string folder = AudioManager::DEFAULT_VO_PATH + locale;
    for (const auto& table : Resources::LoadAll<TextResource>(folder + "/")) {
        int number = 0;
        for (std::string_view line : Text::Split(table->GetText(), '\n')) {
            // Counted before blank lines and # lines are skipped, so the place matches the line in
            // the file.
            const std::string place = Text::Format("{0}.txt:{1}", table->GetPath(), ++number);
            line = Text::Trimmed(line);
            if (line.empty() || line.starts_with('#')) continue;
            // Without a colon the last character takes its part: "Hello" gives 4, so the name is
            // "Hell" and the text is empty, which is then reported.
            const size_t colon = std::min(line.find(':'), line.size() - 1);
            const std::string name(Text::Trimmed(line.substr(0, colon))), text(Text::Trimmed(line.substr(colon + 1)));
            // Of two lines with one name the first stays, as try_emplace leaves it alone and hands
            // it back for the message.
            if (name.empty() || text.empty())
                Log::Error("{0}: expected \"NAME: text\".", place);
            else if (const auto [first, isNew] = lines.try_emplace(folder + "/" + name, text, place); !isNew)
                Log::Error("{0}: '{1}' also stands in {2}.", place, name, first->second.place);
        }
    }
    return lines;
}

bool SpokenTexts::IsOutdated(const AudioClip& clip) {
    static Static<std::map<std::string, std::map<std::string, Line>>> languages;
    const std::string_view folder = AudioManager::DEFAULT_VO_PATH, path = clip.GetPath();
    if (!path.starts_with(folder)) return false;
    const std::string locale(Text::Split(path.substr(folder.size()), '/').front());
    const auto [language, isNew] = languages->try_emplace(locale);
    // An empty result is remembered too, so a language is read only once, and later changes to its
    // tables go unnoticed.
    if (isNew) language->second = Load(locale);
    const auto line = language->second.find(clip.GetPath());
    // A clip without a line doesn't count as outdated.
    return line != language->second.end() && line->second.text != clip.GetTitle();
}
