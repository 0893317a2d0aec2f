#pragma once
// What gives its own rectangle a size where no group does: that of its content, or that of a ratio.
// Owned by their scene objects.

#include "engine/canvas/CanvasComponent.h"
#include "engine/data/FieldType.h"

namespace Engine {

enum class FitMode { Unconstrained, Minimum, Preferred };
inline EnumMembers MembersOf(FitMode) {
    return {{"Unconstrained", 0}, {"Minimum", 1}, {"Preferred", 2}};
}

class ContentSizeFitter : public CanvasComponent {
public:
    static void Describe(Class<ContentSizeFitter>& type);

protected:
    void OnEnabled() override;
    void OnRectChanged() override;
    void ArrangeLayout(Axis axis) override;
    bool SizesItself() const override { return true; }

private:
    FitMode m_Horizontal = FitMode::Unconstrained, m_Vertical = FitMode::Unconstrained;
};

enum class AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };
inline EnumMembers MembersOf(AspectMode) {
    return {
        {"None", 0}, {"WidthControlsHeight", 1}, {"HeightControlsWidth", 2}, {"FitInParent", 3}, {"EnvelopeParent", 4}};
}

class AspectRatioFitter : public CanvasComponent {
public:
    static void Describe(Class<AspectRatioFitter>& type);

    // Width by height.
    float GetRatio() const { return m_Ratio; }
    void SetRatio(float ratio);

protected:
    void OnEnabled() override;
    void OnRectChanged() override { Fit(); }

private:
    void Fit();

    AspectMode m_Mode = AspectMode::None;
    float m_Ratio = 1.0f;
    bool m_IsFitting = false;
};

} // namespace Engine
