#pragma once
// The nozzle of the slush machine. It mixes the colours that reach it, runs a line of its own down to the glass, and
// keeps the accounts: what was asked for at the taps, what has landed, and when the glass is full.

#include "engine/scene/Routine.h"
#include "techniques/slush/SlushLineController.h"

class SlushBowl;
namespace Engine {
class ParticleSystem;
}

class SlushOutputController : public SlushLineController {
public:
    static void Describe(Engine::Class<SlushOutputController>& type);

    enum class eOutputEvent { Complete = 0 }; // told once

    // More than a full glass: some of it is still in the tubes when the taps close.
    static constexpr float FILL_COMPLETE_VALUE = 1.14f;
    // But one that looks full is full, once it has stood so many seconds without a finger on a tap.
    static constexpr float FullValue = 0.93f, RestTime = 1.0f;

    void Init(float fillSpeed) { m_FillSpeed = fillSpeed; } // glasses a second
    void SetSlushBowl(SlushBowl* glass);

    bool IsPouring() const { return m_IsPouring; } // slush lands in the glass
    virtual bool CanFill() const { return m_CurrentFillRatio + m_FutureFillRatio < m_FillCompleteValue; }
    // For each frame in which a tap is held. False if the glass can take no more.
    bool TryFill();

    // A tube's stream has reached it; has run dry.
    void Add(SlushLineController& controller);
    void Remove(SlushLineController& controller);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnUpdate() override;

private:
    void Fill();
    void AverageColors();
    float CalculateTime() const; // of the fall to the surface
    Engine::Routine WaitAndPour(float time, Engine::Color color);
    Engine::Routine WaitAndStop(float time);

    Engine::Ref<Engine::ParticleSystem> m_ParticleSystem;
    float m_FillCompleteValue = FILL_COMPLETE_VALUE;

    Engine::Ref<SlushBowl> m_SlushBowl;
    std::vector<Engine::Ref<SlushLineController>> m_ActiveOutputs; // in the order of their arrival
    Engine::Color averageColor = Engine::Color::White;
    float m_FillSpeed = 0.0f;
    float m_CurrentFillRatio = 0.0f; // has landed
    float m_FutureFillRatio = 0.0f;  // is on its way
    float m_RestedFor = 0.0f;
    bool m_IsPouring = false;
    bool m_Active = true;
};

// The nozzle of the fair's machine.
class TavrinSlushOutputController : public SlushOutputController {};
