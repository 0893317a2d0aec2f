#pragma once
// A row of two parts: the left one has a picture's shape, the right one the rest of a parent's width. A side with
// nothing to show gives all of it to the other. Owned by its scene object.

#include "engine/canvas/LinearLayoutGroup.h"

namespace Engine {
class ImageGraphic;
}

class SplitLayoutGroup : public Engine::HorizontalLayoutGroup {
public:
    static void Describe(Engine::Class<SplitLayoutGroup>& type);

    // Height by width.
    static float GetNativeImageInverseAspectRatio(const Engine::ImageGraphic* image, float defaultRatio);

protected:
    void OnCreated() override;
    void MeasureLayout(Engine::Axis axis) override;
    void ArrangeLayout(Engine::Axis axis) override;

private:
    using Rects = std::vector<Engine::Ref<Engine::RectTransform>>;
    static int GetActiveChildrenCount(const Rects& children);
    Engine::Vector2 GetImageSize() const;
    void UpdateTransformSizes();

    Engine::Ref<Engine::ImageGraphic> m_Image;
    Engine::Ref<Engine::RectTransform> m_ParentRectTransform, m_LeftTransform, m_RightTransform;
    Rects m_LeftChildren, m_RightChildren;
    float m_WidthRatio = 0.75f; // of the left part; changed for good when a side is empty
    float m_DefaultInverseRatio = 0.0f;
    float m_ImageAspectRatio = 0.0f;
};
