#pragma once
// The motor on which a jar stands. It counts how long the player blends: long enough and then let go is a success, and
// far too long makes the lid fly. Its step's screen owns it, mounts the jar and observes it; its kinds add the control.

#include "recipes/items/ApplianceTool.h"

#include <memory>

class BlenderContentController;
class Flash;
class HintAnimation;
namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class BlenderBase : public ApplianceTool {
public:
    static void Describe(Engine::Class<BlenderBase>& type);

    // Observers are told IDLE when it wants its jar and lid, SUCCESS and FAILED.
    enum class eState { IDLE = 0, BLENDING = 1, BLENDING_ENOUGH = 2, SUCCESS = 3, WAITING_FOR_RESET = 4, FAILED = 5 };

    static constexpr const char* EXPLOSION_ANIMATION_NAME = "explosion";
    static constexpr float BLENDER_MAX_SPEED = 1.0f;
    // The share of the way to its speed that it makes in a thirtieth of a second.
    static constexpr float ACCERATING_LOW_PASS_FILTER_FACTOR = 0.025f;
    static constexpr float DECCERATING_LOW_PASS_FILTER_FACTOR = 1.0f / 30.0f;
    static constexpr float BLENDER_CAP_POP_DURATION = 0.5f;
    static constexpr float SHAKE_AMPLITUDE_MODIFIER = 5.0f, SHAKE_SPEED_MODIFIER = 50.0f;
    static constexpr float TIME_BETWEEN_FAIL_AND_RESET = 0.5f;

    Engine::Transform& BlenderAnchor() const { return *m_BlenderAnchor; } // where the jar stands
    Engine::Transform& CapAnchor() const { return *m_CapAnchor; }
    Engine::SceneObject* BlenderCap() const { return m_BlenderCap.Get(); }
    eState GetCurrentState() const { return m_CurrentState; }

    // Switching it on begins anew.
    void EnableAppliance(bool isEnabled) override;
    void Reset() override;
    void OnItemDisplayed() override;

protected:
    void OnUpdate() override;
    void OnDestroyed() override;

    // --- For its kinds

    // The configuration's "…Duration" and "…TimeOut".
    void ReadTimes(const std::string& kind, float defaultDuration, float defaultTimeOut);
    // Blending may be done in several goes.
    virtual void OnBlend();
    virtual void OnStopBlend();
    bool IsBlending() const { return m_CurrentState == eState::BLENDING || m_CurrentState == eState::BLENDING_ENOUGH; }
    bool IsWaitingForPlayer() const { return m_IsSwitchedOn && m_CurrentState == eState::IDLE; }
    void ApproachSpeed(float speed, float factor);

    // --- How it ends

    virtual void OnBlendEnough();
    virtual void OnBlendSuccess();
    virtual void OnBlendFailed();
    virtual void SetForcedExplosionColor(Engine::Color color);
    virtual void OnExplosionEnded();
    virtual void BlenderReset();
    virtual void OnBlendingSequenceComplete();

    virtual void ResetInactivityHint();
    virtual void StopInactivityHint();

private:
    void FindJar();
    void UseIceExplosion();
    void Shake();
    void PlayBlendingExplosionAnimation();
    void PopCap();
    void StopSound();
    void StopLetGoHint();

    Engine::Ref<Engine::Transform> m_BlenderAnchor, m_CapAnchor;
    Engine::Ref<Engine::SceneObject> m_BlenderCap;
    Engine::Ref<Engine::ClipPlayer> m_ExplosionAnimation;
    std::string m_ExplosionAnimationName = EXPLOSION_ANIMATION_NAME;
    std::shared_ptr<Engine::AudioClip> m_ExplosionSFX, m_LoopSFXBlendStart, m_LoopSFXBlendLoop, m_LoopSFXBlendEnd;
    float m_TimeBetweenFailAndReset = TIME_BETWEEN_FAIL_AND_RESET;
    Engine::Ref<Flash> m_FlashAnimation;
    Engine::Ref<HintAnimation> m_InactivityHint;
    Engine::Ref<HintAnimation> m_LetGoHint; // runs while letting go would win

    float m_BlendDuration = 0.0f, m_BlendTimeOut = 0.0f;
    eState m_CurrentState = eState::IDLE;
    bool m_IsSwitchedOn = false;
    float m_BlendingSpeed = 0.0f;
    float m_BlendTimer = 0.0f, m_ResetTimer = 0.0f;
    Engine::Vector3 m_InitialPosition;
    Engine::Ref<BlenderContentController> m_BlenderController;
    bool m_LoopSFXStarted = false;
};
