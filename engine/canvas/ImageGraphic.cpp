/*
 * Turns a sprite, or a plain area without one, into the rectangles that a Graphic draws. The
 * setters only mark what is out of date; BuildShape later fits the picture, cuts both axes into
 * stripes and joins them to at most nine pieces. Each piece pairs a place with its part of the
 * texture. An override sprite wins over the normal one for shape, material and layout wish alike.
 */
#include "engine/canvas/ImageGraphic.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"

namespace Engine {

namespace {

// How a picture lies in its place along one axis: up to three stripes, of which the middle one is stretched.
struct Stripes {
    struct Span {
        float from, length;
    };
    // The same index in both arrays is the same stripe: where it lies, and what it shows of the
    // texture.
    Span place[3], picture[3];

    // The content is what the part of the texture fills of the whole picture; a shadow may reach beyond that.
    Stripes(Span whole, Span content, Span part, float size, float before, float after) {
        // Borders that don't fit shrink together: 30 and 30 in a place of 40 get a factor of 2/3,
        // so 20 each, and nothing is left for the middle.
        const float squeeze = before + after > 0.0f ? Clamp01(whole.length / (before + after)) : 1.0f;
        // From here positions are shares of the whole picture: borders of 20 in a picture of 100
        // end at 0.2 and begin again at 0.8.
        const float first = before / size, last = 1.0f - after / size, end = content.from + content.length;
        const float inner = whole.from + before * squeeze, innerLength = whole.length - (before + after) * squeeze;
        // Maps a share of the picture to its place. Borders keep their own scale and the middle
        // takes up the rest: a picture of 100 with borders of 20, in a place of 200, puts share
        // 0.1 at 10 and share 0.5 at 20 + 0.3 / 0.6 * 160 = 100. Shares below 0 or above 1 go on
        // at the same scale, which lets a shadow reach outside.
        auto findPlace = [&](float share) {
            if (before > 0.0f && share <= first) return inner + (share - first) * size * squeeze;
            if (after > 0.0f && share >= last) return inner + innerLength + (share - last) * size * squeeze;
            return inner + (share - first) / (last - first) * innerLength;
        };
        // The cuts stay within the content, so no stripe asks for texture outside its part. A
        // missing border makes two cuts equal, and the empty stripe is dropped in BuildShape.
        const float cuts[] = {content.from, before > 0.0f ? std::clamp(first, content.from, end) : content.from,
                              after > 0.0f ? std::clamp(last, content.from, end) : end, end};
        // Texture length for one share of the picture: a part 0.25 long that shows half of the
        // picture gives 0.5.
        const float perShare = part.length / content.length;
        for (int i = 0; i < 3; ++i) {
            place[i] = {findPlace(cuts[i]), findPlace(cuts[i + 1]) - findPlace(cuts[i])};
            picture[i] = {part.from + (cuts[i] - content.from) * perShare, (cuts[i + 1] - cuts[i]) * perShare};
        }
    }
};

} // namespace

void ImageGraphic::Describe(Class<ImageGraphic>& type) {
    type.Base<Graphic>();
    type.Property("sprite", &ImageGraphic::GetSprite, &ImageGraphic::SetSprite);
    type.Property("preserveAspect", &ImageGraphic::PreservesAspect, &ImageGraphic::SetPreserveAspect);
    type.Property("borders", &ImageGraphic::GetBorders, &ImageGraphic::SetBorders);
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

void ImageGraphic::SetBorders(Vector4 borders) {
    m_Borders = borders;
    MarkSpriteChanged();
}

// Sprite and borders also decide the layout wish, so a new shape alone would leave the surrounding
// groups with the old size.
void ImageGraphic::MarkSpriteChanged() {
    MarkShapeChanged();
    if (IsActiveAndEnabled()) Layout::Request(GetRect());
}

void ImageGraphic::BuildShape(std::vector<Piece>& pieces) {
    const Sprite* sprite = GetShownSprite().get();
    Rect place = GetRect().GetRect();
    const Vector2 size = sprite ? sprite->GetSize() : Vector2();
    // The smaller scale wins so that both sides fit: 200 by 100 in a place of 100 by 100 becomes
    // 100 by 50, and a pivot of 0.5 leaves 25 below and above. A picture without width or height
    // is not fitted, which would divide by zero.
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
    const Stripes columns({place.x, place.width}, {content.x, content.width}, {part.x, part.width}, whole.x,
                          m_Borders.x, m_Borders.z);
    const Stripes rows({place.y, place.height}, {content.y, content.height}, {part.y, part.height}, whole.y,
                       m_Borders.y, m_Borders.w);
    auto join = [](Stripes::Span x, Stripes::Span y) { return Rect{x.from, y.from, x.length, y.length}; };
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (columns.place[column].length > 0.0f && rows.place[row].length > 0.0f)
                pieces.push_back(
                    {join(columns.place[column], rows.place[row]), join(columns.picture[column], rows.picture[row])});
}

std::shared_ptr<Material> ImageGraphic::GetPictureMaterial() {
    return GetShownSprite() ? GetShownSprite()->GetMaterial() : nullptr;
}

// With borders the picture may be stretched, so only they count: 12 and 12 prefer 24, however wide
// the picture is. The -1 values mean no wish and are passed over by Layout::GetWishes.
LayoutWishes ImageGraphic::GetLayoutWishes(Axis axis) const {
    const float borders = axis == Axis::Horizontal ? m_Borders.x + m_Borders.z : m_Borders.y + m_Borders.w;
    if (borders > 0.0f) return {-1.0f, borders, -1.0f};
    return {-1.0f, GetShownSprite() ? Along(GetShownSprite()->GetSize(), axis) : 0.0f, -1.0f};
}

} // namespace Engine
