#include "core/loading/SceneObjectPool.h"

#include "engine/base/Text.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"

static constexpr const char* CLONE_TAG = "(Clone)";

void SceneObjectPool::Describe(Engine::Class<SceneObjectPool>& type) {
    type.Field("template", &SceneObjectPool::m_Template);
}

void SceneObjectPool::OnCreated() {
    MakeContainer();
}

// Where the pool is used before it is switched on, the first instance needs it.
void SceneObjectPool::MakeContainer() {
    if (m_Container) return;
    m_Container = &CreateSceneObject("SceneObjectPool");
    m_Container->SetParent(&GetObject(), Engine::Keep::Local);
}

const std::string& SceneObjectPool::GetContainerName() const {
    static const std::string none;
    return m_Container ? m_Container->GetName() : none;
}

void SceneObjectPool::SetContainerName(std::string_view name) {
    if (m_Container) m_Container->SetName(name);
}

void SceneObjectPool::Clear() {
    while (CountInactive() > 0)
        Engine::Destroy(Get().Get());
    m_Pool.Clear();
}

void SceneObjectPool::TemporalFill(int count, float interval) {
    m_TemporalFillTargetCount = std::max(m_TemporalFillTargetCount, count);
    m_TemporalFillTimer.m_OnDone.Clear();
    m_TemporalFillTimer.m_OnDone.Add(this, &SceneObjectPool::OnTemporalFillIntervalElapsed);
    m_TemporalFillTimer.Start(interval);
}

void SceneObjectPool::OnTemporalFillIntervalElapsed() {
    Create();
    if (CountAll() < m_TemporalFillTargetCount) m_TemporalFillTimer.Restart();
}

Engine::SceneObject& SceneObjectPool::CreateSceneObject(std::string_view name) {
    auto& object = Engine::SceneObject::Create(name);
    if (GetComponent<Engine::RectTransform>()) object.AddComponent<Engine::RectTransform>();
    return object;
}

SceneObjectPool::Instance SceneObjectPool::CreateInstance() {
    if (!m_Template) return &CreateSceneObject("SceneObject");
    Engine::SceneObject& copy = m_Template->Make();
    copy.GetTransform().SetLocalPosition({});
    copy.GetTransform().SetLocalAngles({});
    copy.SetName(Engine::Text::Replaced(copy.GetName(), CLONE_TAG, ""));
    return &copy;
}

void SceneObjectPool::OnCreate(Instance instance) {
    if (!instance) return;
    instance->AddComponent<SceneObjectPoolTag>().SetPool(this);
    MakeContainer();
    OnRelease(instance);
}

void SceneObjectPool::OnGet(Instance instance) {
    if (!instance) return;
    instance->SetActive(true);
    if (m_Container) instance->SetParent(nullptr, Engine::Keep::Local);
}

void SceneObjectPool::OnRelease(Instance instance) {
    if (!instance) return;
    instance->SetActive(false);
    if (m_Container) instance->SetParent(m_Container.Get(), Engine::Keep::Local);
}

void SceneObjectPoolTag::Release() {
    if (m_Pool) m_Pool->Release(&GetObject());
}
