#include "steps/transfer/SpoonTransferStepView.h"

#include "cooking/transfer/BowlAndSpoon.h"
#include "cooking/transfer/ISpoonTransferReceiver.h"
#include "engine/base/Log.h"
#include "engine/scene/Transform.h"
#include "recipes/run/RecipeManager.h"
#include "steps/transfer/TransferSceneSetups.h"

using namespace Engine;

void SpoonTransferStepView::LoadStep() {
    RecipeStepView::LoadStep();
    const std::string receiverID = GetStep()->RetrieveComponentIDByTag(SpoonTransferRecipeStep::ReceiverTag);
    const std::string giverID = GetStep()->RetrieveComponentIDByTag(SpoonTransferRecipeStep::GiverTag);
    RecipeItem* receiverItem = RecipeManager::Instance().GetRecipeItem(receiverID);
    auto* receiver = dynamic_cast<ISpoonTransferReceiver*>(receiverItem);
    auto* giver = dynamic_cast<BowlAndSpoon*>(RecipeManager::Instance().GetRecipeItem(giverID));
    const auto* setup = dynamic_cast<SpoonTransferSceneSetup*>(GetSceneSetup());
    if (!receiver || !giver || !setup) {
        Log::Error("{0}: '{1}' must take spoonfuls, '{2}' be a BowlAndSpoon, and the set-up a SpoonTransferSceneSetup.",
                   GetStep()->Place(), receiverID, giverID);
        return;
    }
    m_Receiver = receiver;
    m_Giver = giver;
    Stage(*receiverItem, *setup->m_ReceiverAnchor, true);
    Stage(*giver, *setup->m_GiverAnchor, false);
    giver->RegisterObserver(*this);
    giver->Init(*receiver);
}

void SpoonTransferStepView::Stage(RecipeItem& item, const Transform& anchor, bool fromLeftSide) {
    const Vector3 scale = Vector3::Scale(item.GetTransform().GetLocalScale(), anchor.GetLocalScale());
    RegisterRecipeItem(item, anchor.GetPosition(), scale, fromLeftSide, true);
}

void SpoonTransferStepView::OnViewOpened() {
    RecipeStepView::OnViewOpened();
    if (!m_Giver) {
        ShowNextButton();
        return;
    }
    m_Giver->Begin();
    m_Receiver->Init();
    GetStep()->SetCurrentPromptKey("Drag");
    ResumePrompt();
}

void SpoonTransferStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    using enum BowlAndSpoon::eObjectEvent;
    if (args == Value(DRAG_BEGAN))
        PausePrompt();
    else if (args == Value(BACK_TO_IDLE))
        ResumePrompt();
    else if (args == Value(SEQUENCE_FINISHED))
        OnStepFinish();
}
