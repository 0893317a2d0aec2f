#pragma once
// A knife that the child pushes along one straight cut: the finger sets how far, and each kind of knife follows in its
// own way. The step's screen owns it; a slicing sequence leads it from cut to cut and observes it.

#include "recipes/items/ApplianceTool.h"

#include <memory>
#include <optional>

class TouchableObject;
namespace Engine {
class AudioClip;
}

class CuttingTool : public ApplianceTool {
public:
    static void Describe(Engine::Class<CuttingTool>& type);

    // What its observers are told.
    enum class eCuttingEvents {
        ToolTouchBegan = 0,
        ToolMoved = 1,
        ToolTouchEnded = 2,
        TargetReached = 3,
        CuttingStopped = 4
    };
    static constexpr float SFX_RATIO_THRESHOLD = 0.2f;
    static constexpr float AUTO_COMPLETE_SLICING_VELOCITY = 150.0f; // units a second

    // A cut from where the knife stands to a place of the world. One without a length is done in the next frame.
    virtual void StartSlicing(Engine::Vector3 target);
    virtual void StopSlicing() { m_IsSlicing = false; }
    float CuttingRatio() const { return m_CurrentRatio; }
    virtual float AutoCompleteSlicingVelocity() const { return m_AutoCompleteSlicingVelocity; }
    // Between two cuts it stays touchable: a stroke that comes early is made up for. Switched off it forgets all.
    void SetTouchable(bool isTouchable);
    bool IsStrokeEarly() const { return m_EarlyStroke.has_value(); }

    void EnableAppliance(bool isEnabled) override;
    void Reset() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    // --- The finger

    virtual void OnToolTouchBegan();
    virtual void OnToolTouchMoved();
    virtual void OnToolTouchEnded();
    Engine::Vector2 GetTouchPosition() const { return m_TouchPosition; }
    bool IsMovingTowardsTarget(Engine::Vector2 touch) const;
    // Only what the finger moved along the cut counts, and the target never goes back.
    virtual void SetTargetRatio(Engine::Vector2 touch);

    // --- The knife

    // This frame's part of the way to the target ratio.
    void Advance(float velocity);
    virtual void MoveTowardsTarget(float ratio);
    virtual void OnToolMoved() {}
    virtual void OnToolReachedTargetRatio();
    virtual void AutoCompleteCut();

    virtual void PlaySlicingSFX();
    virtual void StopSlicingSFX();

    bool m_IsSlicing = false;          // on its way to the target ratio
    float m_CurrentTargetRatio = 0.0f; // how far the finger has pushed

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;
    // What a finger does while the knife is still busy with the cut before, or on its way.
    struct EarlyStroke {
        Engine::Vector2 from, to;
        bool isOver = false;
    };

    void TakeUpEarlyStroke();
    void PlayEndOfCutSFX();
    void PlayRandomSFXIfDue();

    Engine::Ref<TouchableObject> m_TouchableObject;
    std::vector<Clip> m_RandomSFX;
    Clip m_SlicingLoopSFX;
    std::vector<Clip> m_OrderedEndOfCutSFX; // chosen by how many sounds the cut has made
    bool m_UseSFXPerCut = false;
    int m_SFXPerCut = 1;
    float m_AutoCompleteRatio = 1.0f; // let go beyond it, the knife finishes by itself
    float m_AutoCompleteSlicingVelocity = AUTO_COMPLETE_SLICING_VELOCITY;

    Engine::Vector3 m_StartPosition, m_TargetPosition;
    float m_DistanceToTarget = 0.0f;
    float m_CurrentRatio = 0.0f;
    // The cut as the finger has to make it; its start moves on with the finger.
    Engine::Vector2 m_StartTouch, m_ProjectedTargetPosition;
    Engine::Vector2 m_TouchPosition;
    std::optional<EarlyStroke> m_EarlyStroke;
    bool m_IsWaitingForFinger = false; // or following it
    bool m_IsAutoCompleting = false;
    bool m_IsPlayingSLicingSFX = false;
    int m_SFXPlayCount = 0;
    float m_SFXIterator = SFX_RATIO_THRESHOLD; // of the cut, from one random sound to the next
};
