/*
 * Describes the bowl's two anchors, its drop box and its splash to the engine. All four are marked
 * as needed, because the accessors dereference them without a check.
 */
#include "techniques/frying/DipAndFlipBowl.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

void DipAndFlipBowl::Describe(Engine::Class<DipAndFlipBowl>& type) {
    type.Base<RecipeItem>();
    type.Field("dipAndFlipAnchor", &DipAndFlipBowl::m_DipAndFlipAnchor).Needed();
    type.Field("dipAndFlipAnchorCollider", &DipAndFlipBowl::m_DipAndFlipAnchorCollider).Needed();
    type.Field("dippedItemAnchor", &DipAndFlipBowl::m_DippedItemAnchor).Needed();
    type.Field("dippingSplashAnimation", &DipAndFlipBowl::m_DippingSplashAnimation).Needed();
}
