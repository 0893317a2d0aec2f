/*
 * Drives an object pool from one table of commands, which serves both as methods registered with
 * the engine and as buttons in an ImGui window. OnCreated makes the pool on the same object and
 * hangs the random placing on its get event and the reset on its release event. m_Instances holds
 * what is out, the latest at the end.
 */
#include "developer/SceneObjectPoolTest.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/developer/DeveloperOverlay.h"
#include "engine/scene/Transform.h"

#include <imgui.h>

using namespace Engine;
using Self = SceneObjectPoolTest;

// A new row is enough for a new command, as Describe and DrawButtons both walk this table. It has
// to be a method without arguments that returns nothing.
static constexpr std::pair<const char*, void (Self::*)()> Commands[] = {{"Clear", &Self::Clear},
                                                                        {"FillFive", &Self::FillFive},
                                                                        {"Get", &Self::Get},
                                                                        {"GetFive", &Self::GetFive},
                                                                        {"Release", &Self::Release},
                                                                        {"ReturnFive", &Self::ReturnFive},
                                                                        {"TemporalFill", &Self::TemporalFill}};

void SceneObjectPoolTest::Describe(Class<SceneObjectPoolTest>& type) {
    type.Field("template", &Self::m_Template).Field("poolName", &Self::m_PoolName);
    type.Field("temporalFillCount", &Self::m_TemporalFillCount);
    type.Field("temporalFillInterval", &Self::m_TemporalFillInterval);
    for (const auto& [name, command] : Commands)
        type.Method(name, command);
}

void SceneObjectPoolTest::OnCreated() {
    m_SceneObjectPool = &GetObject().AddComponent<SceneObjectPool>();
    m_SceneObjectPool->ActionOnGet().Add(this, &Self::RandomizePosition);
    m_SceneObjectPool->ActionOnGet().Add(this, &Self::RandomizeScale);
    m_SceneObjectPool->ActionOnRelease().Add(this, &Self::ResetTransform);
    m_SceneObjectPool->SetContainerName(m_PoolName);
    m_SceneObjectPool->SetTemplate(m_Template);
    // Comes last, so that the listeners, the name and the template are in place when the filling
    // begins.
    TemporalFill();
}

// --- Taking and giving back

void SceneObjectPoolTest::GetFive() {
    for (const SceneObjectPool::Instance& instance : m_SceneObjectPool->Get(5))
        m_Instances.push_back(instance);
}

void SceneObjectPoolTest::Release() {
    // Taking the back of an empty vector is undefined, so with nothing out the command does
    // nothing.
    if (m_Instances.empty()) return;
    m_SceneObjectPool->Release(m_Instances.back());
    m_Instances.pop_back();
}

void SceneObjectPoolTest::ReturnFive() {
    // Gives back a reversed copy: A, B, C return as C, B, A, the order that repeated calls of
    // Release would give.
    m_SceneObjectPool->Release(std::vector(m_Instances.rbegin(), m_Instances.rend()));
    m_Instances.clear();
}

void SceneObjectPoolTest::RandomizePosition(SceneObjectPool::Instance instance) {
    instance->GetTransform().SetLocalPosition(Vector3{Random::Value(), Random::Value(), Random::Value()} * 1000.0f);
}

void SceneObjectPoolTest::RandomizeScale(SceneObjectPool::Instance instance) {
    // One draw serves the three axes, so the shape is kept: 1.5 makes it one and a half times as
    // large each way.
    instance->GetTransform().SetLocalScale(Vector3(1, 1, 1) * Random::Range(0.5f, 2.0f));
}

// Undoes both random steps and any turning, so that nothing of the last use clings to a released
// instance.
void SceneObjectPoolTest::ResetTransform(SceneObjectPool::Instance instance) {
    instance->GetTransform().SetLocalPosition({});
    instance->GetTransform().SetLocalAngles({});
    instance->GetTransform().SetLocalScale({1, 1, 1});
}

// --- The buttons

void SceneObjectPoolTest::OnEnabled() {
    // Paired with the removal in OnDisabled, so the overlay doesn't call a component that is
    // switched off.
    DeveloperOverlay::Drawing().Add(this, &Self::DrawButtons);
}

void SceneObjectPoolTest::OnDisabled() {
    DeveloperOverlay::Drawing().Remove(this, &Self::DrawButtons);
}

void SceneObjectPoolTest::DrawButtons() {
    // ImGui knows a window by its title, so two of these components with the same pool name would
    // draw into one window.
    ImGui::Begin(m_PoolName.c_str(), nullptr, ImGuiWindowFlags_AlwaysAutoResize);
    ImGui::Text("%d out, %d waiting", int(m_Instances.size()), m_SceneObjectPool->CountInactive());
    // Button is true in the frame of the click, so the command runs in the middle of the drawing.
    for (const auto& [name, command] : Commands)
        if (ImGui::Button(name)) (this->*command)();
    ImGui::End();
}
