// The workshop's command line. The build calls `build`; the other commands are for whoever draws.
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/Store.h"
#include "tools/workshop/films/Films.h"
#include "tools/workshop/fonts/Fonts.h"
#include "tools/workshop/pictures/AtlasMaker.h"
#include "tools/workshop/pictures/BaseSet.h"
#include "tools/workshop/pictures/PictureSources.h"
#include "tools/workshop/pictures/Sheet.h"
#include "tools/workshop/pictures/SvgRenderer.h"
#include "tools/workshop/sounds/Sounds.h"

#include <cstdio>

using namespace Workshop;
namespace fs = std::filesystem;

namespace {

constexpr const char* Usage = "workshop build SOURCE OUTPUT NODE_MODULES             makes everything that changed\n"
                              "workshop sheet SOURCE NODE_MODULES WORD SIZE FILE     draws the atlases with that word "
                              "in their path side by side\n"
                              "workshop names NODE_MODULES WORD                      lists pictures of the base set\n";

// Prints each message on a line of its own to stderr. The answer is the exit code: 0 for an empty
// list, otherwise 1.
int Report(const std::vector<std::string>& errors) {
    for (const std::string& error : errors)
        std::fprintf(stderr, "%s\n", error.c_str());
    return errors.empty() ? 0 : 1;
}

// The pointers lead into the sprite lists of the atlases, so the atlases must be complete before
// the call and stay unchanged while the result is in use.
std::vector<const SpriteSource*> ListSprites(const std::vector<AtlasSource>& atlases) {
    std::vector<const SpriteSource*> sprites;
    for (const AtlasSource& atlas : atlases)
        for (const SpriteSource& sprite : atlas.sprites)
            sprites.push_back(&sprite);
    return sprites;
}

// Collects the errors of every step instead of stopping at the first, so that one run shows as
// many as possible. The products only describe what is to be made; Deliver gets them at the very
// end, and only if no step had an error.
int Build(const fs::path& source, const fs::path& output, const fs::path& nodeModules) {
    Store store(Store::DefaultCache(), output);
    std::vector<std::string> errors;
    std::vector<Product> products;

    AddFontsForDrawing(nodeModules / "@expo-google-fonts");
    BaseSet baseSet(nodeModules, store.Cache());
    PictureSources pictures(source / "art", baseSet);
    const AtlasMaker atlasMaker(store.Cache(), AtlasMaker::ReadSettings(source / "art/AtlasSettings.json"));
    const std::vector<AtlasSource> atlases = pictures.ReadAtlases("SpriteCollections", errors);
    const std::vector<TextureSource> textures = pictures.ReadTextures(errors);
    std::vector<AtlasSource> filmAtlases = pictures.ReadAtlases("Films", errors);
    // The films get copies of the other atlases, too. Drawing these copies is enough for the
    // originals, since a drawn picture is found by a hash of its content and not by its address.
    std::copy(atlases.begin(), atlases.end(), std::back_inserter(filmAtlases));
    std::vector<const SpriteSource*> sprites = ListSprites(filmAtlases);
    for (const TextureSource& texture : textures)
        sprites.push_back(&texture.picture);
    const std::vector<std::string> undrawn = atlasMaker.Draw(sprites);
    errors.insert(errors.end(), undrawn.begin(), undrawn.end());
    // The products refer to the elements of atlases and textures, so both lists must outlive the
    // call of Deliver.
    for (const AtlasSource& atlas : atlases)
        products.push_back(atlasMaker.Describe(atlas));
    for (const TextureSource& texture : textures)
        products.push_back(atlasMaker.Describe(texture));

    const auto add = [&](std::vector<Product> more) {
        std::move(more.begin(), more.end(), std::back_inserter(products));
    };
    add(ListFilms(source / "films", filmAtlases, atlasMaker, errors)); // first, as they take longest
    add(ListMusic(source / "audio", errors));
    add(ListEffects(source / "audio", errors));
    add(ListFonts(source.parent_path(), nodeModules, errors));

    // Deliver has messages of its own, which are reported in the same way as those of the sources.
    return Report(errors.empty() ? store.Deliver(products) : errors);
}

int WriteSheetOf(const fs::path& source, const fs::path& nodeModules, const std::string& word, int size,
                 const fs::path& file) {
    std::vector<std::string> errors;
    AddFontsForDrawing(nodeModules / "@expo-google-fonts");
    BaseSet baseSet(nodeModules, Store::DefaultCache());
    PictureSources pictures(source / "art", baseSet);
    // The default settings do here: they count for packing only and aren't part of a picture's
    // key, so the sheet shares its drawn pictures with the build.
    const AtlasMaker atlasMaker(Store::DefaultCache());
    std::vector<AtlasSource> atlases = pictures.ReadAtlases("SpriteCollections", errors);
    std::vector<AtlasSource> filmAtlases = pictures.ReadAtlases("Films", errors);
    std::move(filmAtlases.begin(), filmAtlases.end(), std::back_inserter(atlases));
    // Has to come before ListSprites, as erasing moves the atlases that are left. It also spares
    // drawing the others, though faults found while reading those still stop the sheet.
    std::erase_if(atlases, [&](const AtlasSource& atlas) { return atlas.path.find(word) == std::string::npos; });
    const std::vector<const SpriteSource*> sprites = ListSprites(atlases);
    const std::vector<std::string> undrawn = atlasMaker.Draw(sprites);
    errors.insert(errors.end(), undrawn.begin(), undrawn.end());
    if (!errors.empty()) return Report(errors);
    if (sprites.empty()) return Report({"No atlas has \"" + word + "\" in its path."});
    WriteSheet(atlasMaker, sprites, size, file);
    return 0;
}

// Reads the whole package on each call. The names come out in alphabetical order, as they are
// taken from a std::map.
int ListNames(const fs::path& nodeModules, const std::string& word) {
    for (const std::string& name : BaseSet(nodeModules, Store::DefaultCache()).FindNames(word))
        std::printf("%s\n", name.c_str());
    return 0;
}

} // namespace

// Exit codes are 0 for success, 1 for reported errors and 2 for a wrong command line. A SIZE that
// isn't a number makes std::stoi throw, which ends as a reported error, too.
int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    try {
        if (words.size() == 4 && words[0] == "build") return Build(words[1], words[2], words[3]);
        if (words.size() == 6 && words[0] == "sheet")
            return WriteSheetOf(words[1], words[2], words[3], std::stoi(words[4]), words[5]);
        if (words.size() == 3 && words[0] == "names") return ListNames(words[1], words[2]);
    } catch (const std::exception& error) {
        return Report({error.what()});
    }
    std::fputs(Usage, stderr);
    return 2;
}
