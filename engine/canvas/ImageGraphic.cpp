#include "engine/canvas/ImageGraphic.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"

namespace Engine {

void ImageGraphic::Describe(Class<ImageGraphic>& type) {
    type.Base<Graphic>();
    type.Property("sprite", &ImageGraphic::GetSprite, &ImageGraphic::SetSprite);
    type.Property("preserveAspect", &ImageGraphic::PreservesAspect, &ImageGraphic::SetPreserveAspect);
}

void ImageGraphic::SetSprite(std::shared_ptr<Sprite> sprite) {
    if (m_Sprite == sprite) return;
    m_Sprite = std::move(sprite);
    MarkSpriteChanged();
}

void ImageGraphic::SetOverrideSprite(std::shared_ptr<Sprite> sprite) {
    if (m_OverrideSprite == sprite) return;
    m_OverrideSprite = std::move(sprite);
    MarkShapeChanged();
}

void ImageGraphic::SetPreserveAspect(bool preservesAspect) {
    m_PreservesAspect = preservesAspect;
    MarkShapeChanged();
}

void ImageGraphic::MarkSpriteChanged() {
    MarkShapeChanged();
    if (IsActiveAndEnabled()) Layout::Request(GetRect());
}

void ImageGraphic::BuildShape(std::vector<Piece>& pieces) {
    const Sprite* sprite = GetShownSprite().get();
    Rect place = GetRect().GetRect();
    const Vector2 size = sprite ? sprite->GetSize() : Vector2();
    if (m_PreservesAspect && size.x > 0.0f && size.y > 0.0f) { // the free room lies on both sides as the pivot says
        const float scale = std::min(place.width / size.x, place.height / size.y);
        const Vector2 fitted = size * scale, pivot = GetRect().GetPivot();
        place = {place.x + (place.width - fitted.x) * pivot.x, place.y + (place.height - fitted.y) * pivot.y, fitted.x,
                 fitted.y};
    }
    if (!sprite) {
        pieces.push_back({place, {0.0f, 0.0f, 1.0f, 1.0f}});
        return;
    }
    const auto& [part, content, whole, middle] = sprite->GetPlacement();
    pieces.push_back({{place.x + content.x * place.width, place.y + content.y * place.height,
                       content.width * place.width, content.height * place.height},
                      part});
}

std::shared_ptr<Material> ImageGraphic::GetPictureMaterial() {
    return GetShownSprite() ? GetShownSprite()->GetMaterial() : nullptr;
}

LayoutWishes ImageGraphic::GetLayoutWishes(Axis axis) const {
    return {-1.0f, GetShownSprite() ? Along(GetShownSprite()->GetSize(), axis) : 0.0f, -1.0f};
}

} // namespace Engine
