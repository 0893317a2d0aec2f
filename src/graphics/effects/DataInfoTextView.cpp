/*
 * Turns numbers into text with the engine's standard conversion and hands the result to the text
 * mesh; a subclass changes the writing by overriding FormatData.
 */
#include "graphics/effects/DataInfoTextView.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"

void DataInfoTextView::Describe(Engine::Class<DataInfoTextView>& type) {
    type.Field("textMesh", &DataInfoTextView::m_TextMesh);
}

void DataInfoTextView::UpdateText(const std::string& text) {
    // Without a text mesh the text is dropped.
    if (m_TextMesh) m_TextMesh->SetText(text);
}

std::string DataInfoTextView::FormatData(int data) const {
    return Engine::Text::From(data);
}
std::string DataInfoTextView::FormatData(float data) const {
    return Engine::Text::From(data);
}
