/*
 * Draws dots, lines and polygon outlines for developers through Dear ImGui. While enabled, a gizmo
 * listens to the developer overlay's drawing event; DrawForAllCameras then calls the Draw of the
 * derived class for each camera that qualifies, and ToOverlay turns world points into overlay
 * places. Two timers, updated in OnUpdate, end the hiding and the gizmo's life.
 */
#include "graphics/helpers/Gizmo.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/developer/DeveloperOverlay.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/FlatColliders.h"
#include "engine/scene/Transform.h"

#include <imgui.h>

#include <algorithm>

using Engine::Vector3;

void Gizmo::Describe(Engine::Class<Gizmo>& type) {
    type.Field("isAutoDestroy", &Gizmo::m_IsAutoDestroy)
        .Field("autoDestroyDelay", &Gizmo::m_AutoDestroyDelay)
        .Field("color", &Gizmo::m_Color);
}

std::vector<Engine::Ref<Engine::Camera>>& Gizmo::IgnoredCameras() {
    static Engine::Static<std::vector<Engine::Ref<Engine::Camera>>> cameras;
    return *cameras;
}

void Gizmo::OnEnabled() {
    Engine::DeveloperOverlay::Drawing().Add(this, &Gizmo::DrawForAllCameras);
}
void Gizmo::OnDisabled() {
    Engine::DeveloperOverlay::Drawing().Remove(this, &Gizmo::DrawForAllCameras);
}

void Gizmo::OnStarted() {
    m_HideTimer.SetHandlingPauseManager(true);
    m_HideTimer.m_OnDone.Add(this, &Gizmo::Unhide);
    if (!m_IsAutoDestroy) return;
    m_AutoDestroyTimer.SetHandlingPauseManager(true);
    m_AutoDestroyTimer.m_OnDone.Add(this, &Gizmo::DestroyGizmo);
    // The delay is read here once, so a later SetAutoDestroyDelay leaves the running timer alone.
    m_AutoDestroyTimer.Start(m_AutoDestroyDelay);
}

void Gizmo::OnUpdate() {
    // Switching m_IsAutoDestroy off later holds the countdown. A hidden gizmo is counted down too.
    if (m_IsAutoDestroy) m_AutoDestroyTimer.Update();
    m_HideTimer.Update();
}

void Gizmo::Hide(float hiddenTime) {
    m_IsHidden = true;
    m_HideTimer.Start(hiddenTime);
}

void Gizmo::DestroyGizmo() {
    Engine::Destroy(&GetObject());
}

void Gizmo::DrawForAllCameras() {
    if (m_IsHidden) return;
    const auto& ignored = IgnoredCameras();
    // Cameras that draw into a texture are left out, since the list belongs to the screen. With
    // two cameras left, the mark is drawn twice, once through each.
    for (Engine::Camera* camera : Engine::Camera::GetAll())
        if (!camera->GetTargetTexture() && std::find(ignored.begin(), ignored.end(), camera) == ignored.end())
            Draw(*ImGui::GetBackgroundDrawList(), *camera);
}

// --- Shapes

uint32_t Gizmo::GetDrawnColor() const {
    return ImGui::ColorConvertFloat4ToU32({m_Color.r, m_Color.g, m_Color.b, m_Color.a});
}

// The overlay's places go down from the upper left corner.
static ImVec2 ToOverlay(const Engine::Camera& camera, Vector3 point) {
    const Vector3 place = camera.WorldToScreen(point);
    // At a display height of 1080, a screen y of 100 becomes 980.
    return {place.x, ImGui::GetIO().DisplaySize.y - place.y};
}

void Gizmo::DrawLines(ImDrawList& list, const Engine::Camera& camera, const std::vector<Vector3>& points,
                      bool isClosed) const {
    // Adding to i instead of taking 1 from the size keeps an empty list from wrapping around.
    // Three points give two lines, or three if closed, the last from point 2 back to 0.
    for (size_t i = 0; i + (isClosed ? 0 : 1) < points.size(); ++i)
        list.AddLine(ToOverlay(camera, points[i]), ToOverlay(camera, points[(i + 1) % points.size()]), GetDrawnColor());
}

void GizmoDot::Describe(Engine::Class<GizmoDot>& type) {
    type.Base<Gizmo>().Field("radius", &GizmoDot::m_Radius).Field("position", &GizmoDot::m_Position);
}
void GizmoDot::Draw(ImDrawList& list, const Engine::Camera& camera) const {
    // The radius is in world units: 0.5 at 40 pixels per unit gives 20 pixels.
    list.AddCircleFilled(ToOverlay(camera, m_Position), m_Radius * camera.GetPixelsPerUnit(), GetDrawnColor());
}

void GizmoLine::Describe(Engine::Class<GizmoLine>& type) {
    type.Base<Gizmo>()
        .Field("beginPosition", &GizmoLine::m_BeginPosition)
        .Field("endPosition", &GizmoLine::m_EndPosition);
}
void GizmoLine::Draw(ImDrawList& list, const Engine::Camera& camera) const {
    DrawLines(list, camera, {m_BeginPosition, m_EndPosition}, false);
}

void GizmoPolygon::Describe(Engine::Class<GizmoPolygon>& type) {
    type.Base<Gizmo>().Field("pollygon2D", &GizmoPolygon::m_Pollygon2D);
}
void GizmoPolygon::Draw(ImDrawList& list, const Engine::Camera& camera) const {
    if (!m_Pollygon2D) return;
    std::vector<Vector3> points;
    // Read anew at each drawing, so the outline follows a collider that moves.
    for (Engine::Vector2 point : m_Pollygon2D->GetPoints())
        points.push_back(point + m_Pollygon2D->GetTransform().GetPosition().XY());
    DrawLines(list, camera, points, true);
}
