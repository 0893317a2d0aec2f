/*
 * Binds the anchors of a mixing step to their data names; bowl and tool start are required, the
 * fade anchor and the bowl's entrance may be left out.
 */
#include "cooking/tools/MixingSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void MixingSceneSetup::Describe(Engine::Class<MixingSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("bowlAnchor", &MixingSceneSetup::m_BowlAnchor).Needed();
    type.Field("mixToolStartAnchor", &MixingSceneSetup::m_MixToolStartAnchor).Needed();
    type.Field("mixToolFadeAnchor", &MixingSceneSetup::m_MixToolFadeAnchor);
    type.Field("moveBowlIntoScene", &MixingSceneSetup::m_MoveBowlIntoScene);
}
