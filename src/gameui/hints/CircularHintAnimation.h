#pragma once
// A picture that turns round its middle, fading in and out: stir, crank.

#include "engine/base/Math.h"
#include "gameui/hints/HintAnimation.h"

namespace Engine {
class Renderer;
}

class CircularHintAnimation : public HintAnimation {
public:
    static void Describe(Engine::Class<CircularHintAnimation>& type);

    void SetClockwise(bool isClockwise) { m_Clockwise = isClockwise; }
    void Reset() override;

protected:
    void OnStarted() override;
    void HideItems() override;
    void ShowItems() override;
    void UpdateAnimation() override;

private:
    void SetAlpha(float alpha);

    Engine::Ref<Engine::SceneObject> m_HintPlane;
    Engine::Ref<Engine::Transform> m_Arrows; // drawn clockwise; mirrored for the other way
    float m_NumberOfTurns = 2.0f;            // in one showing
    float m_FadeTime = 1.0f;
    float m_Angle = 0.0f;
    Engine::Vector3 m_EulerAngle; // how the picture lies; it turns about z
    float m_DegPerSec = 1.0f;
    bool m_IsFaded = false;
    bool m_Clockwise = true;
    std::vector<Engine::Renderer*> m_Renderers; // only while they are faded; kept so that no frame asks for memory
};
