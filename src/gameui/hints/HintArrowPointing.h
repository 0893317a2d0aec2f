#pragma once
// A pointer that hovers beside the time on an oven's clock to which it should be set.

#include "engine/base/Math.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/Hovering.h"

#include <vector>

class HintArrowPointing : public HintAnimation {
public:
    static void Describe(Engine::Class<HintArrowPointing>& type);

    static constexpr float MAX_ANIMATION_DURATION = 3.0f;
    // Where the clock's hand stands after so many minutes.
    enum BakingTimerAngle {
        NONE = 0,
        FIFTEEN_DEGREES = 90,
        THIRTY_DEGREES = 180,
        FORTYFIVE_DEGREES = 270,
        FIFTHYFIVE_DEGREES = 330,
        SIXTY_DEGREES = 360
    };

    // Counts from the next start. 0 is the full turn.
    virtual void SetMaxAngle(float angle);

    void StartAnimation() override;
    void StopAnimation() override;
    void Reset() override;

    bool IsHintShown() const override { return m_CurrentDurationTime > 0.0f; }

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnAnimationComplete() override { Reset(); }
    void HideItems() override;
    void ShowItems() override;
    virtual void UpdateArrow();

private:
    void PlaceArrow();

    // For 15, 30, 45, 55 and 60 minutes. The pointer's parent stands at the origin.
    std::vector<Engine::Ref<Engine::Transform>> m_AnglePositions;
    Engine::Ref<Engine::SceneObject> m_PointingArrow;
    float m_MaxAngle = SIXTY_DEGREES;
    Hovering m_Hovering;
    float m_CurrentDurationTime = 0.0f; // since it began to hover
    Engine::Vector3 m_StartingRotation, m_AnimationVector;
};
