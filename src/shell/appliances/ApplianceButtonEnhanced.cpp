/*
 * Adds a masked, repeating animation and small icons to the appliance button. Init loads the
 * animation by the appliance's name, hangs it into the container and masks its sprites; OnUpdate
 * then replays it with a pause after each run. Every part is optional: without an animation, the
 * update does nothing.
 */
#include "shell/appliances/ApplianceButtonEnhanced.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "shell/fitting/WorldSpaceMask.h"

void ApplianceButtonEnhanced::Describe(Engine::Class<ApplianceButtonEnhanced>& type) {
    type.Base<ApplianceButton>().Field("animationsContainer", &ApplianceButtonEnhanced::m_AnimationsContainer);
    type.Field("miniIcons", &ApplianceButtonEnhanced::m_MiniIcons);
    type.Field("maskTexture", &ApplianceButtonEnhanced::m_MaskTexture);
    type.Field("delayBetweenAnimation", &ApplianceButtonEnhanced::m_DelayBetweenAnimation);
    type.Field("loadApplianceAnimation", &ApplianceButtonEnhanced::m_LoadApplianceAnimation);
    type.Field("maskName", &ApplianceButtonEnhanced::m_MaskName);
}

void ApplianceButtonEnhanced::Init(std::string_view applianceType) {
    ApplianceButton::Init(applianceType);
    // The container is checked before loading, because the lines below use it whenever there is an
    // animation. For an appliance called "Mixer" the asset is "ApplianceAnimation_Mixer" and the
    // small icons are "Mixer_MiniIcons".
    if (m_AnimationsContainer && m_LoadApplianceAnimation)
        m_Animation = RecipeAssetsLoader::LoadAssetItem<Engine::ClipPlayer>(
            "ApplianceAnimation_" + std::string(applianceType), "ApplianceButton");
    if (m_Animation) {
        m_Animation->GetObject().SetParent(&m_AnimationsContainer->GetObject(), Engine::Keep::Nothing);
        m_Animation->GetTransform().SetLocalPosition({0.0f, 0.0f, -2.0f});
        SetMask();
    }
    if (m_MiniIcons) m_MiniIcons->SwitchSprite(std::string(applianceType) + MINI_ICONS_SUFFIX);
}

// Needs m_Animation to be set, which Init makes sure of. If the shader isn't found, the sprites
// keep their materials and get no mask component.
void ApplianceButtonEnhanced::SetMask() {
    const auto shader = Engine::Shader::Find(m_MaskName);
    if (!shader) return;
    // Inactive sprites are included, since one that the animation turns on later would otherwise
    // show without a mask.
    for (ZuvekSprite* sprite : m_Animation->GetComponentsInChildren<ZuvekSprite>(Engine::Inactive::Included)) {
        Engine::Material* material = sprite->GetMeshRenderer().GetMaterial();
        if (!material) continue;
        material->SetShader(shader);
        sprite->CheckForOriginalMaterial();
        sprite->GetObject().AddComponent<WorldSpaceMaskApplianceIcons>().SetMask(m_AnimationsContainer.Get(),
                                                                                 m_MaskTexture);
    }
}

void ApplianceButtonEnhanced::OnUpdate() {
    // Time counts only while the animation stands still, so the pause begins at its end and not at
    // its start.
    if (!m_Animation || m_Animation->IsPlaying()) return;
    m_DelayBetweenAnimation -= Engine::Time::Delta();
    if (m_DelayBetweenAnimation > 0.0f) return;
    // The first pause is the one set in the described field; later ones last 1.1 seconds. With
    // frames of 0.5 seconds that goes 0.6, 0.1, -0.4, so it plays on the third, and the excess of
    // 0.4 is dropped.
    m_DelayBetweenAnimation = DELAY_BETWEEN_ANIMATION;
    m_Animation->Play();
}

void ApplianceButtonEnhanced::OnDestroyed() {
    ApplianceButton::OnDestroyed();
    if (m_Animation) std::exchange(m_Animation, nullptr)->Stop();
}
