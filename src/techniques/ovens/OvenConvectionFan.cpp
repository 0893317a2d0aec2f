#include "techniques/ovens/OvenConvectionFan.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void OvenConvectionFan::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    const float change = (m_IsFanActive ? FAN_ACCELERATION : -FAN_ACCELERATION) * Time::Delta();
    m_CurrentFanSpeed = std::clamp(m_CurrentFanSpeed + change, 0.0f, FAN_MAX_SPEED);
    if (m_CurrentFanSpeed == 0.0f) return;
    GetTransform().SetLocalAngles(GetTransform().GetLocalAngles() + Vector3(0, 0, m_CurrentFanSpeed * Time::Delta()));
}
