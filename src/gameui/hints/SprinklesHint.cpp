/*
 * Covers the area of the renderer beside it with a particle system made from a template, and turns
 * that renderer's own material transparent. Starting and stopping may come before the particles
 * exist: the wish is then only noted in m_IsRunning, and OnStarted carries it out once the system
 * is made.
 */
#include "gameui/hints/SprinklesHint.h"

#include "engine/base/Log.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void SprinklesHint::OnStarted() {
    SetAlpha(0.0f);
    const auto* renderer = GetComponent<Renderer>();
    const auto particles = Resources::Load<Template>(TEMPLATE_PATH);
    if (renderer && particles) m_ParticleHint = particles->Make(&GetObject()).GetComponent<ParticleSystem>();
    if (!m_ParticleHint) {
        Log::Error("'{0}' needs a renderer, and particles in {1}.", GetObject().GetPath(), TEMPLATE_PATH);
        return;
    }
    const Vector3 size = renderer->GetBounds().extents * 2.0f;
    m_ParticleHint->GetTransform().SetLocalPosition(LOCAL_POSITION);
    m_ParticleHint->GetTransform().SetScale({size.x, size.y, 1.0f});
    // The rate grows with the area but has a floor: 400 by 300 units give about 11 particles a
    // second, while 100 by 100 would give 0.9 and are raised to 3.
    m_ParticleHint->SetRate(std::max(MIN_EMISSION, size.x * size.y * EMISSION_RATIO));
    if (m_IsRunning)
        StartAnimation();
    else
        StopAnimation();
}

void SprinklesHint::StartAnimation() {
    m_IsRunning = true;
    if (!m_ParticleHint) return;
    m_ParticleHint->GetObject().SetActive(true);
    m_ParticleHint->Clear();
    m_ParticleHint->Play();
}

void SprinklesHint::StopAnimation() {
    m_IsRunning = false;
    if (!m_ParticleHint) return;
    m_ParticleHint->Stop();
    m_ParticleHint->GetObject().SetActive(false);
}

void SprinklesHint::SetAlpha(float alpha) {
    auto* renderer = GetComponent<Renderer>();
    if (Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetAlpha(alpha);
}
