#pragma once
// Makes its object throb in short bursts with a pause between them, to draw the eye.

#include "engine/base/Math.h"
#include "engine/base/Probes.h"
#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
template <class T>
class Class;
} // namespace Engine

class PulseHint : public Engine::Component, public Engine::ShownHint {
public:
    static void Describe(Engine::Class<PulseHint>& type);

    // Forced, a burst begins anew. With a delay it comes after the usual pause.
    virtual void StartPulsing(bool forcePulsing, bool withDelay);
    // Concerns this hint only without a container, or if that is its own object. A hint that wants a tap on itself
    // obeys only such a one, or force; force also leaves out the way back to its size.
    virtual void StopPulsing(bool forceStop, bool tapInput, const Engine::SceneObject* container);
    bool IsPulsing() const { return m_IsPulsing; }

    bool IsHintShown() const override { return m_IsPulsing; }

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    enum class Stroke { None, Up, Down, Back };

    void PulseUp();
    void BeginStroke(Stroke stroke);
    void UpdateStroke();
    Engine::Vector3 GetStrokeTarget() const;
    void ShowHintSprite(bool isShown);
    void TakeInitialScale();

    float m_MaxScale = 1.1f, m_MinScale = 0.9f; // of the object's own size
    float m_PulseDuration = 0.5f;               // seconds, up or down
    int m_NbPulse = 2;
    bool m_IsLooping = true; // without end, if there is no pause between bursts
    float m_DelayBetweenLoop = 5.0f;
    bool m_RequiresDirectTapToStopPulsing = false;
    Engine::Ref<Engine::Renderer> m_HintSprite;

    bool m_IsPulsing = false;
    float m_CurrentDelayBetweenLoop = 0.0f;
    Engine::Vector3 m_InitialScale{1, 1, 1};
    bool m_HasInitialScale = false;
    int m_CurrentNbPulse = 0;
    // It moves itself: an interpolation would make a new object for each stroke, on a screen that stands idle.
    Stroke m_Stroke = Stroke::None;
    float m_StrokeTime = 0.0f;
    Engine::Vector3 m_StrokeStart;
};
