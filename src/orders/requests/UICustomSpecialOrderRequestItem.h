#pragma once
// A request's icon on the card above a step. When its wish comes true it swells, sparkles, is praised and ticked off.

#include "core/pause/StoppableRoutine.h"
#include "orders/requests/SpecialOrderRequestItem.h"

class InterpolationAnimation;
namespace Engine {
class AudioClip;
class ParticleSystem;
} // namespace Engine

class UICustomSpecialOrderRequestItem : public CustomSpecialOrderRequestItem {
public:
    static constexpr float SCALE_TIME = 0.4f;
    static constexpr float SCALE_MULTIPLIER = 1.3f;
    static constexpr float CONTRACT_DELAY_TIME = 0.35f;

    static void Describe(Engine::Class<UICustomSpecialOrderRequestItem>& type);

protected:
    void OnCreated() override;
    void OnAccomplishedStatusChanged(bool isAccomplished) override;
    void ApplyCheckmark(bool isAccomplished) override {} // it comes in its own time
    virtual void PlayPraiseVO();

private:
    Engine::Routine Celebrate();
    void ScaleTo(Engine::Vector3 scale, float seconds);

    Engine::Ref<Engine::ParticleSystem> m_ParticleSystem;
    std::shared_ptr<Engine::AudioClip> m_CheckmarkSFX;
    Engine::Ref<InterpolationAnimation> m_Animation;
    Engine::Vector3 m_OriginalScale;
    StoppableRoutine m_AnimationCoroutine;
};
