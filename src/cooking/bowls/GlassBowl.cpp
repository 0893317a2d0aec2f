/*
 * Keeps a glass closed to touch from its creation and, if the data asks for it, moves the icing
 * sideways with the surface of the drink in each frame that isn't paused.
 */
#include "cooking/bowls/GlassBowl.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchableObject.h"

void GlassBowl::Describe(Engine::Class<GlassBowl>& type) {
    type.Base<SmoothieBowl>()
        .Field("touchableObject", &GlassBowl::m_TouchableObject)
        .Field("icing", &GlassBowl::m_Icing)
        .Field("forceCenterPositionWhileDrinking", &GlassBowl::m_ForceCenterPositionWhileDrinking)
        .Field("mixtureTop", &GlassBowl::m_MixtureTop);
}

void GlassBowl::SetIcing(Engine::SceneObject* icing) {
    m_Icing = icing;
}

void GlassBowl::OnCreated() {
    SmoothieBowl::OnCreated();
    if (m_TouchableObject) m_TouchableObject->SetActive(false);
}

void GlassBowl::OnUpdate() {
    if (!m_ForceCenterPositionWhileDrinking || !m_MixtureTop || !m_Icing || PauseManager::Instance().IsPaused()) return;
    Engine::Vector3 place = m_Icing->GetTransform().GetPosition();
    // Only x follows the drink. Icing at (1, 5, 0) over a surface whose x is 1.4 goes to (1.4, 5,
    // 0), so its height and depth stay its own.
    place.x = m_MixtureTop->GetPosition().x;
    m_Icing->GetTransform().SetPosition(place);
}
