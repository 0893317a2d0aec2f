#include "techniques/canvases/eating/Crumbs.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/ColorExtensions.h"

#include <numeric>

using namespace Engine;

namespace {

constexpr float Shading = 0.2f;

void Tint(ParticleSystem& emitter, Color color) {
    const auto& shared = emitter.GetSharedMaterial();
    if (!shared || !shared->HasProperty("_BaseColor")) return emitter.SetStartColor(color);
    Material& material = *emitter.GetMaterial();
    material.SetColor(Color::White.WithAlpha(color.a));
    material.SetColor("_BaseColor", color);
    material.SetColor("_HighlightColor", ColorExtensions::Lighten(color, Shading));
    material.SetColor("_OutlineColor", ColorExtensions::Darken(color, Shading));
}

} // namespace

void Crumbs::Describe(Class<Crumbs>& type) {
    type.Field("particles", &Crumbs::m_Particles).Needed().Field("colors", &Crumbs::m_Colors);
}

void Crumbs::Explode() {
    constexpr float BiteRadius = 30.0f;
    const Vector2 bite = GetTransform().GetPosition().XY();
    std::vector<Color> around;
    for (const Spot& spot : m_Spots)
        if (Distance(spot.place, bite) < BiteRadius) around.push_back(spot.color);
    Explode(around.empty() ? m_Colors : around);
}

void Crumbs::Explode(const std::vector<Color>& crumbsColors) {
    m_AvailableIndexes.resize(m_Particles.size());
    std::iota(m_AvailableIndexes.begin(), m_AvailableIndexes.end(), 0);
    for (int i = 0; i < PARTICLES_COUNT && !m_AvailableIndexes.empty(); ++i) {
        const auto picked = m_AvailableIndexes.begin() + Random::Range(0, int(m_AvailableIndexes.size()));
        ParticleSystem& emitter = *m_Particles[*picked];
        m_AvailableIndexes.erase(picked);
        Tint(emitter,
             crumbsColors.empty() ? Color::White : crumbsColors[size_t(Random::Range(0, int(crumbsColors.size())))]);
        emitter.Emit(INDIVIDUAL_CRUMBS_COUNT);
    }
}
