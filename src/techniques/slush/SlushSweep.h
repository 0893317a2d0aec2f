#pragma once
// Shares what is in a jar among the tanks of the slush machine in one sweep: the finger pulls the jar along above them,
// and at each tank on its way it waits until that has its share. It stands on the jar, asleep until its step begins.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "engine/base/Value.h"

#include <memory>

class Bowl;
class DragHintAnimation;
class DynamicMixture;
class TouchableObject;
namespace Engine {
class AudioClip;
class Transform;
} // namespace Engine

class SlushSweep : public SubjectObserver {
public:
    static void Describe(Engine::Class<SlushSweep>& type);

    enum class eSweepEvent { Taken = 0, Waiting = 1, Done = 2 };

    static constexpr const char* PouringSoundTag = "SlushSweep";

    // Each tank has a transferAnchor, where the jar hovers to pour into it.
    void Begin(const Engine::Transform& home, const std::vector<Engine::Ref<Bowl>>& tanks);
    // At whatever moment. What isn't poured stays in the jar.
    void End();
    // Back into the jar with all that the last sweep has poured.
    void TakeBack();

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    enum class Phase { Asleep, Waiting, Carried, Pouring, Done };
    struct Tank {
        Engine::Ref<Bowl> bowl;
        float missing; // of all that was in the jar
        bool IsFull() const;
        Engine::Vector3 JarPlace() const;
    };

    void OnLetGo();
    const Tank* FindUnfilled(bool isFarthest) const; // else the nearest
    bool IsAboveMachine(Engine::Vector3 place) const;
    Tank& FindNearest(float x);
    // On the way there, where it has to wait.
    Tank* FindNextStop(float from, float to);
    void UpdatePhase(bool isPouring);
    void ShowTheWay();
    void PourInto(Tank& tank);
    void OnLevelFallen();
    void UpdateSound();

    Engine::Ref<TouchableObject> m_TouchableObject;
    Engine::Ref<DragHintAnimation> m_Hint;
    std::shared_ptr<Engine::AudioClip> m_PouringSFXLoop;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_TankFullSFX; // for the first, the second, …
    float m_Speed = 560.0f;                                        // above the machine, a second

    Engine::Ref<Bowl> m_Jar;
    Engine::Ref<DynamicMixture> m_Mixture;
    std::vector<Tank> m_Tanks;
    Tank* m_Filling = nullptr;           // among them
    Engine::OrderedMap<float> m_Content; // of the full jar
    Engine::Vector3 m_Home, m_Goal;      // where the player wants it
    Engine::Vector3 m_TouchStart;
    float m_StartLevel = 0.0f, m_LastLevel = 0.0f;
    float m_SinceLastDrop = 0.0f;
    bool m_IsHeld = false, m_IsSounding = false;
    Phase m_Phase = Phase::Asleep;
};
