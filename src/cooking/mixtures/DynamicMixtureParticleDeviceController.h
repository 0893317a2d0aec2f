#pragma once
// Gives the mixture beside it one of three streams, by the shape of the screen: on a wide one the bowls may stand
// farther apart.

#include "engine/scene/Component.h"

namespace Engine {
class ParticleSystem;
}

class DynamicMixtureParticleDeviceController : public Engine::Component {
public:
    static void Describe(Engine::Class<DynamicMixtureParticleDeviceController>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::ParticleSystem> m_iPhone_16_9, m_iPhone_3_2, m_iPad_4_3;
};
