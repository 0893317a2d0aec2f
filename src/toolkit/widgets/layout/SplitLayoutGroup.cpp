/*
 * Sizes the two halves of a row from the parent's width, the spacing, a width ratio and the
 * picture's proportions. MeasureLayout turns them into a preferred height, and ArrangeLayout into
 * the sizes of both halves, around the base class's own work. Both go through GetImageSize and
 * thus share m_WidthRatio, which arranging may rewrite, so a later measurement can give another
 * height.
 */
#include "toolkit/widgets/layout/SplitLayoutGroup.h"

#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"

void SplitLayoutGroup::Describe(Engine::Class<SplitLayoutGroup>& type) {
    using Self = SplitLayoutGroup;
    type.Base<HorizontalLayoutGroup>().Field("image", &Self::m_Image);
    type.Field("parentRectTransform", &Self::m_ParentRectTransform).Needed();
    type.Field("leftTransform", &Self::m_LeftTransform).Field("rightTransform", &Self::m_RightTransform);
    type.Field("leftChildren", &Self::m_LeftChildren).Field("rightChildren", &Self::m_RightChildren);
    type.Field("widthRatio", &Self::m_WidthRatio).Field("defaultInverseRatio", &Self::m_DefaultInverseRatio);
}

// Without an image, a sprite or a positive width the default is returned, which also avoids
// dividing by zero. A sprite of 1600 by 900 gives 0.5625.
float SplitLayoutGroup::GetNativeImageInverseAspectRatio(const Engine::ImageGraphic* image, float defaultRatio) {
    const Engine::Vector2 size = image && image->GetSprite() ? image->GetSprite()->GetSize() : Engine::Vector2();
    return size.x > 0.0f ? size.y / size.x : defaultRatio;
}

int SplitLayoutGroup::GetActiveChildrenCount(const Rects& children) {
    return int(
        std::ranges::count_if(children, [](const auto& child) { return child && child->GetObject().IsActive(); }));
}

void SplitLayoutGroup::OnCreated() {
    // Read once at creation, so a sprite that is swapped later doesn't change the row's shape.
    m_ImageAspectRatio = GetNativeImageInverseAspectRatio(m_Image.Get(), m_DefaultInverseRatio);
}

// With a parent 1000 wide, spacing 20, ratio 0.75 and inverse aspect 0.5, the result is 735 by
// 367.5. Callers must have checked the parent first.
Engine::Vector2 SplitLayoutGroup::GetImageSize() const {
    const float width = (m_ParentRectTransform->GetSize().x - GetSpacing()) * m_WidthRatio;
    return {width, width * m_ImageAspectRatio};
}

void SplitLayoutGroup::MeasureLayout(Engine::Axis axis) {
    auto* element = GetComponent<Engine::LayoutElement>();
    // The height is set before the base class measures, so that its vertical pass can take it into
    // account.
    if (axis == Engine::Axis::Vertical && element && m_ParentRectTransform)
        element->SetPreferredHeight(GetImageSize().y);
    HorizontalLayoutGroup::MeasureLayout(axis);
}

void SplitLayoutGroup::ArrangeLayout(Engine::Axis axis) {
    if (m_ParentRectTransform) UpdateTransformSizes(); // so that they are placed by the sizes that they get
    HorizontalLayoutGroup::ArrangeLayout(axis);
    // Repeated so that these sizes stand, whatever the base arrangement did to them.
    if (m_ParentRectTransform) UpdateTransformSizes();
}

void SplitLayoutGroup::UpdateTransformSizes() {
    const int left = GetActiveChildrenCount(m_LeftChildren), right = GetActiveChildrenCount(m_RightChildren);
    const bool areAllActive = left == int(m_LeftChildren.size()) && right == int(m_RightChildren.size());
    // An empty list counts as all active, so a side that lists no children doesn't by itself end
    // the split.
    const bool isSplit = areAllActive || (left > 0 && right > 0);
    auto findRatio = [](int active, size_t listed) { return listed ? float(active) / float(listed * listed) : 0.0f; };
    if (!isSplit)
        m_WidthRatio = left == 0 ? findRatio(right, m_RightChildren.size()) : findRatio(left, m_LeftChildren.size());

    const float whole = m_ParentRectTransform->GetSize().x;
    // Must follow the ratio's update above, because both width and height are computed from it.
    const auto [width, height] = GetImageSize();
    if (m_LeftTransform) m_LeftTransform->SetSize({isSplit ? width : left > 0 ? whole : 0.0f, height});
    // In the example of 1000, 20 and 735 the right half gets 245. When neither side has an active
    // child and the row isn't split, both widths are zero.
    if (m_RightTransform)
        m_RightTransform->SetSize({isSplit ? whole - GetSpacing() - width : right > 0 ? whole : 0.0f, height});
}
