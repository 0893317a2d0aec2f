#pragma once
// The slush in a glass. While it rises, a brush sweeps along its surface and paints the colour that is being poured,
// so the glass shows wavy bands in the order in which they came. It stands below its glass.

#include "cooking/mixtures/DynamicLiquidMixture.h"

#include <optional>

class SlushCanvas;
class SlushTopController;

class SlushMixture : public DynamicLiquidMixture {
public:
    static void Describe(Engine::Class<SlushMixture>& type);

    static constexpr float DRAW_TIME_SKIP = 0.01f; // seconds between two strokes

    // Once it isn't, a new level neither paints nor moves the pile.
    bool IsFilling() const { return m_IsFilling; }
    void SetFilling(bool isFilling) { m_IsFilling = isFilling; }
    SlushTopController* GetSlushTopController() const;

    virtual void SetNextColor(Engine::Color color);
    virtual void ClearCanvas();

    void SetMixtureRatio(float ratio) override;
    using DynamicLiquidMixture::Reset;
    void Reset(float ratio) override;

protected:
    void OnCreated() override;
    void RefreshMixture() override;
    void UpdateLiquid() override;
    void UpdateLiquidTop(float ratio) override;

    virtual void UpdateMovementVariables();
    virtual void MoveTarget();
    virtual void TryDraw();

private:
    Engine::Ref<SlushCanvas> m_SlushCanvas;
    Engine::Ref<Engine::Transform> m_MovingBrushTarget;
    Engine::Ref<SlushTopController> m_SlushTopController;
    // The sweep, for each unit from the surface's middle to the wall; the bobbing, in units and radians a second.
    float m_AmplitudeXRatio = 0.96f, m_OmegaXRatio = 0.14f, m_XAmplitudeBuffer = 1.0f;
    float m_AmplitudeY = 15.0f, m_OmegaY = 4.0f;
    float m_MovingTargetYOffSet = -10.0f;

    float m_AmplitudeX = 0.0f, m_OmegaX = 0.0f;
    float m_Angle = 0.0f;                               // seconds of sweeping so far
    float m_SweepAngle = 0.0f;                          // radians
    Engine::Vector3 m_MovingBrushTargetInitialPosition; // in its parent: the glass is moved before it is filled
    std::optional<Engine::Vector2> m_MovingBrushLastPosition;
    float m_DrawTimeSkip = 0.0f;
    Engine::Color m_LiquidTopTargetColor = Engine::Color::White;
    bool m_IsFilling = true;
};

// Its flat surface isn't seen: the pile of its top controller stands in its place.
class TavrinSlushMixture : public SlushMixture {
public:
    void UpdateLiquidColors(Engine::Color color) override;
};
