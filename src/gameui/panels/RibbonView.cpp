/*
 * Takes a panel through one visit. Loading puts it out of sight with its button off, and opening
 * slides it to the middle, where the button comes on and a timer of 3 seconds starts. The button,
 * or the timer once no voice is playing, sends it back up, and its arrival there triggers the
 * close action. m_ViewState keeps the timer's way out from hiding a panel that is already leaving.
 */
#include "gameui/panels/RibbonView.h"

#include "audio/voice/VOController.h"
#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/texts/LocalizedText.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "shell/flow/FlowManager.h"

using Engine::Vector3;

void RibbonView::Describe(Engine::Class<RibbonView>& type) {
    type.Base<View>()
        .Field("closeButton", &RibbonView::m_CloseButton)
        .Needed()
        .Field("panel", &RibbonView::m_Panel)
        .Needed();
    type.Field("panelSprite", &RibbonView::m_PanelSprite).Field("closeButtonSprite", &RibbonView::m_CloseButtonSprite);
    type.Field("titleText", &RibbonView::m_TitleText).Field("blueRibbonTextColor", &RibbonView::m_BlueRibbonTextColor);
}

void RibbonView::OnCreated() {
    View::OnCreated();
    m_ExitTimer.m_OnDone.Add(this, &RibbonView::OnExitTimerDone);
}

void RibbonView::OnDestroyed() {
    View::OnDestroyed();
    m_ExitTimer.Stop();
}

void RibbonView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    // Only the presence of the key counts, not its value.
    m_OrderCompleted = parameters.Has(ORDER_COMPLETED_KEY);
    SetStartingPosition();
    SetupButton();
    SetRibbon();
}

// Above all that the popup shows.
void RibbonView::SetStartingPosition() {
    // Both start at 0, so the span always includes the origin. Renderers from -300 to 500 give
    // 800, and with Y_OFFSET the panel waits at 900. Inactive ones are measured too, since they
    // may be shown later.
    float bottom = 0.0f, top = 0.0f;
    for (const auto* renderer : GetComponentsInChildren<Engine::Renderer>(Engine::Inactive::Included)) {
        const Engine::Bounds bounds = renderer->GetBounds();
        bottom = std::min(bottom, bounds.Min().y);
        top = std::max(top, bounds.Max().y);
    }
    m_StartingPanelPosition = {0.0f, top - bottom + Y_OFFSET, m_Panel->GetTransform().GetPosition().z};
    m_Panel->GetTransform().SetPosition(m_StartingPanelPosition);
}

void RibbonView::SetupButton() {
    if (!m_CloseButton) return;
    m_CloseButton->RegisterObserver(*this);
    // Off until OnPanelDisplayed, so that the panel can't be sent away while it is still sliding
    // in.
    m_CloseButton->SetButtonEnabled(false);
}

void RibbonView::SetRibbon() {
    // All parts are checked and the atlas is loaded before the first change, so a missing one
    // leaves the popup wholly as it was.
    if (!m_OrderCompleted || !m_PanelSprite || !m_CloseButtonSprite || !m_TitleText) return;
    const auto atlas = Engine::Resources::Load<ZuvekSpriteAtlasData>(BLUE_ATLAS_PATH);
    if (!atlas) return;
    // The sprite ids are kept, so the blue atlas must hold the matching pictures under the same
    // ids.
    for (const auto& sprite : {m_PanelSprite, m_CloseButtonSprite})
        sprite->SwitchCollectionAndSprite(atlas, sprite->GetSpriteId());
    m_TitleText->SetTextColor(m_BlueRibbonTextColor, false);
    m_TitleText->SetDefaultText("You Won The\nBlue Ribbon");
    m_TitleText->SetKey("BLUE_RIBBON_TITLE");
}

// --- In, and out again

void RibbonView::SlideTo(Vector3 position, void (RibbonView::*ended)(Engine::SceneObject&)) {
    // An earlier slide has to end first, or two would pull at the same panel.
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    const Engine::Transform& transform = m_Panel->GetTransform();
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        *m_Panel, position, transform.GetAngles(), transform.GetLocalScale(), SLIDING_DURATION,
        InterpolationAnimation::EaseInOutType::Quad, {this, ended});
    // The goals and angles passed above are in world space, so the animation must not take them as
    // local.
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void RibbonView::OnViewOpened() {
    View::OnViewOpened();
    DisplayPopup();
}

void RibbonView::DisplayPopup() {
    // Takes the depth of the view, while the way back returns to the panel's own depth.
    SlideTo({0.0f, 0.0f, GetTransform().GetPosition().z}, &RibbonView::OnPanelDisplayed);
}

void RibbonView::OnPanelDisplayed(Engine::SceneObject&) {
    m_ViewState = eViewState::WAITING;
    if (m_CloseButton) m_CloseButton->SetButtonEnabled(true);
    m_ExitTimer.Start();
}

void RibbonView::OnUpdate() {
    if (!PauseManager::Instance().IsPaused()) m_ExitTimer.Update();
}

void RibbonView::OnExitTimerDone() {
    if (m_ViewState == eViewState::CLOSING) return;
    if (VOController::Instance().IsVOPlaying())
        StartRoutine(WaitForVOs());
    else
        HidePopup();
}

Engine::Routine RibbonView::WaitForVOs() {
    // Looks again each frame, so a line that follows without a gap is waited for as well.
    while (VOController::Instance().IsVOPlaying())
        co_await Engine::NextFrame();
    // The button works during the wait, so the panel may already be leaving. Hiding it again would
    // start the slide afresh.
    if (m_ViewState != eViewState::CLOSING) HidePopup();
}

void RibbonView::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    if (m_CloseButton && m_CloseButton->IsFired(subject, args)) OnCloseButtonClicked();
}

void RibbonView::OnCloseButtonClicked() {
    HidePopup();
    m_ExitTimer.Stop();
}

void RibbonView::HidePopup() {
    // Set before the slide, so that a timer or a voice routine that ends meanwhile does nothing.
    m_ViewState = eViewState::CLOSING;
    if (m_CloseButton) m_CloseButton->SetButtonEnabled(false);
    SlideTo(m_StartingPanelPosition, &RibbonView::OnPanelHidden);
}

void RibbonView::OnPanelHidden(Engine::SceneObject&) {
    FlowManager::Instance().TriggerAction(CLOSE_ACTION);
}
