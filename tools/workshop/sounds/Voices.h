// The spoken lines of content/source/audio/: words in Voices/, one folder of tables for each locale, and Recordings/.
#pragma once

#include "tools/workshop/base/Store.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

/** Voices/LOCALE/FAMILY.txt → Audio/VO/LOCALE/KEY.ogg, and the sentences themselves beside them. English clips also
 * stand at their bare key: that is where a language without voices finds the lines that someone waits for. A line that
 * a person has recorded, Recordings/LOCALE/KEY.wav, is taken as it is; what else the store lacks is spoken here. */
std::vector<Product> ListVoices(const std::filesystem::path& audio, const Store& store,
                                std::vector<std::string>& errors);

struct Sentence {
    std::string text;
    std::string mood; ///< one that Bear.praat knows
    bool operator==(const Sentence&) const = default;
};

/** What is said in one breath each. A mood in brackets holds for all that follows; without one, exclamations are happy
 * and all else is calm. */
std::vector<Sentence> SplitSentences(const std::string& text);

} // namespace Workshop
