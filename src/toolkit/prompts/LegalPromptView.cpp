/*
 * Builds the notice from the configuration passed under CONFIG_KEY: one row for each link, then
 * the logo, then the visibility of the links. From there the reachability service drives that
 * visibility through a callback, until CloseView takes the callback back. CloseView also restores
 * the touch setting remembered on loading.
 */
#include "toolkit/prompts/LegalPromptView.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/input/Input.h"
#include "native/ZuvekInternetReachability.h"
#include "shell/flow/DialogBuilder.h"
#include "toolkit/prompts/LegalLink.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"

void LegalPromptView::Describe(Engine::Class<LegalPromptView>& type) {
    using Self = LegalPromptView;
    type.Base<DialogPromptView>().Field("linkParent", &Self::m_LinkParent).Needed();
    type.Field("linkAnchor", &Self::m_LinkAnchor).Needed().Field("linkTemplate", &Self::m_LinkTemplate).Needed();
    type.Field("esrbLogo", &Self::m_ESRBLogo);
}

void LegalPromptView::OnViewLoaded(const Parameters& parameters) {
    DialogPromptView::OnViewLoaded(parameters);
    // Read before the early return below, because CloseView writes it back whether or not there
    // was a configuration.
    m_HandleMultiTouchCachedValue = Engine::Input::AreSeveralTouchesAllowed();
    const auto* configuration = GetParameter(CONFIG_KEY).AsObject<LegalPopupConfiguration>();
    if (!configuration) return;
    SetupElements(*configuration);
    if (m_ESRBLogo) m_ESRBLogo->GetObject().SetActive(configuration->ShowESRB());
    auto& internet = ZuvekInternetReachability::Instance();
    // Sets the starting state by hand before listening for changes. It has to come after
    // SetupElements, which sets m_HasLinks.
    ToggleLinkVisibility(internet.IsInternetReachable());
    internet.RegisterCallback({this, &LegalPromptView::ToggleLinkVisibility});
}

void LegalPromptView::SetupElements(const LegalPopupConfiguration& configuration) {
    m_HasLinks = !configuration.Links().empty();
    // A template without an ILegalPopupUIElement still leaves its copy in the scene, but that copy
    // gets no text or address.
    for (const auto& item : configuration.Links())
        if (auto* row = m_LinkTemplate->Make(m_LinkAnchor.Get()).GetComponent<ILegalPopupUIElement>()) row->Setup(item);
    // The rows were made after the base class had styled its children, so the style has to be
    // handed out again.
    SetStyle(m_Style);
}

void LegalPromptView::ToggleLinkVisibility(bool isVisible) {
    // A notice without links keeps this part hidden even when the internet can be reached.
    m_LinkParent->SetActive(isVisible && m_HasLinks);
    if (auto* layout = GetComponentInChildren<CanvasElementEvents>(Engine::Inactive::LeftOut))
        layout->ForceRebuild(); // for the arrow keys
}

void LegalPromptView::CloseView(const Parameters& parameters) {
    ZUIView::CloseView(parameters);
    // The service may be gone by the time the view closes, so this is asked before Instance(). The
    // callback must name the same object and method as on registering.
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &LegalPromptView::ToggleLinkVisibility});
    Engine::Input::SetSeveralTouches(m_HandleMultiTouchCachedValue);
}

// Triggers the notice's own flow action where the base class would call CloseView(). Nothing is
// saved here, so closing doesn't count as confirming.
void LegalPromptView::OnCloseButtonReleased(IZUIButton&) {
    DialogBuilder::TriggerFlowAction("CLOSE_LEGAL_PROMPT");
}
