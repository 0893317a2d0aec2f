#pragma once
// One font file: which characters it has, how they are set one beside the other, and what they look like.
// Shared by the fonts that use it; the file is opened when the first character is asked for.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/resources/Resources.h"

#include <cstdint>
#include <memory>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

namespace Engine {

enum class FontStyle { Normal = 0, Bold = 1, Italic = 2, BoldItalic = 3 };
inline EnumMembers MembersOf(FontStyle) {
    return {{"Normal", 0}, {"Bold", 1}, {"Italic", 2}, {"BoldItalic", 3}};
}

class FontFace final : public Resource {
public:
    static const ResourceKind Kind;

    explicit FontFace(std::string file);
    ~FontFace() override;

    bool HasCharacter(char32_t character) const;

    // From the line that letters stand on, for letters of size 1. The descent is below it, and positive.
    struct Measures {
        float ascent = 0.0f, descent = 0.0f, gap = 0.0f;
    };
    Measures GetMeasures() const;

    // For the shaper: sizes are in the file's own units, this many for a size of 1.
    hb_font_t* GetShapingFont() const;
    float GetUnits() const;
    // How much wider a bold letter is, for letters of size 1.
    static constexpr float BoldGrowth = 0.03f;

    // A glyph's picture: how much of each pixel it covers, rows from the bottom up.
    struct Picture {
        int left = 0, bottom = 0; // of its lower left corner, from where the glyph stands
        int width = 0, height = 0;
        std::vector<uint8_t> coverage;
    };
    Picture DrawGlyph(uint32_t glyph, int pixels, FontStyle style) const;

private:
    struct Opened;
    const Opened& Open() const;

    std::string m_File;
    mutable std::unique_ptr<Opened> m_Opened;
};

} // namespace Engine
