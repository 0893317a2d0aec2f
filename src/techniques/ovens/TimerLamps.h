#pragma once
// The scale around an oven's knob, for those who read no numbers: a star marks the time, and lamps burn as far as the
// knob has come. It stands in the knob's middle; the knob or the dial tells it the angles, which are below 0.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class AudioClip;
}

class TimerLamps : public Engine::Component {
public:
    static void Describe(Engine::Class<TimerLamps>& type);

    void SetMark(float angle);
    void Show(float angle);

private:
    // Evenly around the knob, clockwise; the rest itself has none.
    std::vector<Engine::Ref<Engine::SceneObject>> m_Lamps;
    Engine::Ref<Engine::Transform> m_Mark; // keeps its distance from the middle
    Engine::Ref<Engine::SceneObject> m_MarkLight;
    std::shared_ptr<Engine::AudioClip> m_MarkSFX;
    float m_MarkAngle = 0.0f;
};
