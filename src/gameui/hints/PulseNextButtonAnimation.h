#pragma once
// Lets the next button breathe, and after ten seconds of silence gives a subclass the word.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class PulseNextButtonAnimation : public Engine::Component {
public:
    static constexpr float PULSE_SIN_VELOCITY = 5.0f;
    static constexpr float DEFAULT_VO_DELAY = 10.0f;
    static constexpr Engine::Vector3 PULSE_SCALE{0.05f, 0.05f, 0.05f};

    void StartPulsing();
    void StopPulsing();
    void PausePrompt() { m_CurrentTimeRemainingToPlayVO = 0.0f; }
    void ResumePrompt() { m_CurrentTimeRemainingToPlayVO = DEFAULT_VO_DELAY; }

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    virtual void PlayCustomVO() {}

private:
    void UpdatePrompt();

    bool m_IsPulsing = false;
    Engine::Vector3 m_InitialScale{1, 1, 1};
    float m_CurrentPulseVelocity = 0.0f; // seconds since the pulsing began
    float m_CurrentTimeRemainingToPlayVO = 0.0f;
};
