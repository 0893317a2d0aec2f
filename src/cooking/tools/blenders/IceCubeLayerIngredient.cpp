/*
 * Shows a pile of cubes one by one, then fades, clips and measures it while it is blended. A drop
 * starts the delay timer; once that is done the reveal timer starts, and OnUpdate switches on the
 * next cube in turn until the index reaches the end of the list. Both timers advance only in
 * OnUpdate, so a pause holds them still. Without cubes the two height queries answer with the
 * pile's own height.
 */
#include "cooking/tools/blenders/IceCubeLayerIngredient.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

namespace {

float GetHeight(const Ref<ZuvekSprite>& cube) {
    return cube->GetTransform().GetPosition().y;
}

float GetHalfSize(const Ref<ZuvekSprite>& cube) {
    return cube->GetMeshRenderer().GetBounds().extents.y;
}

} // namespace

void IceCubeLayerIngredient::Describe(Class<IceCubeLayerIngredient>& type) {
    type.Base<BlenderLayer>()
        .Field("iceCubesBottomOffset", &IceCubeLayerIngredient::m_IceCubesBottomOffset)
        .Field("revealTime", &IceCubeLayerIngredient::m_RevealTime)
        .Field("revealDelayTime", &IceCubeLayerIngredient::m_RevealDelayTime);
    type.Field("iceCubes", &IceCubeLayerIngredient::m_IceCubes).Needed();
}

void IceCubeLayerIngredient::OnCreated() {
    BlenderLayer::OnCreated();
    // Dividing by at least one keeps an empty list from dividing by zero. With 2.5 seconds and 10
    // cubes the step is 0.25 seconds.
    m_TimeBetweenReveal = m_RevealTime / float(std::max<size_t>(m_IceCubes.size(), 1));
    m_RevealDelayTimer.m_OnDone.Add(this, &IceCubeLayerIngredient::OnRevealTimerDone);
}

void IceCubeLayerIngredient::Reset() {
    Hide(0.0f);
    m_LayerIndex = 0;
    m_IsRevealing = false;
}

// --- Cube by cube

void IceCubeLayerIngredient::OnRevealTimerDone() {
    if (m_IceCubes.empty()) return;
    m_IsRevealing = true;
    m_IceCubeTimer.Start(m_RevealTime);
}

void IceCubeLayerIngredient::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_IsRevealing) {
        m_IceCubeTimer.Update();
        // Cube i is due after i steps, so the first appears at once and the last of 10 at 2.25
        // seconds. One frame reveals at most one cube; after a long frame the others catch up
        // frame by frame.
        if (m_IceCubeTimer.TimeSpent() >= m_TimeBetweenReveal * float(m_LayerIndex)) RevealLayer(m_LayerIndex++);
        m_IsRevealing = m_LayerIndex < int(m_IceCubes.size());
    }
    m_RevealDelayTimer.Update();
}

void IceCubeLayerIngredient::RevealLayer(int index) {
    if (size_t(index) < m_IceCubes.size()) m_IceCubes[size_t(index)]->GetObject().SetActive(true);
}

// --- Blending

void IceCubeLayerIngredient::Show() {
    for (const auto& cube : m_IceCubes) {
        cube->GetObject().SetActive(true);
        cube->ChangeAlpha(1.0f);
    }
}

void IceCubeLayerIngredient::Hide(float ratio) {
    for (const auto& cube : m_IceCubes) {
        if (ratio != 0.0f)
            cube->ChangeAlpha(1.0f - ratio);
        else
            cube->GetObject().SetActive(false);
    }
}

void IceCubeLayerIngredient::RemoveContent() {
    for (const auto& cube : std::exchange(m_IceCubes, {}))
        Destroy(&cube->GetObject());
}

void IceCubeLayerIngredient::SetBottom(Vector3 point) {
    for (const auto& cube : m_IceCubes)
        if (Material* material = cube->GetMeshRenderer().GetMaterial()) material->SetNumber("_PositionMin", point.y);
}

// Takes the cube with the highest centre, revealed or not, and adds half its height: a centre at
// 120 with an extent of 15 gives 135.
float IceCubeLayerIngredient::GetHighestIceCubePosition() const {
    const auto cube = std::ranges::max_element(m_IceCubes, {}, GetHeight);
    return cube == m_IceCubes.end() ? GetTransform().GetPosition().y : GetHeight(*cube) + GetHalfSize(*cube);
}

float IceCubeLayerIngredient::GetLowestIceCubeHeight() const {
    const auto cube = std::ranges::min_element(m_IceCubes, {}, GetHeight);
    if (cube == m_IceCubes.end()) return GetTransform().GetPosition().y;
    return m_IceCubesBottomOffset + GetHeight(*cube) - GetHalfSize(*cube);
}
