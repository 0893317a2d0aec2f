/*
 * Asks in a dialog whether the user will rate the game, and on a yes hands over to the
 * RateThisAppManager, with an age gate between if one is wanted. Both ways to a yes end in
 * RateApp, which opens the store first and then closes the dialog; a failed gate only closes. The
 * stars and the view are separate parts, set up from fields that their Describe methods name.
 */
#include "toolkit/prompts/RateThisAppPrompt.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "parents/gate/AgeGateBuilder.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "toolkit/prompts/RateThisAppManager.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

void RateThisAppDialogBuilder::Show() const {
    if (FlowManager::IsInstanceNull()) return;
    DialogBuilder dialog;
    dialog.IsLocalized = dialog.IsInternetEnabled = true;
    dialog.TitleText = "RATE_APP_BTN";
    dialog.MessageText = "RATE_THIS_APP_MSG";
    dialog.ConfirmButtonText = "RATE_THIS_APP_YES";
    // The listener carries its own copy, because the builder may be a local, as in ShowPrompt, and
    // gone by the time the button is pressed.
    dialog.Confirmed().Add({&FlowManager::Instance(), [copy = *this] { copy.OnConfirmButtonPressed(); }});
    dialog.Closed() = Closed;
    dialog.ShowDialog();
}

void RateThisAppDialogBuilder::OnConfirmButtonPressed() const {
    if (!UseAgeGate) return RateApp();
    AgeGateBuilder gate;
    gate.MaxAttempts = MaxAgeGateAttempts;
    // Both handlers are static, so they need nothing from this builder after the call ends.
    gate.Failed().Add(&RateThisAppDialogBuilder::CloseView);
    gate.Succeeded().Add(&RateThisAppDialogBuilder::RateApp);
    gate.ShowAgeGate();
}

void RateThisAppDialogBuilder::RateApp() {
    if (RateThisAppManager::IsInstanceNull()) return;
    RateThisAppManager::Instance().HandleRateItPressed();
    CloseView();
}

// After a gate the dialog has closed by itself, and "CLOSE" would reach the screen below.
void RateThisAppDialogBuilder::CloseView() {
    if (FlowManager::Instance().IsViewOnTheStack("DIALOG_PROMPT"))
        DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE);
}

void RateThisAppPromptStars::Describe(Engine::Class<RateThisAppPromptStars>& type) {
    type.Field("images", &RateThisAppPromptStars::m_Images);
}

void RateThisAppPromptStars::OnCreated() {
    GetObject().SetActive(false);
}

void RateThisAppPromptStars::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    // A duration of 0 sets the tint at once, and empty places in the list are skipped.
    for (const auto& image : m_Images)
        if (image) image->FadeTint(style->PrimaryColor(), 0.0f, true, true);
}

void RateThisAppView::Describe(Engine::Class<RateThisAppView>& type) {
    type.Base<View>().Field("starsContainer", &RateThisAppView::m_StarsContainer);
    type.Field("message", &RateThisAppView::m_Message).Needed().Field("newPosition", &RateThisAppView::NewPosition);
}

void RateThisAppView::OnCreated() {
    View::OnCreated();
    // Without a stars container the message keeps its place. The message itself is used unchecked,
    // so it must be set, as Needed() in Describe marks.
    if (!m_StarsContainer) return;
    m_StarsContainer->SetActive(false);
    m_Message->GetTransform().SetPosition(NewPosition);
}
