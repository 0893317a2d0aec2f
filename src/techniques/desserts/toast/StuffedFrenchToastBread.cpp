#include "techniques/desserts/toast/StuffedFrenchToastBread.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "graphics/sprites/ZuvekSprite.h"

using Self = StuffedFrenchToastBread;
using enum Self::eBreadTextures;

void StuffedFrenchToastBread::Describe(Engine::Class<Self>& type) {
    type.Field("breadSprite", &Self::m_BreadSprite).Needed();
    type.Field("berrySprite", &Self::m_BerrySprite).Needed();
    type.Field("whiteBreadRamp", &Self::m_WhiteBreadRamp).Needed();
    type.Field("whiteBreadDippedRamp", &Self::m_WhiteBreadDippedRamp).Needed();
    type.Field("pumpernickelBreadRamp", &Self::m_PumpernickelBreadRamp).Needed();
    type.Field("pumpernickelDippedBreadRamp", &Self::m_PumpernickelDippedBreadRamp).Needed();
    type.Field("raisinRamp", &Self::m_RaisinRamp).Needed();
    type.Field("cranberryRamp", &Self::m_CranberryRamp).Needed();
    type.Field("berriesLayer", &Self::m_BerriesLayer).Needed();
    type.Field("eggBubblesLayer", &Self::m_EggBublesLayer).Needed();
    type.Field("grillAndBurnLayer", &Self::m_GrillAndBurnLayer).Needed();
    type.Field("grilledPumpernickelColor", &Self::m_GrilledPumpernickelColor);
}

Self::eBreadTextures StuffedFrenchToastBread::FindTexture(std::string_view breadId, bool isDipped) {
    if (breadId == "PumpernickelBread") return isDipped ? PUMPERNICKEL_BREAD_DIPPED : PUMPERNICKEL_BREAD;
    if (breadId == "RaisinBread") return isDipped ? RAISIN_BREAD_DIPPED : RAISIN_BREAD;
    if (breadId == "CranberryBread") return isDipped ? CRANBERRY_BREAD_DIPPED : CRANBERRY_BREAD;
    return isDipped ? WHITE_BREAD_DIPPED : WHITE_BREAD;
}

void StuffedFrenchToastBread::SetBreadTexture(eBreadTextures texture) {
    const struct {
        Ramp bread, berries;
        bool isDipped;
    } looks[] = {{m_WhiteBreadRamp, nullptr, false},         {m_WhiteBreadDippedRamp, nullptr, true},
                 {m_PumpernickelBreadRamp, nullptr, false},  {m_PumpernickelDippedBreadRamp, nullptr, true},
                 {m_WhiteBreadRamp, m_RaisinRamp, false},    {m_WhiteBreadDippedRamp, m_RaisinRamp, true},
                 {m_WhiteBreadRamp, m_CranberryRamp, false}, {m_WhiteBreadDippedRamp, m_CranberryRamp, true}};
    const auto& look = looks[size_t(texture)];
    m_BreadSprite->GetMeshRenderer().GetMaterial()->SetTexture(RAMP_TEXTURE_PROPERTY_NAME, look.bread);
    if (look.isDipped) m_EggBublesLayer->SetActive(true);
    if (auto* golden = m_GrillAndBurnLayer->GetComponent<ZuvekSprite>()) {
        const bool isDark = texture == PUMPERNICKEL_BREAD || texture == PUMPERNICKEL_BREAD_DIPPED;
        golden->SetColor(isDark ? m_GrilledPumpernickelColor : Engine::Color::White);
    }
    m_BerriesLayer->SetActive(look.berries != nullptr);
    if (look.berries)
        m_BerrySprite->GetMeshRenderer().GetMaterial()->SetTexture(RAMP_TEXTURE_PROPERTY_NAME, look.berries);
}

void StuffedFrenchToastBread::SetGrilled(bool willGrill) {
    m_EggBublesLayer->SetActive(!willGrill);
    m_GrillAndBurnLayer->SetActive(willGrill);
}
