#pragma once
// A plate or mould that is filled spoonful by spoonful. An item of the recipe; it knows which of its spots the spoon is
// over, and how many still wait.

#include "cooking/transfer/ISpoonTransferReceiver.h"
#include "recipes/items/RecipeItem.h"

class TransferPlate : public RecipeItem, public ISpoonTransferReceiver {
public:
    static void Describe(Engine::Class<TransferPlate>& type);

    void Init() override;
    SpoonTransferAnchor* IsToolInDraggingZone(Engine::Vector3 toolPosition) override;
    SpoonTransferAnchor* GetCurrentAnchor() const override;
    void OnTransferStarted() override;
    void OnTransferCompleted() override;
    int GetNumberOfRecipientsUnfilled() const override;
    SpoonTransferAnchor* FindUnfilledAnchor() const override;

private:
    std::vector<Engine::Ref<SpoonTransferAnchor>> m_Anchors; // where two overlap, the nearer one counts
    Engine::Ref<SpoonTransferAnchor> m_CurrentAnchor;
};
