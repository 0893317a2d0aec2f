/*
 * Switches the assigned background on and off together with the setup; a setup without a
 * background does nothing.
 */
#include "recipes/screens/SceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void SceneSetup::Describe(Engine::Class<SceneSetup>& type) {
    type.Field("background", &SceneSetup::m_Background).Field("friendPlace", &SceneSetup::m_FriendPlace);
}

void SceneSetup::EnableBackground(bool enabled) {
    if (m_Background) m_Background->SetActive(enabled);
}
