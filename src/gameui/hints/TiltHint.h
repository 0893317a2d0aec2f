#pragma once
// A picture that rocks, of what tilts: it pours. What is poured starts and stops it.

#include "engine/base/Math.h"
#include "engine/base/Probes.h"
#include "engine/scene/Component.h"
#include "gameui/hints/Hovering.h"

class TiltHint : public Engine::Component, public Engine::ShownHint {
public:
    static void Describe(Engine::Class<TiltHint>& type);

    static constexpr float INACTIVITY_DELAY = 5.0f;
    static constexpr float FIRST_WAIT_DELAY = 3.0f;
    static constexpr float MAX_ANIMATION_DURATION = 3.0f;

    void StartAnimation();
    void StopAnimation();
    void Reset();
    void OnAnimationComplete() { Reset(); }
    void ShowItems();
    void HideItems();

    bool IsHintShown() const override { return m_CurrentDurationTime > 0.0f; }

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { m_StartAnimation = false; }

private:
    void Animate();

    Engine::Ref<Engine::SceneObject> m_TiltObject;
    bool m_StartAnimation = false;
    float m_NextInactivityPrompt = FIRST_WAIT_DELAY; // seconds that are left
    Hovering m_Hovering;
    float m_CurrentDurationTime = 0.0f; // since it began to rock
    Engine::Vector3 m_StartingRotation;
};
