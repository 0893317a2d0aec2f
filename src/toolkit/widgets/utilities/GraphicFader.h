#pragma once
// Fades some graphics in and out together; fingers hit them, or no longer do, when a fade is complete.
// Owned by its scene object.

#include "engine/animation/Easing.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

namespace Engine {
class Graphic;
}

class GraphicFader : public Engine::Component {
public:
    static void Describe(Engine::Class<GraphicFader>& type);

    void FadeIn();
    void FadeOut();
    // A fade that is under way ends without its callback.
    void CrossFadeAlpha(float targetAlpha, float duration, Engine::Ease easeType, Engine::Callback<> onComplete = {});

    float GetAlpha() const; // of the first one
    void SetAlpha(float alpha);
    void SetTargetGraphicRaycastsEnabled(bool isEnabled);

protected:
    void OnStarted() override;

private:
    void OnFadedIn();
    void OnFadedOut();

    std::vector<Engine::Ref<Engine::Graphic>> m_TargetGraphics;
    Engine::Ease m_EaseInType = Engine::Ease::QuadIn, m_EaseOutType = Engine::Ease::QuadOut;
    bool m_IsVisibleOnAwake = true, m_ToggleRaycastTarget = true;
    float m_EaseInDuration = 0.25f, m_EaseOutDuration = 0.25f;
    float m_MaxAlpha = 1.0f, m_MinAlpha = 0.0f;
};
