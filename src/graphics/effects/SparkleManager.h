#pragma once
// A burst of sparkles where its object stands, whenever it is asked for one. It makes its particles from a template.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class ParticleSystem;
}

class SparkleManager : public Engine::Component {
public:
    static void Describe(Engine::Class<SparkleManager>& type);

    virtual void Play();
    virtual void InitParticleSystem();

protected:
    void OnStarted() override { InitParticleSystem(); }
    void OnDestroyed() override;

private:
    std::string m_ParticleSystemAssetName = "GenericParticleSystem";
    int m_NbParticles = 30;
    Engine::Color m_ParticleColor;
    float m_ParticleSize = 9.0f;
    Engine::Vector3 m_ParticleAngle;
    Engine::Ref<Engine::ParticleSystem> m_ParticleSystem;
};
