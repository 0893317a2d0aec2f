/*
 * Registers the two fields that data can set on a cup's content, and answers with its own position
 * for where things drop.
 */
#include "cooking/mixtures/BowlContent.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void BowlContent::Describe(Engine::Class<BowlContent>& type) {
    type.Base<SubjectObserver>()
        .Field("transferAnchor", &BowlContent::m_TransferAnchor)
        .Field("ratioMultiplier", &BowlContent::m_RatioMultiplier);
}

Engine::Vector3 BowlContent::GetDropPosition() const {
    return GetTransform().GetPosition();
}
