#pragma once
// The button of a better appliance: it shows at work what it can do, inside the button's round window.

#include "shell/appliances/ApplianceButton.h"

namespace Engine {
class Texture;
}

class ApplianceButtonEnhanced : public ApplianceButton {
public:
    static void Describe(Engine::Class<ApplianceButtonEnhanced>& type);

    static constexpr float DELAY_BETWEEN_ANIMATION = 1.1f;
    static constexpr const char* MINI_ICONS_SUFFIX = "_MiniIcons";
    static constexpr const char* DEFAULT_MASK_SHADER_NAME = "Zuvek Studios/World Space Mask";

    void Init(std::string_view applianceType) override;

protected:
    void OnUpdate() override;
    void OnDestroyed() override;
    virtual void SetMask();

private:
    Engine::Ref<Engine::Transform> m_AnimationsContainer; // the middle of the window
    Engine::Ref<Engine::ClipPlayer> m_Animation;          // the template "ApplianceAnimation_NAME"
    Engine::Ref<ZuvekSprite> m_MiniIcons;
    std::shared_ptr<Engine::Texture> m_MaskTexture;
    float m_DelayBetweenAnimation = DELAY_BETWEEN_ANIMATION; // what is left of the present one
    bool m_LoadApplianceAnimation = true;
    std::string m_MaskName = DEFAULT_MASK_SHADER_NAME;
};
