#pragma once
// Copies of a template, or empty objects, that wait under a hidden child until they are needed.
// It owns those that wait; one that is out belongs to whoever has it, and finds back through its SceneObjectPoolTag.

#include "core/loading/Pool.h"
#include "core/timing/Timer.h"
#include "engine/scene/Component.h"

namespace Engine {
class Template;
}

class SceneObjectPool : public Engine::Component {
public:
    static void Describe(Engine::Class<SceneObjectPool>& type);
    using Instance = Engine::Ref<Engine::SceneObject>;

    void SetTemplate(std::shared_ptr<Engine::Template> made) { m_Template = std::move(made); }
    const std::string& GetContainerName() const;
    void SetContainerName(std::string_view name);

    int CountAll() const { return m_Pool.CountAll(); }
    int CountActive() const { return m_Pool.CountActive(); }
    int CountInactive() const { return m_Pool.CountInactive(); }
    // Told after the pool has done its own part.
    Engine::Event<Instance>& ActionOnCreate() { return m_Pool.ActionOnCreate; }
    Engine::Event<Instance>& ActionOnGet() { return m_Pool.ActionOnGet; }
    Engine::Event<Instance>& ActionOnRelease() { return m_Pool.ActionOnRelease; }

    void Create() { m_Pool.Create(); }
    void Fill(int count) { m_Pool.Fill(count); }
    Instance Get() { return m_Pool.Get(); }
    std::vector<Instance> Get(int count) { return m_Pool.Get(count); }
    void Release(Instance element) { m_Pool.Release(element); }
    void Release(const std::vector<Instance>& elements) { m_Pool.Release(elements); }
    // Destroys those that wait.
    void Clear();
    // Makes one every so many seconds until there are so many.
    void TemporalFill(int count, float interval);
    void UpdateTemporalFillTimer() { m_TemporalFillTimer.Update(); }

protected:
    void OnCreated() override;
    void OnUpdate() override { UpdateTemporalFillTimer(); }

private:
    void MakeContainer();
    Engine::SceneObject& CreateSceneObject(std::string_view name);
    Instance CreateInstance();
    void OnCreate(Instance instance);
    void OnGet(Instance instance);
    void OnRelease(Instance instance);
    void OnTemporalFillIntervalElapsed();

    std::shared_ptr<Engine::Template> m_Template;
    Pool<Instance> m_Pool{[this] { return CreateInstance(); },
                          {this, &SceneObjectPool::OnCreate},
                          {this, &SceneObjectPool::OnGet},
                          {this, &SceneObjectPool::OnRelease}};
    Instance m_Container;
    Timer m_TemporalFillTimer{0.0f};
    int m_TemporalFillTargetCount = 0;
};

// On each instance: the way back.
class SceneObjectPoolTag : public Engine::Component {
public:
    SceneObjectPool* GetPool() const { return m_Pool.Get(); }
    void SetPool(SceneObjectPool* pool) { m_Pool = pool; }
    // Nothing happens if the pool is gone.
    void Release();

private:
    Engine::Ref<SceneObjectPool> m_Pool;
};
