#pragma once
// A shower of pieces that falls from above into a bowl, one kind after another across the bowl's width. Whoever makes
// it places and owns it, and is told, without a value, when it is over.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"

namespace Engine {
class ParticleSystem;
}

class DroppableIngredient : public Subject {
public:
    static void Describe(Engine::Class<DroppableIngredient>& type);

    // Once it stands where it falls from: the bowl's bottom, and how wide that is.
    virtual void Init(Engine::Vector3 target, float width);
    virtual void SetParticleSystemWidth(float maxWidth);
    virtual void StartDropping();
    virtual void StopDropping();

protected:
    void OnUpdate() override;
    virtual void OnDropCompleted();

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_ParticleSystems;
    float velocity = 300.0f;

    bool m_IsDropping = false;
    float m_DropTime = 0.0f, m_Timer = 0.0f;
};
