#include "steps/baking/BakingConventionnalSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void BakingConventionnalSceneSetup::Describe(Engine::Class<BakingConventionnalSceneSetup>& type) {
    type.Base<SceneSetup>().Field("toolAnchor", &BakingConventionnalSceneSetup::m_ToolAnchor).Needed();
}
