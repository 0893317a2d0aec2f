#pragma once
// A font as texts name it: a chain of faces, the first one for what it has, the next ones for what it lacks.
// Shared by all texts that use it, together with the one texture that holds its letters.

#include "engine/data/Asset.h"
#include "engine/graphics/text/GlyphAtlas.h"

namespace Engine {

class Material;
template <class T>
class Class;

class Font final : public Asset {
public:
    static void Describe(Class<Font>& type);
    // "Fonts/Standard", for texts that name none.
    static std::shared_ptr<Font> GetStandard();

    const std::vector<std::shared_ptr<FontFace>>& GetFaces() const { return m_Faces; }
    void SetFaces(std::vector<std::shared_ptr<FontFace>> faces) { m_Faces = std::move(faces); }

    // For letters of size 1.
    float GetAscent() const;
    float GetDescent() const;
    float GetLineHeight() const;
    // How far the next letter stands from this one, in the unit of the size.
    float GetAdvance(char32_t character, float size, FontStyle style = FontStyle::Normal) const;

    GlyphAtlas& GetAtlas() { return m_Atlas; }
    // What a text is drawn with that has no material of its own. Its main texture holds the letters.
    const std::shared_ptr<Material>& GetMaterial();

protected:
    void OnLoaded() override { std::erase(m_Faces, nullptr); } // those that are missing were told of

private:
    std::vector<std::shared_ptr<FontFace>> m_Faces;
    float m_LineHeight = 0.0f; // 0: as the first face says
    GlyphAtlas m_Atlas;
    std::shared_ptr<Material> m_Material;
};

} // namespace Engine
