// The spoken lines of content/source/audio/Voices/, one folder of tables for each locale.
#pragma once

#include "tools/workshop/base/Store.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

/** Voices/LOCALE/FAMILY.txt → Audio/VO/LOCALE/KEY.ogg, and the sentences themselves beside them. English clips also
 * stand at their bare key: that is where a language without voices finds the lines that someone waits for. What the
 * store lacks is spoken here, many lines at a time, because the speaker needs longer to wake up than to talk. */
std::vector<Product> ListVoices(const std::filesystem::path& audio, const Store& store,
                                std::vector<std::string>& errors);

/** Where a line is cut into what is said in one breath. */
std::vector<std::string> SplitSentences(const std::string& text);

} // namespace Workshop
