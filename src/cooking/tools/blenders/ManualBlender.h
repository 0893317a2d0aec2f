#pragma once
// A blender that runs while its crank is turned, and as fast. Its step's screen owns it.

#include "cooking/tools/blenders/BlenderBase.h"

class CrankingBehaviour;

class ManualBlender : public BlenderBase {
public:
    static void Describe(Engine::Class<ManualBlender>& type);

    static constexpr const char* HANDLE_ANIMATION_NAME = "handle_rotation";
    static constexpr float DEFAULT_HANDLE_ROTATION_SPEED = 1.0f;

    void EnableAppliance(bool isEnabled) override;
    void Reset() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnBlend() override;
    void OnStopBlend() override;

    virtual void UpdateHandle(float handleSpeed); // turns a second
    virtual void PlayHint(bool play);

private:
    bool TurnsClockwise() const;

    Engine::Ref<CrankingBehaviour> m_CrankingBehaviour;
    Engine::Ref<Engine::ClipPlayer> m_HandleAnimation; // one turn in a second
    std::string m_HandleAnimationName = HANDLE_ANIMATION_NAME;
    bool m_InvertedHandleAnimation = false;
    float m_HandleRotationSpeed = DEFAULT_HANDLE_ROTATION_SPEED;
    Engine::Ref<HintAnimation> m_Hint;
    float m_TimeSinceTurn = 0.0f;
};
