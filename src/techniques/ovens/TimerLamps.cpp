#include "techniques/ovens/TimerLamps.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void TimerLamps::Describe(Class<TimerLamps>& type) {
    type.Field("lamps", &TimerLamps::m_Lamps).Needed();
    type.Field("mark", &TimerLamps::m_Mark).Needed();
    type.Field("markLight", &TimerLamps::m_MarkLight).Field("markSFX", &TimerLamps::m_MarkSFX);
}

void TimerLamps::SetMark(float angle) {
    m_MarkAngle = angle;
    const Vector3 place = m_Mark->GetLocalPosition();
    m_Mark->SetLocalPosition(Quaternion::FromEuler({0, 0, angle}) * Vector3(0, place.XY().Length(), place.z));
}

void TimerLamps::Show(float angle) {
    const float spacing = 360.0f / float(m_Lamps.size() + 1);
    for (size_t i = 0; i < m_Lamps.size(); ++i)
        m_Lamps[i]->SetActive(-angle >= spacing * float(i + 1));

    const bool isOnMark = std::nearbyint(angle) <= m_MarkAngle;
    if (!m_MarkLight || m_MarkLight->IsActiveSelf() == isOnMark) return;
    m_MarkLight->SetActive(isOnMark);
    if (isOnMark && m_MarkSFX) AudioManager::Instance().PlaySFX(m_MarkSFX);
}
