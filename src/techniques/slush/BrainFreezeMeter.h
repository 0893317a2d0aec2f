#pragma once
// Shows how warm the drinker's head still is: full and in its first colour without a freeze, empty and in its last
// when frozen. The screen for drinking feeds it.

#include "engine/base/Math.h"
#include "gameui/panels/Meter.h"

namespace Engine {
class Renderer;
}

class BrainFreezeMeter : public VerticalMeter {
public:
    static void Describe(Engine::Class<BrainFreezeMeter>& type);

    void UpdateRatio(float ratio) override;

protected:
    void OnStarted() override;

private:
    Engine::Ref<Engine::Renderer> m_BottomRenderer; // the bulb
    Engine::Color m_StartColor, m_EndColor;
};
