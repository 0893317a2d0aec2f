#pragma once
// The slush machine as a game. It decides which taps may pour, passes their streams on to the nozzle, and tells when
// the glass is full. It stands asleep in its step's scene; taps and nozzle are below it.

#include "core/observers/SubjectObserver.h"

#include <memory>

class SlushBowl;
class SlushContainer;
class SlushLineController;
class SlushOutputController;
namespace Engine {
class AudioClip;
}

class SlushMachineController : public SubjectObserver {
public:
    static void Describe(Engine::Class<SlushMachineController>& type);

    enum class eSlushEvent { GlassFull = 0 };

    static constexpr const char* PouringSoundTag = "PoorSlush";

    void Init(SlushBowl& glass);

    // False if too many are held, this one among them, or the glass can take no more.
    virtual bool StartSlush(SlushContainer& container);
    virtual void StopSlush(SlushContainer& container);
    // For good.
    virtual void StopAll();

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void OnLineReachedOutput(SlushLineController& controller);
    virtual void OnSlushLineComplete(SlushLineController& controller);
    virtual void PlaySlushOutputSFXLoop();
    virtual void StopSlushOutputSFXLoop();

private:
    enum class Phase { Waiting, Pouring, Full };

    void StopContainerHints();
    void ResetContainerHints();

    std::shared_ptr<Engine::AudioClip> m_SFXStart, m_SFXLoop, m_SFXEnd; // silent without the loop
    Engine::Ref<SlushOutputController> m_SlushOutputController;
    int m_MaxSimultaneousInputs = 2;
    float m_GlassFillSpeed = 0.1f; // glasses a second, however many taps are held

    std::vector<Engine::Ref<SlushContainer>> m_ActiveContainers, m_AllSlushContainers;
    size_t m_FirstHint = 0;   // among all containers
    bool m_ResetHints = true; // they are waiting to show
    Phase m_Phase = Phase::Waiting;
};
