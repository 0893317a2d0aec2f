#pragma once
// What is seen and heard where a sticker lands, and where one goes. It stands in the step's scene.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Engine {
class AudioClip;
class ParticleSystem;
} // namespace Engine

class StickerEffects : public Engine::Component {
public:
    static void Describe(Engine::Class<StickerEffects>& type);

    void ShowLanding(Engine::Vector2 place);
    void ShowVanishing(Engine::Vector2 place);

private:
    Engine::Ref<Engine::ParticleSystem> m_Sparkles, m_Puffs;
    int m_ParticleCount = 8;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_LandingSFX; // in turn, so that they make a tune
    std::shared_ptr<Engine::AudioClip> m_VanishingSFX;
    size_t m_Landings = 0;
};
