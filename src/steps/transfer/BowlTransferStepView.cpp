#include "steps/transfer/BowlTransferStepView.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/run/RecipeManager.h"
#include "steps/transfer/TransferSceneSetups.h"

using namespace Engine;

namespace {

Bowl* GetBowlOf(const Ref<BowlTransferController>& controller) {
    return controller ? controller->GetComponent<Bowl>() : nullptr;
}

DynamicMixture* GetMixtureOf(const Ref<BowlTransferController>& controller) {
    return controller ? controller->GetMixture() : nullptr;
}

void ShowFill(const Ref<BowlTransferController>& controller, float fill) {
    DynamicMixture* mixture = GetMixtureOf(controller);
    if (mixture && fill != BowlTransferRecipeStep::KeepFill) mixture->SetLiquidFullRatio(fill);
}

} // namespace

void BowlTransferStepView::Describe(Class<BowlTransferStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("transferButton", &BowlTransferStepView::m_TransferButton);
}

BowlTransferSceneSetup* BowlTransferStepView::CustomSceneSetup() const {
    return dynamic_cast<BowlTransferSceneSetup*>(GetSceneSetup());
}

// --- Opening

void BowlTransferStepView::OnCreated() {
    RecipeStepView::OnCreated();
    if (!m_TransferButton) return;
    m_TransferButton->RegisterObserver(*this);
    m_TransferButton->GetObject().SetActive(false);
}

void BowlTransferStepView::LoadStep() {
    RecipeStepView::LoadStep();
    RetrieveBowl(GetRecipeStep()->BowlFrom());
    RetrieveBowl(GetRecipeStep()->BowlTo());
    if (m_BowlFrom) m_BowlFrom->RegisterObserver(*this);
    StageBowls();
    SetInitialRatios();
    GetStep()->SetCurrentPromptKey("Drag");
}

void BowlTransferStepView::RetrieveBowl(std::string_view componentID) {
    const RecipeItem* bowl = RecipeManager::Instance().GetRecipeItem(componentID, BakingEnums::eComponentTypes::BOWL);
    auto* controller = bowl ? bowl->GetComponent<BowlTransferController>() : nullptr;
    if (!controller) return;
    if (componentID == GetRecipeStep()->BowlFrom()) {
        m_BowlFrom = controller;
        controller->SetTransferPercentage(GetRecipeStep()->TransferPercentage());
    } else if (componentID == GetRecipeStep()->BowlTo()) {
        m_BowlTo = controller;
    }
}

void BowlTransferStepView::StageBowls() {
    const BowlTransferSceneSetup* setup = CustomSceneSetup();
    if (!setup) return;
    if (Bowl* bowl = GetBowlOf(m_BowlTo); bowl && m_RegisterBowlToAsRecipeItem) {
        const Transform& anchor = *setup->m_BowlToAnchor;
        RegisterRecipeItem(*bowl, anchor.GetPosition() + m_BowlTo->GetBowlTransferOffset(), anchor.GetLocalScale(),
                           true, true);
    }
    if (Bowl* bowl = GetBowlOf(m_BowlFrom); bowl && m_RegisterBowlFromAsRecipeItem) {
        const Transform& anchor = *setup->m_BowlFromAnchor;
        const bool staysWhereItIs = GetRecipeStep()->MoveToPouringAnchor() && m_BowlTo;
        const Vector3 place = staysWhereItIs ? bowl->GetTransform().GetPosition()
                                             : anchor.GetPosition() + m_BowlFrom->GetBowlTransferOffset();
        RegisterRecipeItem(*bowl, place, anchor.GetLocalScale(), false, true);
    }
}

void BowlTransferStepView::SetInitialRatios() {
    const BowlTransferRecipeStep& step = *GetRecipeStep();
    ShowFill(m_BowlFrom, step.BowlFrom_BeforeFill());
    ShowFill(m_BowlTo, step.BowlTo_BeforeFill());
    const DynamicMixture* destination = GetMixtureOf(m_BowlTo);
    if (!destination) return;
    m_BowlTo_FullRatioBeforeFill = destination->LiquidFullRatio();
    const bool keepsFill = step.BowlTo_AfterFill() == BowlTransferRecipeStep::KeepFill;
    m_BowlTo_FullRatioAfterFill = keepsFill ? m_BowlTo_FullRatioBeforeFill : step.BowlTo_AfterFill();
}

void BowlTransferStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    const BowlTransferSceneSetup* setup = CustomSceneSetup();
    if (!setup || !GetMixtureOf(m_BowlFrom) || !GetBowlOf(m_BowlTo)) {
        Log::Error("{0}: pouring needs a BowlTransferSceneSetup, a BowlTransferController on '{1}' and on '{2}', and a "
                   "DynamicMixture in the first.",
                   GetStep()->Place(), GetRecipeStep()->BowlFrom(), GetRecipeStep()->BowlTo());
        ShowNextButton();
        return;
    }
    m_BowlFrom->InitBowlTransfer(setup->m_BowlFromAnchor.Get(), GetBowlOf(m_BowlTo));
    m_BowlTo->InitBowlTransfer(setup->m_BowlToAnchor.Get(), nullptr);
    if (GetRecipeStep()->MoveToPouringAnchor()) m_BowlFrom->MoveToTransferAnchor();
    m_BowlFrom->EnableBowlTransfer(true);
    OfferPouring(true);
}

void BowlTransferStepView::OfferPouring(bool isOffered) {
    if (m_TransferButton) {
        m_TransferButton->GetObject().SetActive(isOffered);
        if (m_BowlFrom) m_BowlFrom->SetActive(false);
    } else if (TouchableObject* handle = m_BowlFrom ? m_BowlFrom->GetTouchableObject() : nullptr) {
        handle->SetDraggable(isOffered);
    }
}

// --- Pouring

void BowlTransferStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (m_TransferButton && m_TransferButton->IsFired(subject, args)) {
        OfferPouring(false);
        m_BowlFrom->MoveToTransferAnchor();
    } else if (const auto* event = args.Get<BowlTransferController::eBowlObjectEvent>()) {
        HandleBowlTransferEvent(*event);
    } else if (args.IsNone() && &subject == m_BowlFrom.Get()) {
        OnProgress();
    }
}

void BowlTransferStepView::HandleBowlTransferEvent(BowlTransferController::eBowlObjectEvent event) {
    using enum BowlTransferController::eBowlObjectEvent;
    if (event == READY_TO_POUR) GetStep()->SetCurrentPromptKey("Tilt");
    if (event == DRAG_BEGAN || event == POURING_STARTED || event == POURING_DONE)
        PausePrompt();
    else if (!m_IsTransferOver && (event == READY_TO_POUR || event == BACK_TO_IDLE || event == POURING_STOPPED))
        ResumePrompt();
}

// The source reports once more when it is back in its place.
void BowlTransferStepView::OnProgress() {
    if (!m_BowlFrom->IsTransferCompleted()) {
        UpdateBowlTo_FullRatio();
    } else if (!std::exchange(m_IsTransferOver, true)) {
        ShowFill(m_BowlTo, m_BowlTo_FullRatioAfterFill);
        OnTransferOver();
    }
}

void BowlTransferStepView::UpdateBowlTo_FullRatio() {
    const float poured = 1.0f - m_BowlFrom->GetMixture()->CurrentMixtureRatio();
    ShowFill(m_BowlTo, Lerp(m_BowlTo_FullRatioBeforeFill, m_BowlTo_FullRatioAfterFill, poured));
}

void BowlTransferStepView::OnTransferOver() {
    if (StepState() != eStepState::GOING_TO_PREVIOUS) OnStepFinish();
}

void BowlTransferStepView::CopyBowlContent() {
    if (GetBowlOf(m_BowlFrom) && GetBowlOf(m_BowlTo)) GetBowlOf(m_BowlFrom)->CopyContentFrom(*GetBowlOf(m_BowlTo));
}

// --- Closing

void BowlTransferStepView::StartClosingSequence() {
    if (State() == eStateId::CLOSED) return;
    OfferPouring(false);
    RecipeStepView::StartClosingSequence();
    if (m_BowlFrom) m_BowlFrom->EnableBowlTransfer(false);
}

void BowlTransferStepView::Reset() {
    RecipeStepView::Reset();
    BowlTransferRecipeStep* step = GetRecipeStep();
    const BowlTransferSceneSetup* setup = CustomSceneSetup();
    if (!step || !setup) return;
    if (!m_BowlFrom) RetrieveBowl(step->BowlFrom());
    if (!m_BowlTo) RetrieveBowl(step->BowlTo());
    if (m_BowlTo) { // a part of something larger stays in its place there
        const Transform& place = m_RegisterBowlToAsRecipeItem ? *setup->m_BowlToAnchor : m_BowlTo->GetTransform();
        m_BowlTo->ResetBowl(place, &step->AddedIngredientsToBowl(), &step->AddedFoodColoringToBowl());
    }
    if (m_BowlFrom) m_BowlFrom->ResetBowl(*setup->m_BowlFromAnchor, &step->RemovedIngredientsFromBowl(), nullptr);
}

void BowlTransferStepView::OnDestroyed() {
    if (m_BowlFrom) m_BowlFrom->UnregisterObserver(*this);
    RecipeStepView::OnDestroyed();
}
