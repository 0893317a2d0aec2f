#pragma once
// Turns the pin's way up and down into the growth of the dough, finishes strokes that were nearly done, and shows the
// way when nothing happens. It stands in the step's scene, whose screen gives it dough and pin and observes it.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class RollableDough;
class RollingPin;

class RollingController : public SubjectObserver {
public:
    static void Describe(Engine::Class<RollingController>& type);

    // Observers are told each change.
    enum class eRollingState { Rolling = 0, Stopped = 1, Completed = 2 };

    static constexpr float ROLLING_COMPLETION_THRESHOLD_VALUE = 1.0f;
    static constexpr float SCALE_SPEED_THRESHOLD = 0.000245f;
    static constexpr float HINT_DELAY = 1.5f;

    // The dough first; the pin once it lies where its first stroke, upwards, begins.
    void SetDessert(RollableDough& dough);
    void SetRollingPin(RollingPin& pin);
    // 0 to 1. A half that the pin hasn't been on counts as nothing.
    float RollingCompletion() const { return (m_TopCompletion + m_BottomCompletion) * 0.5f; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnUpdate() override;
    virtual void SetState(eRollingState state);
    virtual void ReduceStartingDough(float rollingCompletion);
    virtual void StartHintAnimation();

private:
    // By as much as the pin has moved since the last time.
    void Roll();
    // Gives how far that half is done.
    float Expand(Engine::Transform& half, Engine::Transform* lump, float distance);
    void OnRollingStopped();
    void AutoComplete();
    void EndAutoComplete();
    Engine::Vector3 GetTarget() const;
    void SwapTarget();
    void ResetHints();

    float m_RollingCompletionThresholdValue = ROLLING_COMPLETION_THRESHOLD_VALUE;
    float m_ScaleSpeedThreshold = SCALE_SPEED_THRESHOLD; // for each unit of the way
    float m_StartingDoughAlphaReductionStart = 0.245f, m_StartingDoughAlphaReductionEnd = 0.25f;
    float m_AutoCompletePercent = 0.75f;

    Engine::Ref<RollingPin> m_Tool;
    Engine::Ref<RollableDough> m_Dessert;
    eRollingState m_CurrentState = eRollingState::Stopped;
    float m_TopCompletion = 0.0f, m_BottomCompletion = 0.0f;
    float m_RolledHeight = 0.0f; // where the pin was the last time
    bool m_TargetIsTop = true;
    bool m_IsAutoCompleting = false;
    float m_HintDelay = HINT_DELAY;
    bool m_HintIsPlaying = false;
};
