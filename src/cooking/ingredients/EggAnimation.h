#pragma once
// The show of an egg that is opened: its content falls, grows long on the way and wide as it lands, and slides on from
// there.

#include "cooking/ingredients/animations/SpoonAnimation.h"

class EggSlideAnimation;

class EggAnimation : public SpoonAnimation {
public:
    static void Describe(Engine::Class<EggAnimation>& type);

protected:
    void OnStarted() override;
    void SetTargetPosition() override;
    void SetDroppingTime() override;
    void UpdateDrop() override;
    void OnTargetReached() override;
    void OnAddAnimationEnded() override;

private:
    Engine::Vector3 GetLandingPosition() const {
        return {m_StartDropPosition.x, m_TargetPosition.y, m_TargetPosition.z};
    }

    Engine::Ref<EggSlideAnimation> m_EggSlideAnimation;
    Engine::Vector3 m_EggContentMaxScaling{1, 1, 1};
    Engine::Vector3 m_InitialLocalScale{1, 1, 1};
};
