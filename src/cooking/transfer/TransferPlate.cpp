/*
 * Finds the spot under the tool and passes the events of a transfer on to it. IsToolInDraggingZone
 * remembers its find in m_CurrentAnchor, so until it has found one, the start and completion calls
 * do nothing. Whether a spot is filled is asked of the anchors each time and not stored here.
 */
#include "cooking/transfer/TransferPlate.h"

#include "cooking/transfer/SpoonTransferAnchor.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void TransferPlate::Describe(Engine::Class<TransferPlate>& type) {
    type.Base<RecipeItem>().Field("anchors", &TransferPlate::m_Anchors);
}

void TransferPlate::Init() {
    for (const auto& anchor : m_Anchors)
        anchor->GetObject().SetActive(true);
}

SpoonTransferAnchor* TransferPlate::IsToolInDraggingZone(Engine::Vector3 toolPosition) {
    SpoonTransferAnchor* nearest = nullptr;
    const auto getWay = [&](const SpoonTransferAnchor& anchor) {
        return Distance(anchor.GetTransform().GetPosition().XY(), toolPosition.XY());
    };
    // With spots at distances 3 and 2 the second replaces the first; at equal distances the one
    // listed earlier stays.
    for (const auto& anchor : m_Anchors)
        if (anchor->IsToolInDraggingZone(toolPosition) && (!nearest || getWay(*anchor) < getWay(*nearest)))
            nearest = anchor.Get();
    // A miss returns null but keeps the earlier find, so the events still reach that spot after
    // the tool has left its zone.
    if (nearest) m_CurrentAnchor = nearest;
    return nearest;
}

SpoonTransferAnchor* TransferPlate::GetCurrentAnchor() const {
    return m_CurrentAnchor.Get();
}

void TransferPlate::OnTransferStarted() {
    if (m_CurrentAnchor) m_CurrentAnchor->OnTransferStarted();
}

void TransferPlate::OnTransferCompleted() {
    if (m_CurrentAnchor) m_CurrentAnchor->OnTransferCompleted();
}

int TransferPlate::GetNumberOfRecipientsUnfilled() const {
    return int(std::ranges::count_if(m_Anchors, [](const auto& anchor) { return !anchor->IsFilled(); }));
}

SpoonTransferAnchor* TransferPlate::FindUnfilledAnchor() const {
    for (const auto& anchor : m_Anchors)
        if (!anchor->IsFilled()) return anchor.Get();
    return nullptr;
}
