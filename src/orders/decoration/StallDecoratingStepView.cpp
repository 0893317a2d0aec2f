#include "orders/decoration/StallDecoratingStepView.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/decoration/StallDecorationDataItem.h"
#include "orders/decoration/StallDecorationItemManager.h"
#include "orders/decoration/StallDecorationPayoffController.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"
#include "orders/requests/SpecialOrderScenePopup.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"
#include "shell/menu/MenuBooth.h"

using namespace Engine;

void StallDecoratingRecipeStep::Check(StepCheck& check) const {
    check.NeedsTemplate("Stall/" + check.GetRecipe().RecipeName());
}

void StallDecoratingSceneSetup::Describe(Class<StallDecoratingSceneSetup>& type) {
    type.Base<SceneSetup>().Field("stallAnchor", &StallDecoratingSceneSetup::m_StallAnchor).Needed();
    type.Field("decorationPanelAnchor", &StallDecoratingSceneSetup::m_DecorationPanelAnchor).Needed();
}

void StallDecoratingStepView::Describe(Class<StallDecoratingStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("payoffController", &StallDecoratingStepView::m_PayoffController).Needed();
    type.Field("choiceHint", &StallDecoratingStepView::m_ChoiceHint).Needed();
    type.Field("skipButton", &StallDecoratingStepView::m_SkipButton).Needed();
}

// --- Loading

void StallDecoratingStepView::OnViewLoaded(const Parameters& parameters) {
    UpdateSpecialOrderStatus();
    RecipeStepView::OnViewLoaded(parameters);
}

void StallDecoratingStepView::LoadStep() {
    RecipeStepView::LoadStep();
    LoadBoothAndPanel();
    m_InactivityTimer.m_OnDone.Add(this, &StallDecoratingStepView::OnInactivityTimerDone);
    if (!PausePanelController::IsInstanceNull()) PausePanelController::Instance().UnloadPausePanel();

    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    m_ShowingPayoff = order && RecipeManager::Instance().CompletedSpecialOrder();
    if (!m_ShowingPayoff) return;
    m_PayoffController->RegisterObserver(*this);
    m_SkipButton->RegisterObserver(*this);
    m_PayoffController->SetStage(*m_StallDecorationController, *m_StallDecorationItemManager);
    SendEvent(EVENT_ORDER_COMPLETE);
    ReportPaid(TELEMETRY_SPECIAL_ORDER_COMPLETED_KEY, order->Friend());
}

void StallDecoratingStepView::LoadBoothAndPanel() {
    const auto& setup = *Ref(dynamic_cast<StallDecoratingSceneSetup*>(GetSceneSetup()));
    m_StallDecorationController =
        StallDecorationController::Load(RecipeManager::Instance().LastRecipeName(), *setup.m_StallAnchor);
    m_StallDecorationController->RegisterObserver(*this);
    if (auto* keeper = m_StallDecorationController->GetComponent<MenuBooth>()) keeper->SetChosen(true);

    m_StallDecorationItemManager =
        RecipeAssetsLoader::LoadAsset<StallDecorationItemManager>("StallRewardsPanel", "Stall");
    m_StallDecorationItemManager->GetObject().SetParent(setup.m_DecorationPanelAnchor.Get(), Keep::Nothing);
    m_StallDecorationItemManager->SetDecorationController(m_StallDecorationController.Get());
    m_StallDecorationItemManager->Initialize();
}

// --- What the card, the payoff and the booth tell

void StallDecoratingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (auto* card = dynamic_cast<StallSpecialOrderScenePopup*>(&subject)) {
        m_Card = card;
        OnPopupNotice(args);
    } else if (m_SkipButton->IsFired(subject, args))
        SkipPayoff();
    else if (&subject == m_StallDecorationController.Get())
        OnBoothNotice(args);
    else if (args == Value(StallDecorationPayoffController::ePayoffEvent::PayoffComplete))
        OnPayoffComplete();
}

void StallDecoratingStepView::OnPopupNotice(const Value& args) {
    SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    if (args == Value(StallSpecialOrderScenePopup::eStallPopupAction::Done)) {
        // The back key comes this way at any time: what was won is hung up, and counted.
        m_ShowingPayoff ? OnStepFinish() : OnNextStep();
    } else if (args == Value(eOrderPanelAction::Opened)) {
        SendEvent(EVENT_POPUP_OPENED, order);
        if (!m_ShowingPayoff) return;
        m_SkipButton->GetObject().SetActive(true);
        m_PayoffController->StartPayoffSequence(order->RewardName());
    } else if (args == Value(eOrderPanelAction::Closed) && !order) {
        StartDecorating(); // nobody has ordered anything
    }
}

void StallDecoratingStepView::SkipPayoff() {
    m_Card->CloseOrderPanel();
    m_PayoffController->SkipPayoffSequence();
}

void StallDecoratingStepView::OnBoothNotice(const Value& args) {
    using enum StallDecorationController::eStallDecorationControllerEvent;
    if (args == Value(INIT_COMPLETED)) m_StallDecorationItemManager->UpdateCheckmarks();
    if (args == Value(NEW_ITEM_SELECTED)) OnDecorationSelected(false);
    if (args == Value(SELECTED_ITEM_CLICKED)) OnDecorationSelected(true);
    if (args == Value(LOCKED_ITEM_CLICKED))
        SendEvent(EVENT_LOCKED_ITEM_CLICKED, m_StallDecorationItemManager->LastSelectedDecoration());
}

// --- Decorating

void StallDecoratingStepView::OnPayoffComplete() {
    m_SkipButton->GetObject().SetActive(false);
    if (StepState() != eStepState::PLAYING) return; // the player has left
    StartDecorating();
    SendEvent(EVENT_PAYOFF_COMPLETE);
    m_IsAwaitingChoice = true;
    // Next waits with its own.
    m_ChoiceHint->GetComponentInChildren<HintAnimation>(Inactive::Included)->SetForemost(true);
    PlaceChoiceHint();
}

// On the new reward; on another tab, on something whose place is empty. A tap on what hangs there would take it down.
void StallDecoratingStepView::PlaceChoiceHint() {
    const StallDecorationItemManager& panel = *m_StallDecorationItemManager;
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    const auto* item = order ? panel.GetDecorationDataItemByID(order->RewardName()) : nullptr;
    if (!item || m_StallDecorationController->GetItemId(item->AnchorType()) == item->ItemID())
        item = panel.FindItemForEmptyPlace();
    m_ChoiceHint->SetActive(item);
    if (!item) return;
    Transform& hint = m_ChoiceHint->GetTransform();
    hint.SetPosition({item->GetTransform().GetPosition().XY(), hint.GetPosition().z});
}

void StallDecoratingStepView::StartDecorating() {
    ShowNextButton();
    m_StallDecorationItemManager->SetActive(true);
    m_InactivityTimer.Start();
}

void StallDecoratingStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    m_InactivityTimer.Update();
    if (m_IsAwaitingChoice) PlaceChoiceHint();
}

void StallDecoratingStepView::StopChoiceHint() {
    m_IsAwaitingChoice = false;
    m_ChoiceHint->SetActive(false);
}

void StallDecoratingStepView::OnDecorationSelected(bool decorationAlreadySelected) {
    StopChoiceHint();
    if (std::exchange(m_PlayerHasSelectedDecoration, true))
        m_InactivityTimer.Start();
    else
        m_InactivityTimer.Stop(); // whoever has decorated isn't reminded until he goes on decorating
    SendEvent(EVENT_DECORATION_SELECTED, decorationAlreadySelected);
}

void StallDecoratingStepView::OnInactivityTimerDone() {
    SendEvent(EVENT_INACTIVITY_TIMER_DONE, m_PlayerHasSelectedDecoration);
    m_InactivityTimer.Start();
}

// --- Going on

void StallDecoratingStepView::OnStepFinish() {
    if (StepState() != eStepState::PLAYING) return;
    m_InactivityTimer.Stop();
    StopChoiceHint();
    if (m_ShowingPayoff) m_PayoffController->UnlockRibbon();
    m_StallDecorationItemManager->SetActive(false);

    const StallDecorationController& booth = *m_StallDecorationController;
    GetRecipeStep()->NotifyTelemetry(TELEMETRY_RIBBON_WON_KEY, Text::From(booth.NbRibbonsUnlocked()));
    if (!booth.CurrentSelection().empty()) ReportPaid(TELEMETRY_DECORATION_SELECTED_KEY, booth.CurrentSelection());
    if (booth.NbRibbonsUnlocked() == booth.MaxUnlockableRibbons())
        ReportPaid(TELEMETRY_BOOTH_COMPLETED_KEY, booth.ControllerId());
    RecipeStepView::OnStepFinish();
}

void StallDecoratingStepView::ReportPaid(const char* key, const std::string& value) const {
    GetRecipeStep()->NotifyTelemetry(std::string(key) + "_PAID", value);
}
