#pragma once
// Shows what the pause holds: a clip, a timer, a glide. For the scene of the same name; the space key pauses.

#include "core/loading/SceneObjectPool.h"
#include "engine/base/Math.h"

class PauseDemonstration : public Engine::Component {
public:
    static void Describe(Engine::Class<PauseDemonstration>& type);

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void Glide(Engine::SceneObject& tray);
    void AddToRow();

    Engine::Ref<Engine::SceneObject> m_Tray, m_Bar;
    Engine::Ref<SceneObjectPool> m_Row;
    std::vector<Engine::Vector2> m_TrayPlaces;
    float m_TimerLength = 1.0f;

    size_t m_NextPlace = 0;
    float m_BarWidth = 0.0f;
    Timer m_Timer{0.0f};
    std::vector<SceneObjectPool::Instance> m_InRow;
};
