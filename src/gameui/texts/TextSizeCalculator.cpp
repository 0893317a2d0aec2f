#include "gameui/texts/TextSizeCalculator.h"

#include "engine/graphics/text/TextMesh.h"

// Whole lines are measured: letters that join, or that take marks, are narrower together than one by one.
float TextSizeCalculator::GetTextWidth(std::string_view text) const {
    const std::string shown = m_TextMesh->GetText();
    m_TextMesh->SetText(text);
    const float width = Width();
    m_TextMesh->SetText(shown);
    return width;
}

float TextSizeCalculator::Width() const {
    return m_TextMesh->GetBounds().Size().x;
}

float TextSizeCalculator::Height() const {
    return m_TextMesh->GetBounds().Size().y;
}
