#include "techniques/ovens/OvenSmokeRustic.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/touch/GameCameras.h"

using namespace Engine;

void OvenSmokeRustic::Describe(Class<OvenSmokeRustic>& type) {
    type.Field("smokes", &OvenSmokeRustic::m_Smokes);
    type.Field("smokeCenterAnchor", &OvenSmokeRustic::m_SmokeCenterAnchor).Needed();
}

void OvenSmokeRustic::InitSmoke() {
    if (m_Smokes.empty()) return;
    PlaceSmoke();
    m_OriginalColor = GetColor();
    m_HasOriginalColor = true;
}

void OvenSmokeRustic::PlaceSmoke() {
    m_Scale = GetTransform().GetScale().y;
    m_SmokeHeight = m_Smokes.front()->GetMeshRenderer().GetBounds().Size().y;
    Vector3 place(m_SmokeCenterAnchor->GetPosition().XY(), GetTransform().GetPosition().z);
    for (const auto& smoke : m_Smokes) {
        smoke->GetTransform().SetPosition(place);
        smoke->GetMeshRenderer().GetMaterial()->SetNumber("_PositionMin", m_SmokeCenterAnchor->GetPosition().y);
        place.y -= m_SmokeHeight;
    }
}

void OvenSmokeRustic::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (!m_Smokes.empty() && std::abs(GetTransform().GetScale().y - m_Scale) > 1e-4f) PlaceSmoke(); // its oven grows
    UpdateColor();
    MoveSmoke();
    CheckIfNeedToMoveDownSmoke();
}

// --- Rising

void OvenSmokeRustic::MoveSmoke() {
    for (const auto& smoke : m_Smokes)
        smoke->GetTransform().SetPosition(smoke->GetTransform().GetPosition() +
                                          Vector3(0.0f, SMOKE_SPEED * Time::Delta(), 0.0f));
}

void OvenSmokeRustic::CheckIfNeedToMoveDownSmoke() {
    for (const auto& smoke : m_Smokes)
        if (IsSmokeOutsideScreen(*smoke)) MoveDown(*smoke);
}

bool OvenSmokeRustic::IsSmokeOutsideScreen(const ZuvekSprite& smoke) const {
    const Camera* camera = GameCameras::GetMain();
    return camera && smoke.GetTransform().GetPosition().y - m_SmokeHeight / 2.0f >
                         camera->GetTransform().GetPosition().y + camera->GetOrthographicSize();
}

void OvenSmokeRustic::MoveDown(ZuvekSprite& smoke) {
    const Vector3 place = smoke.GetTransform().GetPosition();
    smoke.GetTransform().SetPosition({place.x, GetLastPosition().y - m_SmokeHeight, place.z});
}

Vector3 OvenSmokeRustic::GetLastPosition() const {
    const auto height = [](const auto& smoke) { return smoke->GetTransform().GetPosition().y; };
    return (*std::ranges::min_element(m_Smokes, {}, height))->GetTransform().GetPosition();
}

// --- Its colour

Color OvenSmokeRustic::GetColor() const {
    return m_Smokes.empty() ? Color::White : m_Smokes.front()->GetMeshRenderer().GetMaterial()->GetColor();
}

void OvenSmokeRustic::Paint(Color color) {
    for (const auto& smoke : m_Smokes) {
        smoke->GetMeshRenderer().GetMaterial()->SetColor(color);
        smoke->GetMeshRenderer().SetEnabled(color.a > 0.0f);
    }
}

void OvenSmokeRustic::SetColor(Color color, float changeTime) {
    m_ColorChangeTime = changeTime;
    m_CurrentColor = GetColor();
    m_NewColor = color;
    m_CurrentLerpT = 0.0f;
    m_UpdateColor = true;
}

void OvenSmokeRustic::ResetColor() {
    if (m_HasOriginalColor) Paint(m_OriginalColor);
}

void OvenSmokeRustic::UpdateColor() {
    if (!m_UpdateColor) return;
    m_CurrentLerpT = m_ColorChangeTime > 0.0f ? m_CurrentLerpT + Time::Delta() / m_ColorChangeTime : 1.0f;
    Paint(Lerp(m_CurrentColor, m_NewColor, Clamp01(m_CurrentLerpT)));
    m_UpdateColor = m_CurrentLerpT < 1.0f;
}
