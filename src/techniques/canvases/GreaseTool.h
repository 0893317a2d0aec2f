#pragma once
// The tools that grease a mould or a plate. The step's screen owns the one in hand, and tells it of its canvases.

#include "techniques/canvases/RevealingTool.h"

class HintAnimation;
class RevealingCanvas;
namespace Engine {
class Collider;
}

class GreaseTool : public RevealingTool {
public:
    static void Describe(Engine::Class<GreaseTool>& type);

    const std::vector<Engine::Ref<RevealingCanvas>>& GetCanvas() const { return m_Canvas; }
    void SetCanvas(std::vector<Engine::Ref<RevealingCanvas>> canvases) { m_Canvas = std::move(canvases); }

private:
    std::vector<Engine::Ref<RevealingCanvas>> m_Canvas;
};

// Butter that is used up as the greasing goes on, and squeaks while it moves.
class GreaseButter : public GreaseTool {
public:
    static void Describe(Engine::Class<GreaseButter>& type);

    static constexpr float DEPTH_OFFSET = -0.1f;
    static constexpr float TOUCH_MOVED_NORMAL_SFX_THRESHOLD = 2.0f;
    static constexpr const char* NORMAL_SFX_TAG = "ButterMovedNormal";
    static constexpr float INTERVAL_BETWEEN_REFRESH = 0.5f;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    float GetProgress() const;
    void SetRubbing(bool isRubbing);

    Clip m_ButterTouchBeganSFX, m_ButterTouchMovedNormalSFX;
    float m_MinLocalScale = 0.0f;

    bool m_ButterMoving = false, m_IsRubbing = false, m_IsLifted = false;
    Engine::Vector2 m_LastTouchPosition;
    float m_Travel = 0.0f; // since the last look at it
    double m_Timer = 0.0;  // the time of that look
    Engine::Vector3 m_OriginalToolScale{1, 1, 1};
};

// Butter that comes on a plate, which goes out of the way once the butter is taken.
class FryGreaseTool : public GreaseButter {
public:
    static void Describe(Engine::Class<FryGreaseTool>& type);
    static constexpr float PLATE_MOVEMENT_DURATION = 0.2f;

    Engine::Transform* StaticVisuals() const { return m_StaticVisuals.Get(); }
    void OnTouchMoved(const TouchEvent& evt) override;

protected:
    void OnStarted() override;

private:
    Engine::Ref<HintAnimation> m_Hint;
    Engine::Ref<Engine::Transform> m_Plate, m_PlateHiddenAnchor, m_StaticVisuals;
    Engine::Ref<Engine::Collider> m_OriginCollider;
    bool m_HasLeftOrigin = false;
};
