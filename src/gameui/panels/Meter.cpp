/*
 * Turns a ratio into a picture: the vertical meter sends two world heights to its sprite's
 * material, the circular one turns an object about z.
 */
#include "gameui/panels/Meter.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

void VerticalMeter::Describe(Engine::Class<VerticalMeter>& type) {
    type.Field("meterSprite", &VerticalMeter::m_MeterSprite).Needed();
    type.Field("top", &VerticalMeter::m_Top).Needed().Field("bottom", &VerticalMeter::m_Bottom).Needed();
}

void VerticalMeter::OnStarted() {
    SetHeight("_PositionBottom", m_Bottom->GetPosition().y);
    // Both edges start at the bottom mark, which leaves nothing between them until the first
    // UpdateRatio.
    SetHeight("_PositionTop", m_Bottom->GetPosition().y);
}

void VerticalMeter::UpdateRatio(float ratio) {
    const float bottom = m_Bottom->GetPosition().y;
    // Not clamped: with the marks at 10 and 50, a ratio of 0.25 gives 20, and 1.5 gives 70.
    SetHeight("_PositionTop", bottom + (m_Top->GetPosition().y - bottom) * ratio);
}

void VerticalMeter::SetHeight(const char* property, float height) {
    Engine::MeshRenderer& renderer = m_MeterSprite->GetMeshRenderer();
    const auto& shared = renderer.GetSharedMaterial();
    if (shared && shared->HasProperty(property)) renderer.GetMaterial()->SetNumber(property, height);
}

void CircularMeter::Describe(Engine::Class<CircularMeter>& type) {
    type.Field("rotationObject", &CircularMeter::m_RotationObject).Needed();
    type.Field("minAngle", &CircularMeter::m_MinAngle).Field("maxAngle", &CircularMeter::m_MaxAngle);
}

void CircularMeter::UpdateRatio(float ratio) {
    // Clamped to the dial: from 0 to 180 degrees, 0.25 gives 45, and 1.5 stays at 180.
    m_RotationObject->SetLocalAngles({0.0f, 0.0f, m_MinAngle + (m_MaxAngle - m_MinAngle) * Engine::Clamp01(ratio)});
}
