/*
 * Turns a line of UTF-8 text into glyphs with positions, for letters of size 1 and in the order in
 * which they are seen from left to right. ReadCharacters gives each character a script and a face,
 * FindDirections a level of direction. FindRuns cuts the line where one of the three changes and
 * sorts the pieces, and ShapeRun lets HarfBuzz set each piece and appends it. The line's width
 * grows along and is where the next glyph stands.
 */
#include "engine/graphics/text/TextShaper.h"

#include "engine/base/Text.h"

#include <fribidi.h>
#include <hb.h>

#include <algorithm>

namespace Engine {

namespace {

// The byte is where the character begins in the text; it goes through HarfBuzz as the cluster and
// comes back with the glyph. Even levels run from the left, odd ones from the right.
struct Character {
    char32_t code;
    uint32_t byte;
    hb_script_t script;
    const FontFace* face;
    FriBidiLevel level;
};

// One script, one direction and one face, as the shaping needs it.
struct Run {
    size_t first, count;
};

// Marks belong to the letter before them, and what is invisible needs no face of its own.
bool ClingsToLast(char32_t code) {
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), code)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
        return true;
    default:
        return false;
    }
}

// The first face in the chain that has the character wins. If none has it, the last one is kept,
// so that the run isn't cut for it, or the first one at the start of a line, which Shape has
// checked.
const FontFace* FindFace(char32_t code, std::span<const std::shared_ptr<FontFace>> faces, const FontFace* last) {
    if (last && ClingsToLast(code)) return last;
    for (const auto& face : faces)
        if (face && face->HasCharacter(code)) return face.get();
    return last ? last : faces[0].get();
}

std::vector<Character> ReadCharacters(std::string_view line, std::span<const std::shared_ptr<FontFace>> faces) {
    std::vector<Character> characters;
    // Carried from letter to letter: spaces, commas and marks have no script of their own and take
    // the one before, so they don't cut a run.
    hb_script_t script = HB_SCRIPT_COMMON;
    const FontFace* face = nullptr;
    for (size_t byte = 0; byte < line.size();) {
        size_t next = byte + 1;
        // Bytes of the form 10xxxxxx continue a character: "é" is C3 A9, so the next one begins
        // two bytes on.
        while (next < line.size() && (static_cast<unsigned char>(line[next]) & 0xc0) == 0x80)
            ++next;
        for (char32_t code : Text::ToCodePoints(line.substr(byte, next - byte))) {
            hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), code);
            if (own != HB_SCRIPT_COMMON && own != HB_SCRIPT_INHERITED && own != HB_SCRIPT_UNKNOWN) script = own;
            face = FindFace(code, faces, face);
            characters.push_back({code, uint32_t(byte), script, face, 0});
        }
        byte = next;
    }
    // What stands before the first letter goes with it.
    auto letter = std::find_if(characters.begin(), characters.end(),
                               [](const Character& one) { return one.script != HB_SCRIPT_COMMON; });
    if (letter != characters.end())
        for (auto before = characters.begin(); before != letter; ++before)
            before->script = letter->script;
    return characters;
}

void FindDirections(std::vector<Character>& characters) {
    auto isPlain = [](const Character& one) { return one.code < 0x590; }; // before the first script from the right
    // All levels are 0 already, which means from left to right.
    if (std::all_of(characters.begin(), characters.end(), isPlain)) return;
    FriBidiStrIndex count = FriBidiStrIndex(characters.size());
    std::vector<FriBidiChar> codes(count);
    std::vector<FriBidiCharType> types(count);
    std::vector<FriBidiBracketType> brackets(count);
    std::vector<FriBidiLevel> levels(count);
    for (FriBidiStrIndex i = 0; i < count; ++i)
        codes[i] = characters[i].code;
    fribidi_get_bidi_types(codes.data(), count, types.data());
    fribidi_get_bracket_types(codes.data(), count, types.data(), brackets.data());
    // Neutral: the first character with a clear direction decides for the whole line.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    // On failure the levels stay 0 and the line is set from left to right.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data())) return;
    for (FriBidiStrIndex i = 0; i < count; ++i)
        characters[i].level = levels[i];
}

std::vector<Run> FindRuns(const std::vector<Character>& characters) {
    std::vector<Run> runs;
    for (size_t i = 0; i < characters.size(); ++i) {
        const Character &one = characters[i], &before = characters[i ? i - 1 : 0];
        if (i && one.script == before.script && one.level == before.level && one.face == before.face)
            ++runs.back().count;
        else
            runs.push_back({i, 1});
    }
    // From the order of reading to that of seeing: everything from a level up is turned round, the highest level first.
    FriBidiLevel highest = 0;
    for (const Character& one : characters)
        highest = std::max(highest, one.level);
    // Runs A B C D with levels 0 1 2 1: level 2 turns C alone, level 1 turns B C D, and A D C B is
    // seen.
    for (FriBidiLevel level = highest; level > 0; --level)
        for (size_t first = 0; first < runs.size(); ++first) {
            size_t end = first;
            while (end < runs.size() && characters[runs[end].first].level >= level)
                ++end;
            std::reverse(runs.begin() + first, runs.begin() + end);
            // The run at the end is below this level, so the loop may step over it.
            first = end;
        }
    return runs;
}

void ShapeRun(const std::vector<Character>& characters, Run run, FontStyle style, hb_buffer_t* buffer,
              ShapedLine& line) {
    const Character& first = characters[run.first];
    hb_buffer_clear_contents(buffer);
    for (size_t i = run.first; i < run.first + run.count; ++i)
        hb_buffer_add(buffer, characters[i].code, characters[i].byte);
    // Clearing the buffer took its type, script and direction along, so each run sets them again
    // before shaping.
    hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
    hb_buffer_set_script(buffer, first.script);
    // HarfBuzz returns the glyphs of a run from the right in the order from left to right too, so
    // the loop below needs no second case.
    hb_buffer_set_direction(buffer, first.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(first.face->GetShapingFont(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    float units = first.face->GetUnits();
    bool isBold = int(style) & int(FontStyle::Bold);
    for (unsigned i = 0; i < count; ++i) {
        Vector2 offset(positions[i].x_offset / units, positions[i].y_offset / units);
        float advance = positions[i].x_advance / units;
        // Makes room for the thicker outline that DrawGlyph gives: 0.5 becomes 0.53. Marks that
        // don't advance stay so, or they would push the next letter away.
        if (isBold && advance > 0.0f) advance += FontFace::BoldGrowth;
        // The offset shifts this glyph alone; only the advance moves those after it.
        line.glyphs.push_back(
            {first.face, glyphs[i].codepoint, Vector2(line.width, 0.0f) + offset, advance, glyphs[i].cluster});
        line.width += advance;
    }
}

} // namespace

ShapedLine TextShaper::Shape(std::string_view text, std::span<const std::shared_ptr<FontFace>> faces, FontStyle style) {
    ShapedLine line;
    // Without text or a first face the line stays empty, with width 0. FindFace relies on this
    // check.
    if (text.empty() || faces.empty() || !faces[0]) return line;
    std::vector<Character> characters = ReadCharacters(text, faces);
    FindDirections(characters);
    // One buffer serves all runs and is destroyed on every way out.
    std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
    for (Run run : FindRuns(characters))
        ShapeRun(characters, run, style, buffer.get(), line);
    return line;
}

} // namespace Engine
