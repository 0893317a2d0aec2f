/*
 * Takes a font's measures from its first face, and the width of a character from the shaper, which
 * goes through the whole chain. Without faces, ascent and descent are 0. The material is made at
 * the first request, with the atlas's texture, and then handed to all who ask.
 */
#include "engine/graphics/text/Font.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/text/TextShaper.h"

namespace Engine {

void Font::Describe(Class<Font>& type) {
    type.Base<Asset>().Field("faces", &Font::m_Faces).Field("lineHeight", &Font::m_LineHeight);
}

std::shared_ptr<Font> Font::GetStandard() {
    return Resources::Load<Font>("Fonts/Standard");
}

float Font::GetAscent() const {
    return m_Faces.empty() ? 0.0f : m_Faces[0]->GetMeasures().ascent;
}

float Font::GetDescent() const {
    return m_Faces.empty() ? 0.0f : m_Faces[0]->GetMeasures().descent;
}

float Font::GetLineHeight() const {
    // A height above 0 wins over the face's. Otherwise ascent 0.8, descent 0.2 and gap 0.1 make
    // 1.1.
    if (m_LineHeight > 0.0f || m_Faces.empty()) return m_LineHeight;
    FontFace::Measures measures = m_Faces[0]->GetMeasures();
    return measures.ascent + measures.descent + measures.gap;
}

float Font::GetAdvance(char32_t character, float size, FontStyle style) const {
    std::string text;
    Text::AppendCodePoint(text, character);
    return TextShaper::Shape(text, m_Faces, style).width * size;
}

const std::shared_ptr<Material>& Font::GetMaterial() {
    if (!m_Material) {
        m_Material = std::make_shared<Material>(Shader::Find("Sprite"));
        m_Material->SetTexture(m_Atlas.GetTexture());
    }
    return m_Material;
}

} // namespace Engine
