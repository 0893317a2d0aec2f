/*
 * Opens a font file for two libraries: HarfBuzz answers for characters, measures and shaping,
 * FreeType draws the pictures. All questions go through Open, which reads the file at the first of
 * them and keeps the result. If FreeType refuses the file, that is logged once and pictures stay
 * empty.
 */
#include "engine/graphics/text/FontFace.h"

#include "engine/base/Log.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ot.h>

namespace Engine {

namespace {

// The letters' drawer, shared by all faces for as long as one of them is open.
std::shared_ptr<FT_LibraryRec_> GetLibrary() {
    // Weak, so that only the opened faces keep the library: it ends with the last of them, and the
    // next one makes it anew.
    static std::weak_ptr<FT_LibraryRec_> shared;
    std::shared_ptr<FT_LibraryRec_> library = shared.lock();
    if (!library) {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        library.reset(made, FT_Done_FreeType);
        shared = library;
    }
    return library;
}

} // namespace

struct FontFace::Opened {
    std::shared_ptr<FT_LibraryRec_> library = GetLibrary();
    FT_Face face = nullptr;
    hb_blob_t* blob = nullptr;
    hb_face_t* shapingFace = nullptr;
    hb_font_t* shapingFont = nullptr;

    explicit Opened(const std::string& file) {
        // FreeType reads these same bytes without copying them, so the blob has to stay until the
        // face is done.
        blob = hb_blob_create_from_file(file.c_str());
        shapingFace = hb_face_create(blob, 0);
        shapingFont = hb_font_create(shapingFace);
        unsigned length = 0;
        const char* data = hb_blob_get_data(blob, &length);
        if (FT_New_Memory_Face(library.get(), reinterpret_cast<const FT_Byte*>(data), length, 0, &face) != 0)
            Log::Error("{0}: this isn't a font that can be used.", file);
    }
    ~Opened() {
        // First the face, then the blob it reads from. The library is a member and so goes after
        // this body, as the face needs it until here.
        if (face) FT_Done_Face(face);
        hb_font_destroy(shapingFont);
        hb_face_destroy(shapingFace);
        hb_blob_destroy(blob);
    }
    Opened(const Opened&) = delete;
};

const ResourceKind FontFace::Kind = {
    "font face", {".ttf", ".otf"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        return std::make_shared<FontFace>(file);
    }};

FontFace::FontFace(std::string file) : m_File(std::move(file)) {}
FontFace::~FontFace() = default;

const FontFace::Opened& FontFace::Open() const {
    if (!m_Opened) m_Opened = std::make_unique<Opened>(m_File);
    return *m_Opened;
}

bool FontFace::HasCharacter(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(Open().shapingFont, character, &glyph) && glyph != 0;
}

FontFace::Measures FontFace::GetMeasures() const {
    hb_font_extents_t extents = {};
    hb_font_get_h_extents(Open().shapingFont, &extents);
    float units = GetUnits();
    // HarfBuzz counts upwards, so what is below the line comes negative and is turned round: with
    // 1000 units, 800 and -200 become 0.8 and 0.2.
    return {extents.ascender / units, -extents.descender / units, extents.line_gap / units};
}

hb_font_t* FontFace::GetShapingFont() const {
    return Open().shapingFont;
}

float FontFace::GetUnits() const {
    return static_cast<float>(hb_face_get_upem(Open().shapingFace));
}

FontFace::Picture FontFace::DrawGlyph(uint32_t glyph, int pixels, FontStyle style) const {
    Picture picture;
    FT_Face face = Open().face;
    if (!face || FT_Set_Pixel_Sizes(face, 0, pixels) != 0) return picture;
    // No hints: letters keep their shape and width at every size, and stand on fractions of pixels anyway.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return picture;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return picture;
    FT_Outline& outline = face->glyph->outline;
    // Outlines are in 64ths of a pixel: at 100 pixels the growth is 3 pixels, or 192.
    if (int(style) & int(FontStyle::Bold)) FT_Outline_Embolden(&outline, FT_Pos(BoldGrowth * pixels * 64.0f));
    if (int(style) & int(FontStyle::Italic)) {
        // In 65536ths: 0x3600 is about 0.21, so a point 100 above the line moves 21 to the right
        // and one on the line stays.
        FT_Matrix lean = {0x10000, 0x3600, 0, 0x10000};
        FT_Outline_Transform(&outline, &lean);
    }
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0) return picture;
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    picture.width = bitmap.width;
    picture.height = bitmap.rows;
    picture.left = face->glyph->bitmap_left;
    // FreeType tells the top edge: with a top of 7 and a height of 9, the bottom is at -2.
    picture.bottom = face->glyph->bitmap_top - picture.height;
    picture.coverage.resize(size_t(picture.width) * picture.height);
    // The bitmap's rows go from the top down, so its last one is copied first.
    for (int row = 0; row < picture.height; ++row)
        std::copy_n(bitmap.buffer + size_t(picture.height - 1 - row) * bitmap.pitch, picture.width,
                    picture.coverage.begin() + size_t(row) * picture.width);
    return picture;
}

} // namespace Engine
