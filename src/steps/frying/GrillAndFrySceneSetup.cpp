/*
 * Ties the names used in the scene's data to the anchors and hints of the grilling step, and marks
 * which of them the scene must supply.
 */
#include "steps/frying/GrillAndFrySceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"

void GrillAndFrySceneSetup::Describe(Engine::Class<GrillAndFrySceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("grilledItemAnchor", &GrillAndFrySceneSetup::m_GrilledItemAnchor).Needed();
    type.Field("toolAnchor", &GrillAndFrySceneSetup::m_ToolAnchor).Needed();
    type.Field("meterAnchor", &GrillAndFrySceneSetup::m_MeterAnchor).Needed();
    type.Field("tongsAnchor", &GrillAndFrySceneSetup::m_TongsAnchor).Needed();
    // These may be absent: StageItem doesn't show an item without an anchor, and
    // EnableHintAnimation skips a missing hint.
    type.Field("greaseAnchor", &GrillAndFrySceneSetup::m_GreaseAnchor)
        .Field("hintCrank", &GrillAndFrySceneSetup::m_HintCrank)
        .Field("hintDragToGrill", &GrillAndFrySceneSetup::m_HintDragToGrill)
        .Field("hintDragToPlate", &GrillAndFrySceneSetup::m_HintDragToPlate)
        .Field("hintReleaseToFlip", &GrillAndFrySceneSetup::m_HintReleaseToFlip)
        .Field("hintPressDown", &GrillAndFrySceneSetup::m_HintPressDown);
}
