/*
 * Fits a text into the box beside it and notices when the mesh's text is changed elsewhere. A new
 * text goes through UpdateText, ForceRefresh and Refresh to Fit. Two versions are kept: the text
 * as given, from which each fit starts, and the text as shown, with which later changes are
 * detected. Without a box collider the text is shown as given.
 */
#include "gameui/texts/BoundedText.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "gameui/texts/TextSizeCalculator.h"

void BoundedText::Describe(Engine::Class<BoundedText>& type) {
    type.Field("isMultiline", &BoundedText::m_IsMultiline).Field("characterSizeMin", &BoundedText::m_CharacterSizeMin);
    type.Field("multilineCharacterSizeStep", &BoundedText::m_MultilineCharacterSizeStep);
    type.Field("textColor", &BoundedText::m_TextColor).Field("ignoreTextColor", &BoundedText::m_IgnoreTextColor);
}

void BoundedText::Initialize() {
    // Set first, since Refresh and SetTextColor below call Initialize again.
    if (std::exchange(m_IsInitialized, true)) return;
    m_TextMesh = GetComponent<Engine::TextMesh>();
    if (!m_TextMesh) return;
    // Read before the first Refresh, which may already make the letters smaller.
    m_DefaultCharacterSize = m_TextMesh->GetCharacterSize();
    m_Text = m_TextMesh->GetText();
    Refresh();
    if (!m_IgnoreTextColor) SetTextColor(m_TextColor);
}

float BoundedText::GetDefaultCharacterSize() {
    Initialize();
    return m_DefaultCharacterSize;
}

void BoundedText::SetDefaultCharacterSize(float size) {
    Initialize();
    m_DefaultCharacterSize = size;
}

void BoundedText::SetTextColor(Engine::Color color, bool useMaterialColor) {
    Initialize();
    m_TextColor = color;
    if (!m_TextMesh) return;
    if (!useMaterialColor)
        m_TextMesh->SetColor(color);
    else if (Engine::Material* material = m_TextMesh->GetMaterial())
        material->SetColor(color);
}

void BoundedText::UpdateText(std::string_view text) {
    Initialize();
    if (!m_TextMesh) return;
    const std::string shown = m_TextMesh->GetText();
    const std::string wanted = ParseAndReplaceText(text);
    // The second case is a text that is already shown with its breaks: "Play again" is wanted and
    // the mesh has "Play\nagain". Fitting it again would change nothing.
    if (wanted == shown || (wanted == m_Text && shown == m_CurrentText)) return;
    m_Text = wanted;
    ForceRefresh();
}

void BoundedText::ForceRefresh() {
    Initialize();
    // Without this, a short text that follows a long one would keep the small letters of the long
    // one.
    if (m_TextMesh) m_TextMesh->SetCharacterSize(m_DefaultCharacterSize);
    Refresh();
}

void BoundedText::Refresh() {
    Initialize();
    if (!m_TextMesh) return;
    m_TextMesh->SetText(m_Text);
    if (GetComponent<Engine::BoxCollider>()) Fit();
    // Taken after the fit, or OnLateUpdate would take the new line breaks for a change from
    // elsewhere.
    m_CurrentText = m_TextMesh->GetText();
    OnTextRefreshed.Raise();
}

std::string BoundedText::Wrap(float width) const {
    const TextSizeCalculator calculator(*m_TextMesh);
    return LocalizedTextUtility::FormatMultiline(m_Text, width,
                                                 [&](std::string_view text) { return calculator.GetTextWidth(text); });
}

// Measured as if it stood upright: the bounds of what is turned are larger than the thing itself.
void BoundedText::Fit() {
    Engine::Transform& transform = GetTransform();
    const Engine::Vector3 angles = transform.GetLocalAngles();
    // Zero in world space also takes out the turns of the parents. The local angles saved above
    // are put back at the end.
    transform.SetAngles({});
    const Engine::Vector3 box = GetComponent<Engine::BoxCollider>()->GetBounds().Size();
    const TextSizeCalculator calculator(*m_TextMesh);

    // A single line goes through Wrap too, which turns zero-width spaces into spaces; its line
    // breaks then become spaces.
    m_TextMesh->SetText(m_IsMultiline ? Wrap(box.x) : Engine::Text::Replaced(Wrap(box.x), "\n", " "));
    // A step of 0 would never end the loop, so it is left out. From size 1.2 with a step of 0.5
    // and a minimum of 0.3, the sizes are 0.7 and then 0.3, where it stops.
    while (m_IsMultiline && m_MultilineCharacterSizeStep > 0.0f && calculator.Height() > box.y &&
           m_TextMesh->GetCharacterSize() > m_CharacterSizeMin) {
        m_TextMesh->SetCharacterSize(
            std::max(m_TextMesh->GetCharacterSize() - m_MultilineCharacterSizeStep, m_CharacterSizeMin));
        // Smaller letters let more words into a line, so the original text is wrapped anew after
        // each step.
        m_TextMesh->SetText(Wrap(box.x));
    }
    const float width = calculator.Width(), size = m_TextMesh->GetCharacterSize();
    // A word that is too wide isn't cut, so the width can still exceed the box. Size 1 with width
    // 200 in a box of 100 becomes 0.5, but not less than the minimum. The outer min keeps letters
    // that are already below the minimum from growing.
    if (width > box.x) m_TextMesh->SetCharacterSize(std::min(size, std::max(size * box.x / width, m_CharacterSizeMin)));
    transform.SetLocalAngles(angles);
}

// The text may also be changed in the mesh itself.
void BoundedText::OnLateUpdate() {
    if (!m_TextMesh || m_TextMesh->GetText() == m_CurrentText) return;
    // The mesh's text becomes the given text, including any line breaks that it has.
    m_Text = m_TextMesh->GetText();
    ForceRefresh();
}
