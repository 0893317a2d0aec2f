/*
 * Binds the anchors and hints of the dip-and-flip scene to their data fields.
 */
#include "steps/frying/DipAndFlipSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"

void DipAndFlipSceneSetup::Describe(Engine::Class<DipAndFlipSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("bowlAnchor", &DipAndFlipSceneSetup::m_BowlAnchor).Needed();
    type.Field("dippedItemAnchor", &DipAndFlipSceneSetup::m_DippedItemAnchor).Needed();
    // Unlike the anchors, the hints are not marked as needed, so their getters can return null.
    type.Field("dragToAnchorHint", &DipAndFlipSceneSetup::m_DragToAnchorHint)
        .Field("dragToPlateHint", &DipAndFlipSceneSetup::m_DragToPlateHint)
        .Field("flipHint", &DipAndFlipSceneSetup::m_FlipHint);
}
