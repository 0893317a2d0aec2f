#pragma once
// Lets confetti fall through the box collider beside it, from its top to its bottom; it hangs in the air during the
// pause, and behind its panel. Its observers are told when it was stopped and the last piece has fallen. It owns the
// pieces, which are used again.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"

#include <vector>

namespace Engine {
class BoxCollider;
class Template;
} // namespace Engine

class Confetti;

class ConfettiMaker : public Subject {
public:
    static constexpr float MIN_POSITION_VELOCITY = 500.0f, MAX_POSITION_VELOCITY = 600.0f;
    static constexpr float MIN_ROTATION_VELOCITY = 30.0f, MAX_ROTATION_VELOCITY = 180.0f;
    static constexpr int SPAWN_RATE = 50; // a second
    static constexpr int INITIAL_DEAD_CONFETTI_COUNT = 50;
    static constexpr float WAY_BEHIND_PAUSE = 25.0f; // else it lies in front of popups, as over the ribbon

    static void Describe(Engine::Class<ConfettiMaker>& type);

    void Begin();
    // Those that are falling go on.
    void End();

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    using Pieces = std::vector<Engine::Ref<Confetti>>;

    void SetActive(bool isActive);
    void AddDeadConfetti();
    // In any of the colours. Weak devices leave out the materials that this takes.
    void Paint(const Confetti& piece) const;
    void MoveInDepth(float way);
    void Spawn();
    // Whether it is still in the box.
    bool Fall(Confetti& piece);
    void MoveConfettis();

    std::vector<std::shared_ptr<Engine::Template>> m_ConfettiTemplates;
    std::vector<Engine::Color> m_RandomColors;

    bool m_IsActive = false, m_WasPaused = false;
    Pieces m_DeadConfettis, m_AliveConfettis;
    Engine::Ref<Engine::BoxCollider> m_BoxCollider;
    float m_LastSpawnTime = 0.0f;
    float m_Time = 0.0f; // since it began
};
