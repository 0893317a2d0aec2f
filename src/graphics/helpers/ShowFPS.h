#pragma once
// How many frames a second the game reaches, now and on average, in the developers' overlay.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

#include <string>

class ShowFPS : public Engine::Component {
public:
    static constexpr float UPDATE_INTERVAL = 0.5f;
    static void Describe(Engine::Class<ShowFPS>& type);
    const std::string& GetOutputText() const { return m_OutputText; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    void Draw();

    bool m_ShowFPS = true;
    float m_TimeLeft = UPDATE_INTERVAL;
    float m_AccumulatedTime = 0.0f, m_TotalAccumulated = 0.0f; // sums of frame rates
    int m_Frames = 0, m_TotalFrames = 0;
    std::string m_OutputText;
};

// Marks the place of a readout in a scene. It has no behaviour.
class FPSDisplay : public Engine::Component {};
