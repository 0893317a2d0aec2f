/*
 * Compares the designed size with the window once, on creation, and from that one ratio derives
 * both the shift for the anchor and the new scale. A later change of the window is not followed.
 */
#include "shell/fitting/ScaleToResolution.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "shell/cameras/CameraManager.h"

void ScaleToResolution::Describe(Engine::Class<ScaleToResolution>& type) {
    type.Field("defaultSize", &ScaleToResolution::m_DefaultSize)
        .Field("anchor", &ScaleToResolution::m_Anchor)
        .Field("scaleType", &ScaleToResolution::m_ScaleType)
        .Field("cameraToUse", &ScaleToResolution::m_CameraToUse);
}

void ScaleToResolution::OnCreated() {
    const float x = m_DefaultSize.x / float(Engine::Screen::GetWidth());
    const float y = m_DefaultSize.y / float(Engine::Screen::GetHeight());
    // The larger share over the smaller, so never below 1. A window of 1280 x 768 against 1024 x
    // 768 gives 1 / 0.8 = 1.25; one of 2048 x 1536 has the designed shape and gives 1, which
    // changes nothing.
    const float ratio = std::max(x, y) / std::min(x, y);
    if (!m_CameraToUse) m_CameraToUse = CameraManager::Instance().GUICamera();

    const bool isFlat = m_CameraToUse && m_CameraToUse->IsOrthographic();
    // With an orthographic size of 384 and a ratio of 1.25 the shift is 384 * 0.25 = 96 units.
    // Without an orthographic camera it is just 0.25.
    const float shift = (isFlat ? m_CameraToUse->GetOrthographicSize() : 1.0f) * (ratio - 1.0f);
    Engine::Vector3 position = GetTransform().GetLocalPosition();
    if (m_Anchor == AnchorPos::LEFT) position.x += shift;
    if (m_Anchor == AnchorPos::RIGHT) position.x -= shift;
    if (m_Anchor == AnchorPos::BOTTOM) position.y += shift;
    if (m_Anchor == AnchorPos::TOP) position.y -= shift;
    GetTransform().SetLocalPosition(position);

    Engine::Vector3 scale = GetTransform().GetLocalScale();
    if (m_ScaleType != ScaleType::HEIGHT_ONLY) scale.x *= ratio;
    if (m_ScaleType != ScaleType::WIDTH_ONLY) scale.y *= ratio;
    GetTransform().SetLocalScale(scale);
}
