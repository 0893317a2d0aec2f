/*
 * Loads a particle system by its asset name, hangs it under this object and gives it the authored
 * size, colour and angle. That happens once at the start; afterwards `Play` emits a batch from the
 * same system whenever it is called. All of it depends on one reference: while that is empty,
 * playing and stopping do nothing.
 */
#include "graphics/effects/SparkleManager.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"

void SparkleManager::Describe(Engine::Class<SparkleManager>& type) {
    type.Field("particleSystemAssetName", &SparkleManager::m_ParticleSystemAssetName)
        .Field("nbParticles", &SparkleManager::m_NbParticles)
        .Field("particleColor", &SparkleManager::m_ParticleColor)
        .Field("particleSize", &SparkleManager::m_ParticleSize)
        .Field("particleAngle", &SparkleManager::m_ParticleAngle);
}

void SparkleManager::InitParticleSystem() {
    m_ParticleSystem = RecipeAssetsLoader::LoadAssetItem<Engine::ParticleSystem>(m_ParticleSystemAssetName);
    // A failed load ends here and leaves the reference empty, which the other methods check.
    if (!m_ParticleSystem) return;
    m_ParticleSystem->GetObject().SetParent(&GetObject(), Engine::Keep::Local);
    Engine::Transform& transform = m_ParticleSystem->GetTransform();
    // The template may bring a position of its own; clearing it puts the particles at this
    // object's origin. The angles are relative to this object too.
    transform.SetLocalPosition({});
    transform.SetLocalAngles(m_ParticleAngle);
    m_ParticleSystem->SetStartSize(m_ParticleSize);
    m_ParticleSystem->SetStartColor(m_ParticleColor);
}

void SparkleManager::Play() {
    if (!m_ParticleSystem) return;
    // Emission is switched on first, then the batch is added, 30 particles unless authored
    // otherwise.
    m_ParticleSystem->SetEmitting(true);
    m_ParticleSystem->Emit(m_NbParticles);
}

void SparkleManager::OnDestroyed() {
    if (m_ParticleSystem) m_ParticleSystem->Stop();
}
