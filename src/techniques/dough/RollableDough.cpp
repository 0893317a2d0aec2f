#include "techniques/dough/RollableDough.h"

#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/LineHintAnimation.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void RollableDough::Describe(Class<RollableDough>& type) {
    type.Base<RecipeItem>();
    type.Field("topSection", &RollableDough::m_TopSection).Needed();
    type.Field("bottomSection", &RollableDough::m_BottomSection).Needed();
    type.Field("topRollingTarget", &RollableDough::m_TopRollingTarget).Needed();
    type.Field("bottomRollingTarget", &RollableDough::m_BottomRollingTarget).Needed();
    type.Field("topStartingDoughSection", &RollableDough::m_TopStartingDoughSection)
        .Field("bottomStartingDoughSection", &RollableDough::m_BottomStartingDoughSection)
        .Field("startingDoughSprite", &RollableDough::m_StartingDoughSprite)
        .Field("lineHintAnimationGoingDown", &RollableDough::m_LineHintAnimationGoingDown)
        .Field("lineHintAnimationGoingUp", &RollableDough::m_LineHintAnimationGoingUp);
}

Transform& RollableDough::TopSection() const {
    return m_TopSection->GetTransform();
}

Transform& RollableDough::BottomSection() const {
    return m_BottomSection->GetTransform();
}

Vector3 RollableDough::TopRollingTarget() const {
    return m_TopRollingTarget->GetPosition();
}

Vector3 RollableDough::BottomRollingTarget() const {
    return m_BottomRollingTarget->GetPosition();
}

void RollableDough::StopHints() {
    for (LineHintAnimation* hint : {LineHintAnimationGoingUp(), LineHintAnimationGoingDown()})
        if (hint) hint->StopAnimation();
}
