#pragma once
// For trying a pool out: what it hands out is strewn about, by buttons in the developers' overlay (F1).
// It stands in the scene "PoolDemonstration".

#include "core/loading/SceneObjectPool.h"

class SceneObjectPoolTest : public Engine::Component {
public:
    static void Describe(Engine::Class<SceneObjectPoolTest>& type);

    void Clear() { m_SceneObjectPool->Clear(); }
    void FillFive() { m_SceneObjectPool->Fill(5); }
    void Get() { m_Instances.push_back(m_SceneObjectPool->Get()); }
    void GetFive();
    void Release();    // the latest
    void ReturnFive(); // all of them
    void TemporalFill() { m_SceneObjectPool->TemporalFill(m_TemporalFillCount, m_TemporalFillInterval); }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void RandomizePosition(SceneObjectPool::Instance instance);
    void RandomizeScale(SceneObjectPool::Instance instance);
    void ResetTransform(SceneObjectPool::Instance instance);
    void DrawButtons();

    std::shared_ptr<Engine::Template> m_Template;
    std::string m_PoolName = "TestPool";
    std::vector<SceneObjectPool::Instance> m_Instances; // those that are out
    int m_TemporalFillCount = 50;
    float m_TemporalFillInterval = 0.5f;
    Engine::Ref<SceneObjectPool> m_SceneObjectPool;
};
