// Reads the SVG files below content/source/art/ and turns each sprite into one SVG document that needs nothing else.
// parts/NAME.svg holds what is placed with <use href="NAME:ID"/>, SpriteCollections/… the atlases,
// Films/ what only films show, Textures/ what needs a file of its own.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <pugixml.hpp>
#include <string>
#include <vector>

namespace Workshop {

class BaseSet;
class SvgFile;

struct SpriteSource {
    std::string name;
    std::string place;    ///< file and line, for messages
    std::string svg;      ///< the children of the document's root element
    double box[4] = {};   ///< x y width height in design pixels
    double pivot[2] = {}; ///< the sprite's origin, in the coordinates of the box
    double detail = 1;    ///< below 1 for soft pictures that need fewer pixels
    bool cut = false;     ///< ends sharply at its box, as backgrounds do
    struct Piece;
    std::vector<Piece>
        pieces; ///< other sprites that make up this one, back to front; it has no drawing of its own then
};

struct SpriteSource::Piece {
    SpriteSource sprite;
    double x = 0, y = 0; ///< where its box begins, in the coordinates of the whole
};

struct AtlasSource {
    std::string path; ///< SpriteCollections/…, without extension
    std::vector<SpriteSource> sprites;
};

/** Pictures that need a file of their own, such as brushes and masks; their boxes count pixels. */
struct TextureSource {
    std::string path; ///< Textures/NAME, without extension
    SpriteSource picture;
};

class PictureSources {
public:
    PictureSources(std::filesystem::path artFolder, BaseSet& baseSet);
    ~PictureSources();

    /** The atlases below that folder. One with a fault is left out; what is wrong with it is added to the errors. */
    std::vector<AtlasSource> ReadAtlases(const std::string& folder, std::vector<std::string>& errors);
    std::vector<TextureSource> ReadTextures(std::vector<std::string>& errors);

private:
    friend class SpriteWriter;

    std::vector<SpriteSource> ReadSprites(const std::filesystem::path& file);
    SpriteSource ReadSprite(const SvgFile& file, pugi::xml_node symbol);
    SpriteSource::Piece ReadPiece(const SvgFile& file, pugi::xml_node use);
    /** A file of parts by its name, an atlas by its path, or a picture of the base set as "emoji:NAME". Null if there
     * is none. */
    const SvgFile* FindParts(const std::string& name);

    std::filesystem::path m_Folder;
    BaseSet& m_BaseSet;
    std::map<std::string, std::unique_ptr<SvgFile>> m_Parts;
};

} // namespace Workshop
