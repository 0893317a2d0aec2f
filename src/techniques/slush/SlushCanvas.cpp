#include "techniques/slush/SlushCanvas.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/Collider.h"

using Engine::Vector2;

void SlushCanvas::Describe(Engine::Class<SlushCanvas>& type) {
    type.Base<Canvas>().Field("collider2D", &SlushCanvas::m_Collider2D).Needed();
}

Vector2 SlushCanvas::ToTexturePosition(Vector2 targetPosition, bool& isInsideTexture) const {
    isInsideTexture = m_Renderer && GetCanvasTexture() && m_Collider2D && m_Collider2D->Covers(targetPosition);
    if (!isInsideTexture) return {};
    const Engine::Bounds bounds = m_Renderer->GetBounds();
    const Vector2 place = targetPosition - bounds.Min().XY(), scale = GetTextureScale();
    const auto toPixel = [](float share, int pixels, float repeats) {
        return std::floor(Engine::Clamp01(share) * float(pixels) * repeats);
    };
    return {toPixel(place.x / bounds.Size().x, GetCanvasTexture()->GetWidth(), scale.x),
            toPixel(place.y / bounds.Size().y, GetCanvasTexture()->GetHeight(), scale.y)};
}

void SlushCanvas::SetClippingTopPosition(float position) {
    if (Engine::Material* material = m_Renderer ? m_Renderer->GetMaterial() : nullptr)
        material->SetNumber("_PositionTop", position);
}
