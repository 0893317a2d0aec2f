/*
 * Finds assets, sprites and configuration keys that nothing names. The constructor reads the
 * project once and fills two sets: m_Names with paths and their single words, m_CodeTexts with the
 * whole quoted texts of the C++ code. The checks only look things up in these sets. A name counts
 * as used wherever it turns up, so a chance match hides an unused asset.
 */
#include "tools/check_content/Unused.h"

#include "engine/base/Text.h"
#include "engine/graphics/device/AtlasFile.h"
#include "engine/platform/Files.h"
#include "orders/requests/OrderHelpers.h"
#include "recipes/ingredients/BakingEnums.h"
#include "tools/check_content/Faults.h"

#include <algorithm>

using namespace Engine;
namespace fs = std::filesystem;

Unused::Unused(const fs::path& project) {
    // All these folders must exist below the project, as the iterator throws for one that doesn't.
    for (const char* folder : {"content/resources", "content/source/films", "content/source/art/SpriteCollections",
                               "engine", "src", "tests/scripts", "tools/services"})
        for (const auto& entry : fs::recursive_directory_iterator(project / folder))
            if (entry.is_regular_file()) Read(entry.path());
}

void Unused::Read(const fs::path& file) {
    for (const char* named : {"/LocalizedStrings/", "/Audio/"}) // what is used by name, and names nothing itself
        if (file.string().find(named) != std::string::npos) return;
    const std::string text = Files::Read(file).value_or("");
    const bool isPicture = file.extension() == ".svg";
    // Other files are noted whole; in code and pictures only what stands in quotes can count.
    if (!isPicture && file.extension() != ".cpp" && file.extension() != ".h") return Note(text);
    for (std::string_view line : Text::Split(text, '\n')) {
        const auto pieces = Text::Split(line, '"');
        // Splitting at the quotes leaves the quoted parts at the odd positions: Load("A", "B")
        // gives Load(, A, a comma, B and the closing bracket.
        for (size_t quoted = 1; quoted < pieces.size(); quoted += 2) {
            const std::string_view piece = pieces[quoted];
            // A picture names another atlas's sprite as "Folder/Atlas:Name".
            if (!isPicture) m_CodeTexts.emplace(piece);
            // find gives npos, the largest value, for what it doesn't find. A piece without a
            // slash thus fails the comparison, but one with a slash and no colon would pass it,
            // hence the second test.
            if (!isPicture || (piece.find('/') < piece.find(':') && piece.find(':') != piece.npos)) Note(piece);
        }
    }
}

void Unused::Note(std::string_view text) {
    // Takes an unsigned char because isalnum isn't defined for negative values, which the bytes of
    // non-English letters may be.
    auto isOfPath = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '/'; };
    for (auto end = text.begin(); end != text.end();) {
        const auto begin = std::find_if(end, text.end(), isOfPath);
        end = std::find_if_not(begin, text.end(), isOfPath);
        const std::string path(begin, end);
        // "Clips/Fox_Run.asset" gives the paths "Clips/Fox_Run" and "asset", and the first also
        // gives the words "Clips" and "Fox_Run". A path that is known already isn't split again.
        if (!m_Names.insert(path).second) continue;
        for (std::string_view word : Text::Split(path, '/')) {
            m_Names.emplace(word);
            m_Names.insert(BakingEnums::AssetNameToEnum(word)); // as the key of its text
        }
    }
}

bool Unused::IsNamed(const std::string& name) const {
    // Code may build a name from a fixed part and a variable one. "Oven_Icon_Big" is therefore
    // named by "Oven_", "_Icon_Big", "Oven_Icon_" or "_Big", or by the whole.
    for (size_t seam = name.find('_'); seam != name.npos; seam = name.find('_', seam + 1))
        if (m_Names.contains(name.substr(0, seam + 1)) || m_Names.contains(name.substr(seam))) return true;
    return m_Names.contains(name);
}

void Unused::CheckMembers(const std::string& file, const Value& content, Faults& faults) const {
    if (const auto* list = content.Get<List>())
        for (const Value& item : *list)
            CheckMembers(file, item, faults);
    const auto* table = content.Get<Table>();
    if (!table) return;
    for (const auto& [key, value] : *table) {
        bool isKnown = m_CodeTexts.contains(key);
        // Tries each place to cut the key in two. "ManualBlenderDuration" is known from the cut at
        // 13, if both halves are quoted texts of the code.
        for (size_t seam = 1; seam < key.size() && !isKnown; ++seam) // as "ManualBlender" and "Duration"
            isKnown = m_CodeTexts.contains(key.substr(0, seam)) && m_CodeTexts.contains(key.substr(seam));
        if (!isKnown) faults.Add(file, key, "nobody reads '" + key + "'");
        CheckMembers(file, value, faults);
    }
}

void Unused::CheckFile(const fs::path& file, const std::string& path, Faults& faults) const {
    if (file.extension() == ".atlas") return CheckAtlas(file, path, faults);
    const bool isSound = path.starts_with("Audio/");
    if (!isSound && !path.starts_with("Clips/") && !path.starts_with("Textures/")) return;
    // Sounds are named by their bare file name, clips and textures by their path. Note cuts names
    // at a dot, so the path must come without its extension; one written as "../Textures/Sky" was
    // noted with a leading slash.
    const bool isUsed = isSound ? IsNamed(file.stem()) : m_Names.contains(path) || m_Names.contains("/" + path);
    if (!isUsed) faults.Add(path, "nobody uses it");
}

// "Fox_Paws" is used where "Fox" is named and "Bear_Paws" is shown: a SpriteFamily exchanges them.
void Unused::CheckAtlas(const std::string& file, const std::string& path, Faults& faults) const {
    const auto atlas = AtlasFile::Read(file);
    if (!atlas || atlas->resolutions.empty()) return;
    const bool isOfIcons = path.starts_with(OrderHelpers::SPRITE_DATA_PATH_PREFIX) && IsNamed(atlas->name);
    // The path also counts without its first folder. If it has no slash, npos + 1 is 0 and the
    // whole path is looked up again.
    if (!isOfIcons && !m_Names.contains(path) && !m_Names.contains(path.substr(path.find('/') + 1)))
        return faults.Add(path, "nobody uses this atlas");
    const auto& sprites = atlas->resolutions.front().sprites;
    for (const AtlasFile::Sprite& sprite : sprites) {
        // The cut is at the last underscore: "Fox_Left_Paw" gives "Fox_Left" and "_Paw". Without
        // an underscore the cut is at the end, and the name must be named itself.
        const size_t seam = std::min(sprite.name.rfind('_'), sprite.name.size());
        const bool isOfFamily = IsNamed(sprite.name.substr(0, seam)) && std::ranges::any_of(sprites, [&](auto& model) {
                                    return model.name.ends_with(sprite.name.substr(seam)) && IsNamed(model.name);
                                });
        if (!isOfFamily && !IsNamed(sprite.name)) faults.Add(path, "nobody uses its sprite '" + sprite.name + "'");
    }
}
