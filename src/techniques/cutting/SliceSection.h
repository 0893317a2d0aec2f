#pragma once
// One straight cut through a food, to the right or downwards: shows where it goes, hides its mark behind the knife, and
// pushes the slice aside. It lies on the food; its sequence observes it and is told, without a word, when it is cut.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class CuttingTool;
class InterpolationAnimation;
class WaypointPath;
namespace Engine {
class ClipPlayer;
class Renderer;
} // namespace Engine

class SliceSection : public SubjectObserver {
public:
    static void Describe(Engine::Class<SliceSection>& type);

    static constexpr const char* HINT_ARROW_PATH = "Templates/GameScene/Hints/HintArrow";
    static constexpr float HINT_VELOCITY = 300.0f;       // units a second
    static constexpr float HINT_RESET_TIME = 1.0f;       // seconds after the knife has stopped
    static constexpr float CUT_DISPLACEMENT_TIME = 0.5f; // seconds

    // Listens to the knife until the section is disabled.
    virtual void Init(CuttingTool& cuttingTool);
    // Shows the whole mark, where the section stands now.
    virtual void Reset();
    // The one that is to be cut shows its hint.
    bool IsEnabled() const { return m_IsEnabled; }
    void SetIsEnabled(bool isEnabled);

    bool IsHorizontal() const { return m_IsHorizontal; }
    Engine::Transform& CurrentTip() const { return *m_StartTip; }
    Engine::Vector3 GetEndPosition() const;
    float GetDepth() const;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void SetClipTransform();
    virtual void OnToolMoved() { UpdateClipping(); }
    virtual void UpdateClipping();
    virtual void OnSliceSectionFinished();
    virtual void AutoCompleteSliceSection();
    virtual void MoveCutSection();

    virtual void StartHint();
    virtual void RestartHint();
    virtual void StopHint();
    virtual void OnHintUpdated();
    virtual void OnHintCompleted() { m_HintDistance = 0.0f; }

private:
    // In the world, on the axis of the cut.
    float GetCoordinate(const Engine::Transform& transform) const;
    Engine::SceneObject* FindOwnHintArrow() const;
    void MoveHintArrow(Engine::Transform& arrow);

    Engine::Ref<Engine::Transform> m_StartTip, m_EndTip;
    Engine::Ref<Engine::Renderer> m_LineLayer;    // grows behind the hint
    Engine::Ref<Engine::Renderer> m_OverlayLayer; // the mark
    Engine::Ref<Engine::Transform> m_DepthTransform;
    Engine::Ref<Engine::SceneObject> m_SlicePiece;
    Engine::Ref<Engine::ClipPlayer> m_CutAnimation; // what else the piece does on its way
    float m_BladeWidth = 0.0f;
    bool m_IsHorizontal = false;
    bool m_MoveOnCut = false;
    Engine::Vector3 m_CutDisplacement;

    bool m_IsEnabled = false;
    Engine::Ref<WaypointPath> m_HintPath;
    Engine::Ref<CuttingTool> m_CuttingTool;
    Engine::Ref<Engine::Transform> m_MinTip, m_MaxTip;
    Engine::Ref<InterpolationAnimation> m_DisplacementAnimation;
    std::vector<Engine::Vector3> m_HintNodes; // in the world
    float m_HintDistance = 0.0f;              // how far along them the arrow is
    float m_HintTimer = 0.0f;
    bool m_IsRestartingTimer = false;
};
