/*
 * Gives a rectangle its size from its content or from a ratio. The content fitter asks for a
 * layout and sets its size when that layout reaches it, one axis at a time; the ratio fitter sets
 * its size at once whenever its rectangle or ratio changes.
 */
#include "engine/canvas/Fitters.h"

#include "engine/base/ScopedFlag.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"

namespace Engine {

void ContentSizeFitter::Describe(Class<ContentSizeFitter>& type) {
    type.Base<CanvasComponent>();
    type.Field("horizontal", &ContentSizeFitter::m_Horizontal).Field("vertical", &ContentSizeFitter::m_Vertical);
}

void ContentSizeFitter::OnEnabled() {
    CanvasComponent::OnEnabled();
    Layout::Request(GetRect());
}

void ContentSizeFitter::OnRectChanged() {
    Layout::Request(GetRect());
}

void ContentSizeFitter::ArrangeLayout(Axis axis) {
    const FitMode mode = axis == Axis::Horizontal ? m_Horizontal : m_Vertical;
    if (mode == FitMode::Unconstrained) return;
    const LayoutWishes wishes = Layout::GetWishes(GetRect(), axis);
    const float size = mode == FitMode::Minimum ? wishes.minimum : wishes.preferred;
    // OnRectChanged asks for another layout, so differences up to 0.01 are left alone.
    if (std::abs(size - Along(GetRect().GetSize(), axis)) > 0.01f) GetRect().SetSize(axis, size); // or it never rests
}

void AspectRatioFitter::Describe(Class<AspectRatioFitter>& type) {
    type.Base<CanvasComponent>();
    type.Field("mode", &AspectRatioFitter::m_Mode);
    type.Property("ratio", &AspectRatioFitter::GetRatio, &AspectRatioFitter::SetRatio);
}

void AspectRatioFitter::SetRatio(float ratio) {
    m_Ratio = ratio;
    if (IsActiveAndEnabled()) Fit();
}

void AspectRatioFitter::OnEnabled() {
    CanvasComponent::OnEnabled();
    Fit();
}

void AspectRatioFitter::Fit() {
    // Setting anchors or size below may come back here through OnRectChanged; the flag stops that.
    // A ratio of zero or less would spoil the division.
    if (m_IsFitting || m_Mode == AspectMode::None || m_Ratio <= 0.0f) return;
    const ScopedFlag fitting(m_IsFitting);
    RectTransform& rect = GetRect();
    Vector2 size = rect.GetSize();
    bool followsWidth = m_Mode == AspectMode::WidthControlsHeight;
    if (m_Mode == AspectMode::FitInParent || m_Mode == AspectMode::EnvelopeParent) {
        if (!rect.GetParent()) return;
        rect.SetAnchors({0.0f, 0.0f}, {1.0f, 1.0f}); // so that it hears of the parent's changes
        size = rect.GetParent()->GetSize();
        // For a parent of 200 by 100 and ratio 1, fitting follows the height and gives 100 by 100,
        // while enveloping follows the width and gives 200 by 200.
        followsWidth = (size.x < size.y * m_Ratio) == (m_Mode == AspectMode::FitInParent);
    }
    rect.SetSize(followsWidth ? Vector2(size.x, size.x / m_Ratio) : Vector2(size.y * m_Ratio, size.y));
}

} // namespace Engine
