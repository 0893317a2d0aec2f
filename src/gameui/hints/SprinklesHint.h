#pragma once
// Lets sprinkles twinkle over the area of its renderer, which itself stays unseen. Whoever waits for sprinkles owns it.

#include "engine/base/Math.h"
#include "engine/base/Probes.h"
#include "engine/scene/Component.h"

namespace Engine {
class ParticleSystem;
}

class SprinklesHint : public Engine::Component, public Engine::ShownHint {
public:
    static constexpr const char* TEMPLATE_PATH = "Templates/GameScene/Sprinkles/SprinklesHint";
    static constexpr float EMISSION_RATIO = 9.206068e-05f; // particles a second for each square unit
    static constexpr float MIN_EMISSION = 3.0f;
    static constexpr Engine::Vector3 LOCAL_POSITION{0.0f, 0.0f, -4.0f};

    void StartAnimation();
    void StopAnimation();
    void SetAlpha(float alpha); // of its own renderer
    bool IsHintShown() const override { return m_IsRunning; }

protected:
    void OnStarted() override;

private:
    Engine::Ref<Engine::ParticleSystem> m_ParticleHint;
    bool m_IsRunning = false; // it may be asked before its first frame
};
