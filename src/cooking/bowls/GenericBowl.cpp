/*
 * Finds the controllers that stand beside the bowl and answers questions about its cups through
 * them. The cup index is held by the content controller alone; a bowl without one reports 0 cups
 * and index 0, and ignores a new index.
 */
#include "cooking/bowls/GenericBowl.h"

#include "cooking/bowls/BowlContentController.h"
#include "cooking/transfer/BowlTransferController.h"
#include "engine/data/Describe.h"

void GenericBowl::Describe(Engine::Class<GenericBowl>& type) {
    // After its mixtures: they start empty, and the bowl then tells them what it holds.
    type.Base<RecipeItem>().StartOrder(1);
}

void GenericBowl::OnCreated() {
    RecipeItem::OnCreated();
    // Either may be missing, so users of these two must be ready for null.
    m_BowlContentController = GetComponent<BowlContentController>();
    m_BowlTransferController = GetComponent<BowlTransferController>();
}

BowlTransferController* GenericBowl::GetBowlTransferController() const {
    return m_BowlTransferController.Get();
}

int GenericBowl::SubContainerCount() const {
    return m_BowlContentController ? m_BowlContentController->SubContainerCount() : 0;
}

int GenericBowl::SubContainerIndex() const {
    return m_BowlContentController ? m_BowlContentController->SubContainerIndex() : 0;
}

void GenericBowl::SetSubContainerIndex(int index) {
    if (m_BowlContentController) m_BowlContentController->SetSubContainerIndex(index);
}
