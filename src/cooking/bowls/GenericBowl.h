#pragma once
// What every container has besides its content: the controller that shows it, and whether it is being poured out.
// The recipe manager owns bowls; they live across steps.

#include "recipes/items/RecipeItem.h"

class BowlContentController;
class BowlTransferController;

class GenericBowl : public RecipeItem {
public:
    static void Describe(Engine::Class<GenericBowl>& type);

    bool IsBowl() const override { return true; }

    // It stands on the same object. None before the bowl is created, and for a machine that only holds other bowls.
    BowlContentController* GetBowlContentController() const { return m_BowlContentController.Get(); }
    // The same; none for a bowl that is neither poured nor poured into.
    BowlTransferController* GetBowlTransferController() const;

    virtual bool IsTransfering() const { return m_IsTransfering; }
    virtual void SetTransfering(bool isTransfering) { m_IsTransfering = isTransfering; }

    // A container of several cups is filled one cup after another. An index outside is the first cup.
    int SubContainerCount() const;
    int SubContainerIndex() const;
    void SetSubContainerIndex(int index);

protected:
    void OnCreated() override;

    Engine::Ref<BowlContentController> m_BowlContentController;

private:
    Engine::Ref<BowlTransferController> m_BowlTransferController;
    bool m_IsTransfering = false;
};
