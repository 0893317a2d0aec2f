// Lists the films of content/source/films/: NAME.film with its music NAME.tune → NativeMoviePlayer/NAME.mp4 and
// NAME.mp3.
#pragma once

#include "tools/workshop/pictures/AtlasMaker.h"

namespace Workshop {

/** Atlases that only films use may be among those given. Everything given must live until the products are made. */
std::vector<Product> ListFilms(const std::filesystem::path& films, const std::vector<AtlasSource>& atlases,
                               const AtlasMaker& maker, std::vector<std::string>& errors);

} // namespace Workshop
