/*
 * Sets a font on a text mesh and multiplies the letter sizes by that font's scale. Take must come
 * first, as it records the font and sizes from which Apply and SetCharacterSize calculate.
 */
#include "gameui/texts/FontSubstitution.h"

#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/SceneObject.h"
#include "gameui/texts/BoundedText.h"
#include "localization/LocalizedFont.h"

void FontSubstitution::Take(const Engine::SceneObject& object) {
    m_TextMesh = object.GetComponent<Engine::TextMesh>();
    m_BoundedText = object.GetComponent<BoundedText>();
    if (!m_TextMesh) return;
    m_InitialFont = m_TextMesh->GetFont();
    // The mesh's own size may already be reduced by a fit, so a bounded text is asked for its
    // default.
    m_CharacterSize = m_BoundedText ? m_BoundedText->GetDefaultCharacterSize() : m_TextMesh->GetCharacterSize();
    if (m_BoundedText) m_CharacterSizeMin = m_BoundedText->GetCharacterSizeMin();
}

void FontSubstitution::Apply(const LocalizedFont* font) {
    if (!m_TextMesh) return;
    m_TextMesh->SetFont(font ? font->Font() : m_InitialFont);
    m_Scale = font ? font->Scale() : 1.0f;
    ApplySizes();
}

void FontSubstitution::SetCharacterSize(float size) {
    // With the minimum equal to the size, fitting can't make the letters smaller.
    m_CharacterSize = m_CharacterSizeMin = size;
    if (m_TextMesh) ApplySizes();
}

void FontSubstitution::ApplySizes() {
    m_TextMesh->SetCharacterSize(m_CharacterSize * m_Scale);
    if (!m_BoundedText) return;
    // Both sizes must be set before ForceRefresh, which starts from the first and stops at the
    // second. A size of 0.5 with scale 1.2 gives 0.6.
    m_BoundedText->SetDefaultCharacterSize(m_CharacterSize * m_Scale);
    m_BoundedText->SetCharacterSizeMin(m_CharacterSizeMin * m_Scale);
    m_BoundedText->ForceRefresh();
}
