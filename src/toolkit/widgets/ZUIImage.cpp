/*
 * Gives the toolkit's pictures their sprite, material and colour, and keeps what is shown when the
 * texture, style or material is missing. ZUIBackground applies its own style at creation and then
 * works on the ZUIImage beside it.
 */
#include "toolkit/widgets/ZUIImage.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"
#include "toolkit/widgets/utilities/ToolkitExtensions.h"

void ZUIImage::SetTexture(const std::shared_ptr<Engine::Texture>& texture) {
    if (texture) SetSprite(Texture2DExtensions::ToSprite(texture));
}

void ZUIGrayscaleImage::SetStyle(const ZUIStylePointer& style) {
    if (style && style->GrayscaleMaterial()) SetMaterial(style->GrayscaleMaterial());
}

void ZUIBackground::Describe(Engine::Class<ZUIBackground>& type) {
    type.Field("style", &ZUIBackground::m_Style);
}

void ZUIBackground::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    m_Style = style;
    if (auto* image = GetComponent<ZUIImage>()) image->SetColor(style->BackgroundColor());
}

// Serves both enabling and disabling, so IsEnabled must already give the new state when either
// hook runs.
void ZUIBackground::UpdateImage() {
    if (auto* image = GetComponent<ZUIImage>()) image->SetEnabled(IsEnabled());
}
