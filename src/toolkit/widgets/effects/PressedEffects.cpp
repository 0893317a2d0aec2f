/*
 * Two effects that change an image on press and put it back on release or deselection. One
 * recolours an image that is black; the other swaps its sprite for another and returns to the one
 * it had at creation.
 */
#include "toolkit/widgets/effects/PressedEffects.h"

#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIImage.h"

// Opaque black only: the largest of the three channels and the missing alpha must be nearly 0.
// Black at alpha 0.5 gives 0.5 and fails.
static bool IsBlack(Engine::Color color) {
    return std::max({color.r, color.g, color.b, 1.0f - color.a}) < 1e-5f;
}

void PressedButtonEffect::Describe(Engine::Class<PressedButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("image", &PressedButtonEffect::m_ZUIImage);
    type.Field("highlightedColor", &PressedButtonEffect::m_HighlightedColor);
}

void PressedButtonEffect::OnButtonPressed(IZUIButton&) {
    if (!m_ZUIImage || !IsBlack(m_ZUIImage->GetColor())) return;
    m_PreviousColor = Engine::Color::Black;
    m_ZUIImage->SetColor(m_HighlightedColor);
}

void PressedButtonEffect::OnButtonReleased(IZUIButton&) {
    // The remembered colour starts as white, so a release before the first lightening changes
    // nothing.
    if (m_ZUIImage && IsBlack(m_PreviousColor)) m_ZUIImage->SetColor(m_PreviousColor);
}

void PressedImageButtonEffect::Describe(Engine::Class<PressedImageButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("image", &PressedImageButtonEffect::m_Image);
    type.Field("pressedImage", &PressedImageButtonEffect::m_PressedImage);
}

void PressedImageButtonEffect::OnCreated() {
    ZUIButtonEffect::OnCreated();
    // Taken once, so a sprite given to the image later is replaced by this one at the next
    // release.
    if (m_Image) m_OriginalSprite = m_Image->GetSprite();
}

void PressedImageButtonEffect::OnButtonPressed(IZUIButton&) {
    if (m_Image) m_Image->SetSprite(m_PressedImage);
}

void PressedImageButtonEffect::OnButtonReleased(IZUIButton&) {
    if (m_Image) m_Image->SetSprite(m_OriginalSprite);
}
