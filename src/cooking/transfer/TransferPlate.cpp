#include "cooking/transfer/TransferPlate.h"

#include "cooking/transfer/SpoonTransferAnchor.h"
#include "engine/data/Describe.h"

void TransferPlate::Describe(Engine::Class<TransferPlate>& type) {
    type.Base<RecipeItem>().Field("anchors", &TransferPlate::m_Anchors);
}

void TransferPlate::Init() {
    for (const auto& anchor : m_Anchors)
        anchor->GetObject().SetActive(true);
}

SpoonTransferAnchor* TransferPlate::IsToolInDraggingZone(Engine::Vector3 toolPosition) {
    for (const auto& anchor : m_Anchors) {
        if (!anchor->IsToolInDraggingZone(toolPosition)) continue;
        m_CurrentAnchor = anchor;
        return anchor.Get();
    }
    return nullptr;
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
