/*
 * Pools of objects that each carry one image or text. WidgetPool sets up the pool, names each new
 * instance and asks AddWidget, which the derived pools supply, for its graphic. Take hands an
 * instance to a parent.
 */
#include "toolkit/widgets/utilities/WidgetPools.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"

void WidgetPool::Describe(Engine::Class<WidgetPool>& type) {
    type.Base<SceneObjectPool>().Field("raycastTarget", &WidgetPool::m_RaycastTarget);
    type.Field("fillInterval", &WidgetPool::m_FillInterval).Field("fillCount", &WidgetPool::m_FillCount);
    type.Field("instanceName", &WidgetPool::m_InstanceName);
}

void WidgetPool::OnCreated() {
    // Take may get here before the engine does. The flag lets the first call do the work, so that
    // the callback and the fill aren't set up twice.
    if (std::exchange(m_IsSetUp, true)) return;
    SceneObjectPool::OnCreated();
    SetContainerName(GetClass().GetName());
    // Added before the fill starts, so that the instances it makes get their widget too.
    ActionOnCreate().Add(this, &WidgetPool::OnInstanceCreated);
    TemporalFill(m_FillCount, m_FillInterval);
}

void WidgetPool::OnInstanceCreated(Instance instance) {
    instance->SetName(m_InstanceName);
    AddWidget(*instance).SetReceivesHits(m_RaycastTarget);
}

Engine::SceneObject& WidgetPool::Take(Engine::SceneObject& parent) {
    OnCreated();
    Engine::SceneObject& instance = *Get();
    instance.SetParent(&parent, Engine::Keep::Local);
    return instance;
}

void ZUIImagePool::Describe(Engine::Class<ZUIImagePool>& type) {
    type.Base<WidgetPool>().Field("preserveAspect", &ZUIImagePool::m_PreserveAspect);
}

Engine::Graphic& ZUIImagePool::AddWidget(Engine::SceneObject& instance) {
    auto& image = instance.AddComponent<ZUIImage>();
    image.SetPreserveAspect(m_PreserveAspect);
    return image;
}

void ZUITextPool::Describe(Engine::Class<ZUITextPool>& type) {
    type.Base<WidgetPool>().Field("fontData", &ZUITextPool::m_FontData).Field("color", &ZUITextPool::m_Color);
}

Engine::Graphic& ZUITextPool::AddWidget(Engine::SceneObject& instance) {
    auto& text = instance.AddComponent<ZUIText>();
    text.SetFontData(m_FontData);
    text.SetColor(m_Color);
    return text;
}
