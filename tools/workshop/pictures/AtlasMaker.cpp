/*
 * Draws sprites into a cache, one file for each hash of what decides their pixels, and packs them
 * into pages with an XML description. Draw must come first: Describe answers just a key and a
 * function, and that function loads the drawn pictures when the product is made. Compose loads its
 * pieces from the same cache, so they are drawn before the sprites that consist of them. Pictures
 * are kept at the largest scale alone and halved for the smaller one, which is why margins, edges
 * and offsets are even.
 */
#include "tools/workshop/pictures/AtlasMaker.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/Workers.h"
#include "tools/workshop/pictures/Packer.h"
#include "tools/workshop/pictures/Surface.h"
#include "tools/workshop/pictures/SvgRenderer.h"
#include "tools/workshop/pictures/TightMesh.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilder.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <map>
#include <pugixml.hpp>
#include <sstream>

namespace Workshop {

namespace fs = std::filesystem;

namespace {

// Raise one of these when the same source gives another result; everything of that kind is then made anew.
constexpr const char* DrawingVersion = "drawing 1";
// Part of the keys of atlases and textures only, so raising it leaves the drawn pictures in the
// cache. The drawing version reaches those keys as well, through KeyOf.
constexpr const char* PackingVersion = "packing 6";

// Each must be half the one before it, as Make halves the pictures once for each further scale.
// The first is the one that everything is drawn at.
constexpr int Scales[] = {2, 1}; // pixels for one world unit, largest first
constexpr int LargestPage = 4096;
constexpr double Margin = 48; // shadows and glows may reach so far beyond the box

// Keeps six significant digits: 1234.567 becomes "1234.57". The keys are built with it, so a
// smaller change of a box or position doesn't lead to a new drawing.
std::string Number(double value) {
    char text[32];
    std::snprintf(text, sizeof text, "%.6g", value == 0 ? 0 : value); // no "-0"
    return text;
}

std::string Pair(double x, double y) {
    return Number(x) + " " + Number(y);
}

/**
 * Clear pixels around a sprite, which its mesh covers, too: so its border stays soft when it is turned.
 * One that is cut has none, since others may join it there. Half of them are left at half the scale.
 */
int ClearEdgeOf(const SpriteSource& sprite, int scale) {
    return sprite.cut ? 0 : scale;
}

// Turns mesh points, which are pixels of the trimmed picture, into world units around the pivot
// with y pointing up. With scale 2, detail 1, a box from 0 and the pivot at 16, pivotX is 32; a
// point at 0 in a picture with offset -2 gets x = (0 - 2 - 32) / 2 = -17. Texels are the same
// points, counted from the page's corner instead.
void DescribeSprite(pugi::xml_node resolution, const SpriteSource& sprite, const AtlasMaker::Drawn& drawn,
                    const PackedRect& place, int scale) {
    const double density = scale * sprite.detail;
    const Picture& picture = drawn.picture;
    const TightMesh mesh = MakeTightMesh(picture, ClearEdgeOf(sprite, scale));
    const double pivotX = (sprite.pivot[0] - sprite.box[0]) * density,
                 pivotY = (sprite.pivot[1] - sprite.box[1]) * density;

    std::string vertices, texels, triangles;
    for (const MeshPoint point : mesh.points) {
        vertices += Pair((point.x + drawn.x - pivotX) / density, (pivotY - point.y - drawn.y) / density) + "  ";
        texels += Pair(place.x + point.x, place.y + point.y) + "  ";
    }
    for (const int index : mesh.triangles)
        triangles += std::to_string(index) + ' ';

    pugi::xml_node node = resolution.append_child("sprite");
    const auto write = [&](const char* name, const std::string& value) {
        // Cuts off the spaces that the lists end with. For an empty value npos + 1 wraps round to
        // 0, so it stays empty.
        node.append_attribute(name) = value.substr(0, value.find_last_not_of(' ') + 1).c_str();
    };
    write("name", sprite.name);
    write("page", std::to_string(place.page));
    write("x", std::to_string(place.x));
    write("y", std::to_string(place.y));
    write("width", std::to_string(picture.Width()));
    write("height", std::to_string(picture.Height()));
    // The size of the whole box in pixels, not of the trimmed picture; the offset tells where the
    // latter lies in it.
    write("original", Pair(std::round(sprite.box[2] * density), std::round(sprite.box[3] * density)));
    write("offset", Pair(drawn.x, drawn.y));
    write("pivot", Pair(pivotX, pivotY));
    write("vertices", vertices);
    write("texels", texels);
    write("triangles", triangles);
}

// The resolutions go in from the largest scale down, and Make relies on meeting them in this
// order.
ZuvekSpriteAtlasBuilder MakeBuilder(const ZuvekSpriteAtlasBuildSettings& settings) {
    ZuvekSpriteAtlasBuilder builder;
    builder.Settings() = settings;
    for (const int scale : Scales) {
        AtlasBuilderResolution& resolution = builder.Resolutions().emplace_back();
        resolution.SetScale(float(scale));
        resolution.SetMaxAtlasSize(LargestPage);
    }
    builder.Initialize();
    return builder;
}

// Starts each page at 100 percent and takes off the share of every picture on it: a picture of 256
// x 256 on a page of 512 x 256 leaves 50. The sizes are those without padding, so padding counts
// as wastage.
std::vector<AtlasBuilderResolutionAtlas> MeasurePages(const PackedPages& packed, const std::vector<Rect>& sizes) {
    std::vector<float> wastage(packed.pages.size(), 100);
    for (size_t i = 0; i < sizes.size(); ++i) {
        const size_t page = size_t(packed.places[i].page);
        wastage[page] -= 100.0f * float(sizes[i].width * sizes[i].height) /
                         float(packed.pages[page].width * packed.pages[page].height);
    }
    std::vector<AtlasBuilderResolutionAtlas> pages;
    for (size_t page = 0; page < wastage.size(); ++page)
        pages.emplace_back(wastage[page], packed.pages[page].width, packed.pages[page].height);
    return pages;
}

} // namespace

ZuvekSpriteAtlasBuildSettings AtlasMaker::ReadSettings(const fs::path& file) {
    ZuvekSpriteAtlasBuildSettings settings;
    try {
        ZuvekSpriteAtlasBuildSettings::DeserializeJson(ReadFile(file), settings);
        settings.CheckSupported();
    } catch (const SourceError& error) {
        throw SourceError(file.string() + ": " + error.what());
    }
    return settings;
}

// A sprite with detail 1.5 is drawn with 3 pixels for one world unit.
double AtlasMaker::DensityOf(const SpriteSource& sprite) {
    return Scales[0] * sprite.detail;
}

// The keys of the pieces go in as well, so a changed piece also renews each sprite that contains
// it. Name, pivot and place in the sources are left out: sprites that differ only in these share
// one drawing.
std::string AtlasMaker::KeyOf(const SpriteSource& sprite) {
    std::string text = std::string(DrawingVersion) + (sprite.cut ? " cut " : " ") + Number(sprite.detail);
    for (const double value : sprite.box)
        text += ' ' + Number(value);
    for (const SpriteSource::Piece& piece : sprite.pieces)
        text += ' ' + Pair(piece.x, piece.y) + ' ' + KeyOf(piece.sprite);
    return Hash(text + sprite.svg);
}

fs::path AtlasMaker::FileOf(const SpriteSource& sprite) const {
    return m_Cache / "drawn" / KeyOf(sprite);
}

// Works in two passes, plain drawings first and composed sprites second, since Compose loads what
// the first pass wrote. If the first pass has errors, the second is left out and those errors are
// the answer.
std::vector<std::string> AtlasMaker::Draw(std::vector<const SpriteSource*> sprites) const {
    // A composed sprite that is already kept drops out here together with its pieces, which aren't
    // needed again.
    std::erase_if(sprites, [&](const SpriteSource* sprite) { return fs::exists(FileOf(*sprite)); });
    std::vector<const SpriteSource*> composed;
    std::map<fs::path, const SpriteSource*> drawn; // each once, although several may have it as a piece
    for (const SpriteSource* sprite : sprites) {
        if (sprite->pieces.empty())
            drawn[FileOf(*sprite)] = sprite;
        else
            composed.push_back(sprite);
        // Only direct pieces are gathered, and for the first pass, so this relies on pieces that
        // are plain drawings and not composed themselves.
        for (const SpriteSource::Piece& piece : sprite->pieces)
            if (!fs::exists(FileOf(piece.sprite))) drawn[FileOf(piece.sprite)] = &piece.sprite;
    }
    sprites.clear();
    for (const auto& [file, sprite] : drawn)
        sprites.push_back(sprite);
    std::sort(sprites.begin(), sprites.end(), [](const SpriteSource* a, const SpriteSource* b) {
        return a->box[2] * a->box[3] > b->box[2] * b->box[3]; // the slow ones first
    });
    if (!sprites.empty()) std::printf("Drawing %zu pictures\n", sprites.size());
    const std::vector<std::string> errors = ForEachParallel(sprites.size(), [&](size_t i) { DrawSprite(*sprites[i]); });
    return errors.empty() ? ForEachParallel(composed.size(), [&](size_t i) { DrawSprite(*composed[i]); }) : errors;
}

// Draws the box with a margin around it, checks what is visible, trims the picture to that and
// stores it with its offset from the box's corner.
void AtlasMaker::DrawSprite(const SpriteSource& sprite) const {
    const double scale = DensityOf(sprite);
    // Rounded down to an even number of pixels: 96 for detail 1, and for detail 0.7 it is 67,
    // which becomes 66. Dividing it by the scale again below makes the box's corner fall exactly
    // on the pixel (margin, margin).
    const int margin = int(std::lround(Margin * scale)) / 2 * 2;
    Picture picture;
    try {
        picture = !sprite.pieces.empty()
                      ? Compose(sprite, scale)
                      : DrawSvg(sprite.svg, sprite.box[0] - margin / scale, sprite.box[1] - margin / scale,
                                sprite.box[2] + 2 * margin / scale, sprite.box[3] + 2 * margin / scale, scale);
    } catch (const SourceError& error) {
        throw SourceError(sprite.place + ": \"" + sprite.name + "\" " + error.what());
    }
    // Without its margin the picture ends at the box, and its first pixel is the box's corner.
    // Hence the shift of 0 below.
    if (sprite.cut)
        picture = picture.Cut({margin, margin, picture.Width() - 2 * margin, picture.Height() - 2 * margin});
    const int shift = sprite.cut ? 0 : margin;

    Rect seen = picture.FindVisible();
    if (seen.width == 0)
        throw SourceError(sprite.place + ": \"" + sprite.name +
                          "\" shows nothing. Is its drawing outside the viewBox?");
    // Something visible in the outermost pixels means that the drawing probably goes on beyond the
    // margin. For a cut sprite this is normal.
    const bool touchesEdge = seen.x == 0 || seen.y == 0 || seen.x + seen.width == picture.Width() ||
                             seen.y + seen.height == picture.Height();
    if (touchesEdge && !sprite.cut)
        throw SourceError(sprite.place + ": \"" + sprite.name + "\" reaches more than " + Number(Margin) +
                          " beyond its viewBox. Enlarge the viewBox, or write cut=\"true\" if it shall end there.");
    // Even edges, so that half of it is exactly the picture at the next scale.
    const int right = (seen.x + seen.width + 1) / 2 * 2, bottom = (seen.y + seen.height + 1) / 2 * 2;
    // Rounds outward, so nothing visible is lost: from 97 with a width of 10 it becomes 96 to 108,
    // a width of 12.
    seen.x = seen.x / 2 * 2;
    seen.y = seen.y / 2 * 2;
    seen.width = right - seen.x;
    seen.height = bottom - seen.y;
    // Negative where a shadow or glow starts before the box: visible from 90 with a margin of 96
    // gives -6.
    const int place[2] = {seen.x - shift, seen.y - shift};
    // Two ints in the machine's own byte order, then the packed picture; Load reads the same
    // layout. The key doesn't notice a change of this layout, so such a change needs a new drawing
    // version.
    WriteFile(FileOf(sprite),
              std::string(reinterpret_cast<const char*>(place), sizeof place) + picture.Cut(seen).Pack());
}

/** Everything in the same coordinates and margin as if it were drawn. */
Picture AtlasMaker::Compose(const SpriteSource& sprite, double scale) const {
    // Must be the same margin as in DrawSprite, which takes it off again afterwards.
    const int margin = int(std::lround(Margin * scale)) / 2 * 2;
    const Surface whole(cairo_image_surface_create(CAIRO_FORMAT_ARGB32,
                                                   int(std::lround(sprite.box[2] * scale)) + 2 * margin,
                                                   int(std::lround(sprite.box[3] * scale)) + 2 * margin),
                        &cairo_surface_destroy);
    cairo_t* context = cairo_create(whole.get());
    cairo_translate(context, margin, margin);
    for (const SpriteSource::Piece& piece : sprite.pieces) {
        const Drawn drawn = Load(piece.sprite);
        // Evens out different details: a piece with detail 2 in a sprite with detail 1 is shrunk
        // by 2 / 4 = 0.5.
        const double size = scale / DensityOf(piece.sprite);
        cairo_save(context);
        // The move is in pixels of the whole and so comes before the scaling. The piece's own
        // offset is in its own pixels and is scaled with it.
        cairo_translate(context, (piece.x - sprite.box[0]) * scale, (piece.y - sprite.box[1]) * scale);
        cairo_scale(context, size, size);
        // Cairo's pattern holds its own reference to the surface, so the temporary may go at the
        // end of this line. Setting a source makes a new pattern, so the extend mode has to be set
        // after it.
        cairo_set_source_surface(context, MakeSurface(drawn.picture).get(), drawn.x, drawn.y);
        // Repeats the border pixels outward, so that scaling doesn't blend the edges of a piece
        // with clear ones, which would show as seams between cut pieces. The rectangle then keeps
        // the fill to the piece's own area.
        cairo_pattern_set_extend(cairo_get_source(context), CAIRO_EXTEND_PAD);
        cairo_rectangle(context, drawn.x, drawn.y, drawn.picture.Width(), drawn.picture.Height());
        cairo_fill(context);
        cairo_restore(context);
    }
    cairo_destroy(context);
    return ReadSurface(whole.get());
}

// The file must have been written by Draw before.
AtlasMaker::Drawn AtlasMaker::Load(const SpriteSource& sprite) const {
    const std::string content = ReadFile(FileOf(sprite));
    int place[2] = {};
    std::memcpy(place, content.data(), sizeof place);
    return {Picture::Unpack(content.substr(sizeof place)), place[0], place[1]};
}

// Names and pivots are added here because they change the description but not the pixels. The
// function keeps this AtlasMaker by pointer, so it has to live as long as the product, too.
Product AtlasMaker::Describe(const AtlasSource& atlas) const {
    std::string key = PackingVersion + ZuvekSpriteAtlasBuildSettings::SerializeToJson(m_Settings) + atlas.path;
    for (const SpriteSource& sprite : atlas.sprites)
        key += sprite.name + KeyOf(sprite) + Pair(sprite.pivot[0], sprite.pivot[1]);
    return {atlas.path, Hash(key), [this, &atlas](const fs::path& folder) { Make(atlas, folder); }};
}

// The settings aren't in this key, as nothing is packed here.
Product AtlasMaker::Describe(const TextureSource& texture) const {
    return {texture.path, Hash(PackingVersion + texture.path + KeyOf(texture.picture)),
            [this, &texture](const fs::path& folder) {
                // The whole box counts, also its clear edges: a brush or mask is stretched over an area.
                const Drawn drawn = Load(texture.picture);
                // A box 64 units wide gives 128 pixels, which Halve brings down to 64, so the file
                // has one pixel for each world unit.
                Picture whole(int(texture.picture.box[2]) * Scales[0], int(texture.picture.box[3]) * Scales[0]);
                whole.Place(drawn.picture, drawn.x, drawn.y, 0);
                whole.Halve().WritePng(folder / (texture.path + ".png"));
            }};
}

// Loads the sprites once, then packs, paints and describes them for each scale in turn. Index i
// means the same sprite in the atlas, in drawn, in sizes and in the packed places.
void AtlasMaker::Make(const AtlasSource& atlas, const fs::path& folder) const {
    const std::string name = fs::path(atlas.path).filename().string();
    const fs::path beside = folder / fs::path(atlas.path).parent_path();
    std::vector<Drawn> drawn;
    for (const SpriteSource& sprite : atlas.sprites) {
        const Drawn each = Load(sprite);
        // The clear edge widens the picture on all sides, so its offset moves back by the same
        // amount: from 10 to 8 with an edge of 2.
        const int edge = ClearEdgeOf(sprite, Scales[0]);
        const Rect withEdge = {-edge, -edge, each.picture.Width() + 2 * edge, each.picture.Height() + 2 * edge};
        drawn.push_back({each.picture.Cut(withEdge), each.x - edge, each.y - edge});
    }

    pugi::xml_document document;
    pugi::xml_node root = document.append_child("atlas");
    root.append_attribute("name") = name.c_str();
    root.append_attribute("version") = 1;
    ZuvekSpriteAtlasBuilder builder = MakeBuilder(m_Settings);
    const int padding = m_Settings.GetPadding();
    for (AtlasBuilderResolution& built : builder.Resolutions()) {
        const int scale = int(built.Scale());
        // Overwrites the pictures for good, so each later scale starts from the one before it.
        // Offsets and edges are even at the first scale, so halving them is exact, also below
        // zero: -6 becomes -3.
        if (scale != Scales[0])
            for (Drawn& each : drawn)
                each = {each.picture.Halve(), each.x / 2, each.y / 2};
        std::vector<Rect> sizes;
        for (const Drawn& each : drawn)
            sizes.push_back({0, 0, each.picture.Width(), each.picture.Height()});
        const PackedPages packed = PackRects(sizes, built.MaxAtlasSize(), padding);
        if (packed.pages.size() > 1 && !m_Settings.CanCreateMultipleAtlases)
            throw SourceError(atlas.path + " doesn't fit on one page. Split it, or allow more in the settings.");
        built.Atlases() = MeasurePages(packed, sizes);

        std::vector<Picture> pages;
        for (const Rect& page : packed.pages)
            pages.emplace_back(page.width, page.height);
        pugi::xml_node resolution = root.append_child("resolution");
        resolution.append_attribute("scale") = scale;
        for (size_t i = 0; i < pages.size(); ++i) {
            pugi::xml_node page = resolution.append_child("page");
            // Gives names such as "Food@2x-1.png". They count from 1, as the XPath below does.
            const std::string image = name + built.ToString() + "-" + std::to_string(i + 1) + ".png";
            page.append_attribute("image") = image.c_str();
            page.append_attribute("width") = pages[i].Width();
            page.append_attribute("height") = pages[i].Height();
        }
        for (size_t i = 0; i < drawn.size(); ++i) {
            const PackedRect& place = packed.places[i];
            pages[size_t(place.page)].Place(drawn[i].picture, place.x, place.y, padding);
            DescribeSprite(resolution, atlas.sprites[i], drawn[i], place, scale);
        }
        // page[n] counts only the page nodes, so the sprite nodes that were added meanwhile don't
        // disturb it.
        for (size_t i = 0; i < pages.size(); ++i)
            pages[i].WritePng(beside / resolution.select_node(("page[" + std::to_string(i + 1) + "]").c_str())
                                           .node()
                                           .attribute("image")
                                           .value());
    }
    // Has to wait until the loop has given every resolution its measured pages.
    document.prepend_child(pugi::node_comment).set_value(('\n' + builder.ToString()).c_str());
    std::ostringstream text;
    document.save(text, "  ");
    WriteFile(beside / (name + ".atlas"), text.str());
}

} // namespace Workshop
