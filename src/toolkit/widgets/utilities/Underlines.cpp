/*
 * Lays a line of two points below a text. UnderlineText takes the bounds of a text mesh and looks
 * for a new string each frame; UnderlineResizer adds up the advances of the characters whenever
 * its rectangle changes.
 */
#include "toolkit/widgets/utilities/Underlines.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/LineRenderer.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"
#include "toolkit/widgets/ZUIText.h"

using Engine::Vector3;

void UnderlineText::Describe(Engine::Class<UnderlineText>& type) {
    type.Field("lineColor", &UnderlineText::m_LineColor).Field("lineWidth", &UnderlineText::m_LineWidth);
    type.Field("spaceBetweenLineAndText", &UnderlineText::m_SpaceBetweenLineAndText);
}

void UnderlineText::OnStarted() {
    m_Text = GetComponent<Engine::TextMesh>();
    m_LineRenderer = GetComponent<Engine::LineRenderer>();
    // Each line makes its own material, so that its colour doesn't reach other lines.
    const auto material = std::make_shared<Engine::Material>(Engine::Shader::Find("Zuvek Studios/Unlit Transparent"));
    material->SetColor(m_LineColor);
    m_LineRenderer->SetSharedMaterial(material);
    m_LineRenderer->SetWidth(m_LineWidth, m_LineWidth);
    // SetLine gives its points in local space, so the line moves along with its object.
    m_LineRenderer->SetUsesWorldSpace(false);
    SetLine();
}

void UnderlineText::OnUpdate() {
    if (m_Text && m_LineRenderer && m_Text->GetText() != m_CurrentText) SetLine();
}

void UnderlineText::SetLine() {
    // Remembered so that OnUpdate measures again only when the string differs.
    m_CurrentText = m_Text->GetText();
    const Vector3 low = m_Text->GetBounds().Min(), high = m_Text->GetBounds().Max();
    const float height = low.y - m_SpaceBetweenLineAndText;
    const Vector3 ends[] = {GetTransform().ToLocal({low.x, height, low.z}),
                            GetTransform().ToLocal({high.x, height, high.z})};
    m_LineRenderer->SetPoints(ends);
}

void UnderlineResizer::Describe(Engine::Class<UnderlineResizer>& type) {
    type.Base<CanvasComponent>().Field("text", &UnderlineResizer::m_Text).Needed();
    type.Field("underlineRenderer", &UnderlineResizer::m_UnderlineRenderer);
}

void UnderlineResizer::OnRectChanged() {
    constexpr float Overhang = 1.15f, Height = 5.0f, Depth = -1.0f;
    const Engine::FontData& data = m_Text->GetFontData();
    const auto font = data.font ? data.font : Engine::Font::GetStandard();
    if (!font || !m_UnderlineRenderer) return;
    float textWidth = 0.0f;
    // Goes by code points, so a character of several bytes is measured once.
    for (char32_t character : Engine::Text::ToCodePoints(m_Text->Value()))
        textWidth += font->GetAdvance(character, float(data.size), data.style);
    // The line is 15 percent longer than the text but stays within the rectangle. A text 100 wide
    // gives 115, from -57.5 to 57.5; in a rectangle 90 wide it runs from -45 to 45.
    const float half = std::min(m_Text->GetPixelRect().width, Overhang * textWidth) / 2.0f;
    const Vector3 ends[] = {{-half, Height, Depth}, {half, Height, Depth}};
    m_UnderlineRenderer->SetPoints(ends);
}
