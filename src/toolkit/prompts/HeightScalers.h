#pragma once
// Rules for the height of a rectangle that no layout group sets. Owned by their scene objects.

#include "engine/canvas/CanvasComponent.h"

// On an upright screen it grows by the screen's ratio, and fills its anchors' width.
class AspectRatioHeightScaler : public Engine::CanvasComponent {
protected:
    void OnCreated() override;
};

class RelativeHeightScaler : public Engine::CanvasComponent {
public:
    static void Describe(Engine::Class<RelativeHeightScaler>& type);

protected:
    void OnRectChanged() override;

private:
    Engine::Ref<Engine::RectTransform> m_ContainerRect;
    float m_PercentOfContainer = 1.0f; // a share
};

class UIScaleToParent : public Engine::CanvasComponent {
protected:
    void OnRectChanged() override;
};
