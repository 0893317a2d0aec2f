#pragma once
// One slice of the French toast: grey pictures that ramps make into each kind of bread, dry or soaked, and the layers
// that lie on it. The toast owns it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>

class ZuvekSprite;
namespace Engine {
class Texture;
}

class StuffedFrenchToastBread : public Engine::Component {
public:
    static void Describe(Engine::Class<StuffedFrenchToastBread>& type);

    enum class eBreadTextures {
        WHITE_BREAD = 0,
        WHITE_BREAD_DIPPED,
        PUMPERNICKEL_BREAD,
        PUMPERNICKEL_BREAD_DIPPED,
        RAISIN_BREAD,
        RAISIN_BREAD_DIPPED,
        CRANBERRY_BREAD,
        CRANBERRY_BREAD_DIPPED
    };
    static constexpr const char* RAMP_TEXTURE_PROPERTY_NAME = "_RampTex";

    // A bread that nobody knows is white.
    static eBreadTextures FindTexture(std::string_view breadId, bool isDipped);

    // Once it was soaked, its bubbles stay.
    void SetBreadTexture(eBreadTextures texture);
    // Golden in place of bubbles, or the other way round.
    void SetGrilled(bool willGrill);

private:
    using Ramp = std::shared_ptr<Engine::Texture>;

    Engine::Ref<ZuvekSprite> m_BreadSprite, m_BerrySprite;
    Ramp m_WhiteBreadRamp, m_WhiteBreadDippedRamp, m_PumpernickelBreadRamp, m_PumpernickelDippedBreadRamp;
    Ramp m_RaisinRamp, m_CranberryRamp;
    Engine::Ref<Engine::SceneObject> m_BerriesLayer, m_EggBublesLayer, m_GrillAndBurnLayer;
    Engine::Color m_GrilledPumpernickelColor = Engine::Color::White; // over the golden picture: dark bread stays dark
};
