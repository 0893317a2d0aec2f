#pragma once
// The crumbs that fly from a bite, in the colours of the dish. The eating canvas moves it to each bite.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {
class ParticleSystem;
}

class Crumbs : public Engine::Component {
public:
    static constexpr int PARTICLES_COUNT = 3;         // emitters in a burst
    static constexpr int INDIVIDUAL_CRUMBS_COUNT = 3; // crumbs of each
    static void Describe(Engine::Class<Crumbs>& type);

    void SetColors(std::vector<Engine::Color> colors) { m_Colors = std::move(colors); }
    // Of a dish that is known only by its looks: each bite takes the colours that lie around it.
    struct Spot {
        Engine::Vector2 place; // in the world
        Engine::Color color;
    };
    void SetSpots(std::vector<Spot> spots) { m_Spots = std::move(spots); }
    void Explode();
    // Each emitter takes one of them; without any the crumbs are white.
    void Explode(const std::vector<Engine::Color>& crumbsColors);

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_Particles;
    std::vector<Engine::Color> m_Colors;
    std::vector<Spot> m_Spots;
    std::vector<size_t> m_AvailableIndexes;
};
