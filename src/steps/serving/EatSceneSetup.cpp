#include "steps/serving/EatSceneSetup.h"

#include "engine/data/Describe.h"

void EatSceneSetup::Describe(Engine::Class<EatSceneSetup>& type) {
    type.Base<SceneSetup>().Field("dessertAnchor", &EatSceneSetup::m_DessertAnchor).Needed();
}
