/*
 * Moves a particle system to a given place, lets it emit a burst, and plays a sound if one is set.
 */
#include "orders/stickers/decorating/StickerEffects.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"

using namespace Engine;

static void Burst(ParticleSystem& particles, Vector2 place, int count) {
    // Only x and y follow the sticker; the particles keep the depth the scene gave them.
    particles.GetTransform().SetPosition({place, particles.GetTransform().GetPosition().z});
    particles.Emit(count);
}

void StickerEffects::Describe(Class<StickerEffects>& type) {
    using Self = StickerEffects;
    type.Field("sparkles", &Self::m_Sparkles).Needed().Field("puffs", &Self::m_Puffs).Needed();
    type.Field("particleCount", &Self::m_ParticleCount);
    type.Field("landingSFX", &Self::m_LandingSFX).Field("vanishingSFX", &Self::m_VanishingSFX);
}

void StickerEffects::ShowLanding(Vector2 place) {
    Burst(*m_Sparkles, place, m_ParticleCount);
    // With three clips the landings play 0, 1, 2 and then 0 again. The test for an empty list also
    // keeps the remainder from dividing by zero.
    if (!m_LandingSFX.empty()) AudioManager::Instance().PlaySFX(m_LandingSFX[m_Landings++ % m_LandingSFX.size()]);
}

void StickerEffects::ShowVanishing(Vector2 place) {
    Burst(*m_Puffs, place, m_ParticleCount);
    if (m_VanishingSFX) AudioManager::Instance().PlaySFX(m_VanishingSFX);
}
