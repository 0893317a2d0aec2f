/*
 * Lists the fonts named in a table as products, either copied whole or cut down with hb-subset to
 * the Chinese characters that the content uses. The characters are gathered while listing, because
 * they are part of a cut font's key. The first fault ends the list with one message; products
 * found before it are kept.
 */
#include "tools/workshop/fonts/Fonts.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/TextTable.h"

#include <glib.h>
#include <set>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

/** Chinese characters of all texts, each once; other scripts have fonts that are small enough. */
std::string FindChineseCharacters(const fs::path& content) {
    // Sorted by code point, so the result, and the key made from it, doesn't depend on which file
    // a character was found in.
    std::set<gunichar> characters;
    // Characters in files of other kinds don't reach the cut font, so a new kind of text file
    // needs its extension here.
    for (const char* extension : {".txt", ".xml", ".json", ".scene", ".template", ".asset"})
        for (const fs::path& file : FindFiles(content, extension)) {
            const std::string text = ReadFile(file);
            // The functions below need valid UTF-8, so a file that isn't is passed over.
            if (!g_utf8_validate(text.data(), gssize(text.size()), nullptr)) continue;
            for (const char* at = text.data(); at < text.data() + text.size(); at = g_utf8_next_char(at))
                if (const gunichar character = g_utf8_get_char(at);
                    g_unichar_get_script(character) == G_UNICODE_SCRIPT_HAN)
                    characters.insert(character);
        }
    std::string result;
    for (const gunichar character : characters) {
        // Six bytes are the most that g_unichar_to_utf8 writes, and it adds no closing null.
        char bytes[6];
        result.append(bytes, size_t(g_unichar_to_utf8(character, bytes)));
    }
    return result;
}

Product DescribeCutFont(const std::string& path, const fs::path& file, const std::string& face,
                        const std::string& characters) {
    // Characters are part of the key, so a text that brings a new one has the font cut again. The
    // number in the text must change when the command does.
    return {path, Hash("cut font 1" + path + file.string() + face + characters), [=](const fs::path& folder) {
                const fs::path list = folder / "characters.txt", font = folder / path;
                WriteFile(list, characters);
                fs::create_directories(font.parent_path());
                Command("hb-subset --face-index=" + face)
                    .Value("--text-file=" + list.string())
                    .Value("--output-file=" + font.string())
                    .Value(file)
                    .Run();
                // Otherwise the list would be delivered along with the font.
                fs::remove(list);
            }};
}

} // namespace

std::vector<Product> ListFonts(const fs::path& content, const fs::path& nodeModules, std::vector<std::string>& errors) {
    std::vector<Product> products;
    try {
        for (const TextEntry& font : ReadTextTable(content / "source" / "fonts" / "fonts.txt")) {
            // lines[0] exists, as ReadTextTable turns down a name without text.
            const fs::path file = nodeModules / font.lines[0]; // an absolute path stays as it is
            if (!fs::exists(file))
                throw SourceError(font.place + ": " + file.string() +
                                  " is missing. Run `npm ci` in tools/workshop, or ./play.");
            // A second line asks for cutting: "cut 2" passes "2" on as the face index.
            if (font.lines.size() > 1) {
                if (!font.lines[1].starts_with("cut "))
                    throw SourceError(font.place + ": expected \"cut FACE\" in the second line.");
                const std::string characters = FindChineseCharacters(content);
                // Without Chinese characters in the content there is nothing to cut, and the font
                // is left out.
                if (!characters.empty())
                    products.push_back(
                        DescribeCutFont("Fonts/" + font.name + ".otf", file, font.lines[1].substr(4), characters));
                continue;
            }
            // A whole font keeps its extension: the name "Sans" with "x/y.ttf" becomes
            // Fonts/Sans.ttf.
            const std::string path = "Fonts/" + font.name + file.extension().string();
            products.push_back({path, Hash(path + font.lines[0] + std::to_string(fs::file_size(file))),
                                [=](const fs::path& folder) { WriteFile(folder / path, ReadFile(file)); }});
        }
    } catch (const SourceError& error) {
        errors.emplace_back(error.what());
    }
    return products;
}

} // namespace Workshop
