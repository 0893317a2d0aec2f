/*
 * Turns the symbols of SVG files into sprites, each with a name, a box, a pivot and either markup
 * of its own or a list of placed pieces. ReadAtlases and ReadTextures both go through ReadSprites
 * and turn a SourceError into one message per file, so the other files are still read. ReadSprite
 * and ReadPiece call each other, as a piece may be composed too. Files that are referred to are
 * parsed once and kept in m_Parts, which SpriteWriter also reads and fills.
 */
#include "tools/workshop/pictures/PictureSources.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/pictures/BaseSet.h"
#include "tools/workshop/pictures/SpriteWriter.h"
#include "tools/workshop/pictures/SvgFile.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilderTextureInfo.h"

#include <algorithm>
#include <sstream>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

/** Reads as many numbers as asked for; false when the text has another count of them. */
bool ReadNumbers(const char* text, double* numbers, int count) {
    std::istringstream stream(text);
    for (int i = 0; i < count; ++i)
        if (!(stream >> numbers[i])) return false;
    // Only white space may follow the last number. Commas are not accepted between numbers either,
    // so "0,0,32,32" fails. On failure some of the numbers may already be overwritten.
    return (stream >> std::ws).eof();
}

} // namespace

PictureSources::PictureSources(fs::path artFolder, BaseSet& baseSet)
    : m_Folder(std::move(artFolder)), m_BaseSet(baseSet) {}

// Defined here because the header only declares SvgFile, and the unique_ptrs in m_Parts need the
// whole type to delete it.
PictureSources::~PictureSources() = default;

std::vector<AtlasSource> PictureSources::ReadAtlases(const std::string& folder, std::vector<std::string>& errors) {
    std::vector<AtlasSource> atlases;
    for (const fs::path& file : FindFiles(m_Folder / folder, ".svg")) {
        try {
            atlases.push_back({file.lexically_relative(m_Folder).replace_extension().string(), ReadSprites(file)});
        } catch (const SourceError& error) {
            errors.emplace_back(error.what());
        }
    }
    return atlases;
}

std::vector<TextureSource> PictureSources::ReadTextures(std::vector<std::string>& errors) {
    std::vector<TextureSource> textures;
    for (const std::string folder : {"Sprites", "Textures"})
        for (const fs::path& file : FindFiles(m_Folder / folder, ".svg")) {
            try {
                for (SpriteSource& picture : ReadSprites(file)) {
                    picture.cut = true;
                    // The path comes from the id of the symbol, not from the name of the file.
                    // Braces evaluate from left to right, so the name is read before the picture
                    // is moved away.
                    textures.push_back({folder + "/" + picture.name, std::move(picture)});
                }
            } catch (const SourceError& error) {
                errors.emplace_back(error.what());
            }
        }
    return textures;
}

std::vector<SpriteSource> PictureSources::ReadSprites(const fs::path& path) {
    const SvgFile file(path.lexically_relative(m_Folder).string(), path.stem().string(), ReadFile(path));
    std::vector<SpriteSource> sprites;
    for (const pugi::xml_node symbol : file.Root().children("symbol")) {
        // The mere presence of the attribute counts, whatever its value. A file with nothing but
        // such symbols ends in the error below.
        if (symbol.attribute("part")) continue; // drawn only as a part of others in this file
        sprites.push_back(ReadSprite(file, symbol));
    }
    if (sprites.empty())
        throw SourceError(file.File() + ": at least one <symbol id=\"NAME\" viewBox=\"0 0 width height\"> is needed.");
    std::sort(sprites.begin(), sprites.end(), [](const SpriteSource& a, const SpriteSource& b) {
        return ZuvekSpriteAtlasBuilderTextureListContainer::NaturalSort(a.name, b.name) < 0;
    });
    return sprites;
}

SpriteSource PictureSources::ReadSprite(const SvgFile& file, pugi::xml_node symbol) {
    SpriteSource sprite;
    sprite.name = symbol.attribute("id").value();
    sprite.place = file.File() + ":" + std::to_string(file.LineOf(symbol));
    if (sprite.name.empty() || !ReadNumbers(symbol.attribute("viewBox").value(), sprite.box, 4))
        throw SourceError(sprite.place + ": a sprite needs an id and a viewBox=\"x y width height\".");
    // Without a pivot attribute the origin is the middle of the box, which need not begin at 0:
    // "10 20 40 60" gives 30, 50. The box must have been read by now.
    sprite.pivot[0] = sprite.box[0] + sprite.box[2] / 2;
    sprite.pivot[1] = sprite.box[1] + sprite.box[3] / 2;
    const pugi::xml_attribute pivot = symbol.attribute("pivot");
    if (pivot && !ReadNumbers(pivot.value(), sprite.pivot, 2))
        throw SourceError(sprite.place + ": pivot must be two numbers in the coordinates of the viewBox.");
    sprite.detail = symbol.attribute("detail").as_double(1);
    sprite.cut = symbol.attribute("cut").as_bool();
    // A composed sprite takes only its direct <use> children; other shapes in it are not drawn.
    // Any other sprite gets a fresh SpriteWriter, because a writer keeps what it has written.
    if (symbol.attribute("compose").as_bool())
        for (const pugi::xml_node use : symbol.children("use"))
            sprite.pieces.push_back(ReadPiece(file, use));
    else
        sprite.svg = SpriteWriter(*this).Write(file, symbol);
    return sprite;
}

SpriteSource::Piece PictureSources::ReadPiece(const SvgFile& file, pugi::xml_node use) {
    const std::string href = use.attribute("href").value();
    const size_t colon = href.find(':');
    // The first colon ends the name of the file. Without a colon, file or symbol, the node stays
    // empty and all three cases share one error.
    const SvgFile* owner = colon == std::string::npos ? nullptr : FindParts(href.substr(0, colon));
    const pugi::xml_node symbol = owner ? owner->Find(href.substr(colon + 1)) : pugi::xml_node();
    if (!symbol)
        throw SourceError(file.File(), file.LineOf(use),
                          "there is no sprite \"" + href + "\". Write it as FOLDER/ATLAS:NAME.");
    SpriteSource::Piece piece{ReadSprite(*owner, symbol), 0, 0};
    // Without x and y the piece stays where its own viewBox puts it: one with "8 4 16 16" begins
    // at 8, 4.
    piece.x = use.attribute("x").as_double(piece.sprite.box[0]);
    piece.y = use.attribute("y").as_double(piece.sprite.box[1]);
    return piece;
}

const SvgFile* PictureSources::FindParts(const std::string& name) {
    // The unique_ptr keeps each SvgFile at its address while the map grows, so pointers and nodes
    // handed out stay usable as long as this object lives. Names that were not found are not
    // remembered.
    if (const auto entry = m_Parts.find(name); entry != m_Parts.end()) return entry->second.get();
    if (name.starts_with("emoji:")) {
        const std::string picture = name.substr(6);
        const std::string* body = m_BaseSet.Find(picture);
        if (!body) return nullptr;
        // The body is wrapped in a symbol called "picture", the id by which SpriteWriter asks for
        // it.
        m_Parts[name] = std::make_unique<SvgFile>(
            name, "emoji-" + picture, "<symbol id=\"picture\" viewBox=\"0 0 32 32\">" + *body + "</symbol>");
    } else {
        // A slash decides the folder: "palette" is parts/palette.svg, while "Units/Bears" is
        // SpriteCollections/Units/Bears.svg, whose ids get the prefix "Bears".
        const std::string file =
            (name.find('/') == std::string::npos ? "parts/" : "SpriteCollections/") + name + ".svg";
        if (!fs::exists(m_Folder / file)) return nullptr;
        m_Parts[name] = std::make_unique<SvgFile>(file, fs::path(name).filename().string(), ReadFile(m_Folder / file));
    }
    return m_Parts[name].get();
}

} // namespace Workshop
