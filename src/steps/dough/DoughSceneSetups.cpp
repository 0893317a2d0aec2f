/*
 * Binds the anchors of the three dough set-ups to the field names used in scene data.
 */
#include "steps/dough/DoughSceneSetups.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void RollingDoughSceneSetup::Describe(Engine::Class<RollingDoughSceneSetup>& type) {
    type.Base<SceneSetup>().Field("toolAnchor", &RollingDoughSceneSetup::m_ToolAnchor).Needed();
}

void CutDoughSceneSetup::Describe(Engine::Class<CutDoughSceneSetup>& type) {
    type.Base<SceneSetup>().Field("dessertAnchor", &CutDoughSceneSetup::m_DessertAnchor).Needed();
    // CutDoughStepView pairs anchors with tools by index, so the list needs at least one for each
    // tool.
    type.Field("toolAnchors", &CutDoughSceneSetup::m_ToolAnchors).Needed();
}

void CrimpDoughSceneSetup::Describe(Engine::Class<CrimpDoughSceneSetup>& type) {
    type.Base<SceneSetup>().Field("dessertAnchor", &CrimpDoughSceneSetup::m_DessertAnchor).Needed();
}
