// Lists the music and the effects of content/source/audio/: the one from tunes, the other from recipes.
#pragma once

#include "tools/workshop/base/Store.h"
#include "tools/workshop/sounds/Tune.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

/** Music/NAME.tune → Audio/Music/NAME.ogg; a loop goes on into its own beginning without a seam. */
std::vector<Product> ListMusic(const std::filesystem::path& audio, std::vector<std::string>& errors);

/** Records a tune as it is: a loop without its seam, anything else with the echo of its end. */
void PlayTune(const Tune& tune, const std::filesystem::path& wav);

/** Effects/TABLE.txt → Audio/SFX/NAME.ogg */
std::vector<Product> ListEffects(const std::filesystem::path& audio, std::vector<std::string>& errors);

} // namespace Workshop
