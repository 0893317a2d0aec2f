#pragma once
// Lets a renderer breathe as a faint dark veil: something belongs here. Its owner starts and stops it.

#include "engine/base/Probes.h"
#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
}

class FadingHint : public Engine::Component, public Engine::ShownHint {
public:
    static void Describe(Engine::Class<FadingHint>& type);

    static constexpr float HINT_MAX_ALPHA_VALUE = 100.0f / 255.0f;

    Engine::Renderer* Target() const;
    void SetTarget(Engine::Renderer* target);
    // Both do nothing without a target.
    void StartHint();
    void StopHint();
    bool IsHintShown() const override { return m_IsHintActive; }

protected:
    void OnUpdate() override;

private:
    void ShowVeil(float alpha);

    Engine::Ref<Engine::Renderer> m_Hint;
    bool m_IsHintActive = false;
    float m_HintTimer = 0.0f;
};
