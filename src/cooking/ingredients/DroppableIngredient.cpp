/*
 * Times a set of particle systems so that their pieces fall from this object's height to a target,
 * then tells the observers. Init works out the timing from the object's position, so it has to be
 * placed first, and StartDropping comes after Init. From then on OnUpdate counts the time until
 * the drop is over.
 */
#include "cooking/ingredients/DroppableIngredient.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void DroppableIngredient::Describe(Class<DroppableIngredient>& type) {
    type.Base<Subject>().Field("velocity", &DroppableIngredient::velocity);
    type.Field("particleSystems", &DroppableIngredient::m_ParticleSystems).Needed();
}

void DroppableIngredient::Init(Vector3 target, float width) {
    if (m_ParticleSystems.empty()) return;
    // At a velocity of 300, a height of 600 gives a fall of 2 seconds. That is also each piece's
    // lifetime, so it vanishes as it reaches the target.
    const float fallTime = std::abs(GetTransform().GetPosition().y - target.y) / velocity;
    for (size_t i = 0; i < m_ParticleSystems.size(); ++i) {
        ParticleSystem& system = *m_ParticleSystems[i];
        // Spreads the starts over one second: three systems begin at 0, 1/3 and 2/3.
        system.SetStartDelay(float(i) / float(m_ParticleSystems.size()));
        system.SetStartLifetime(fallTime);
        system.SetStartSpeed(velocity);
    }
    m_DropTime = fallTime + m_ParticleSystems.front()->GetDuration();
    SetParticleSystemWidth(width);
}

void DroppableIngredient::SetParticleSystemWidth(float maxWidth) {
    // The piece size is taken off the width, so 300 with pieces of 20 gives a scale of 280.
    for (const auto& system : m_ParticleSystems)
        system->GetTransform().SetLocalScale({maxWidth - m_ParticleSystems.front()->GetStartSize(), 1.0f, 1.0f});
}

void DroppableIngredient::StartDropping() {
    for (const auto& system : m_ParticleSystems)
        system->Play();
    m_Timer = 0.0f;
    m_IsDropping = true;
}

void DroppableIngredient::StopDropping() {
    for (const auto& system : m_ParticleSystems)
        system->Stop();
    m_IsDropping = false;
}

void DroppableIngredient::OnUpdate() {
    // The timer stands still during a pause.
    if (!m_IsDropping || PauseManager::Instance().IsPaused()) return;
    m_Timer += Time::Delta();
    if (m_Timer >= m_DropTime) OnDropCompleted();
}

void DroppableIngredient::OnDropCompleted() {
    // Stopping first leaves an observer free to start the next drop from its notification.
    StopDropping();
    NotifyObservers({});
}
