/*
 * Shows the tray: slides its panels in and out, fits them to the screen, and switches the tray and
 * close buttons to suit the place and the state. It holds no opening rules of its own but asks the
 * drawer for the configuration, the enabled place and the controller's state, so these must be up
 * to date before it is called. Being open and being visible are separate here: a tray taken out of
 * sight keeps its state, and SetVisible restores the objects from that. SetToAnchor chooses the
 * screen edge, on which the choice of buttons depends, so it belongs before Show.
 */
#include "promo/crosspromo/CrossPromoUI.h"

#include "audio/sound/AudioManager.h"
#include "core/log/Vevovov.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/panels/UIPanel.h"
#include "gameui/texts/LocalizedText.h"
#include "graphics/colour/ColorExtensions.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "promo/crosspromo/ResettableRepositionToResizeCam.h"
#include "toolkit/widgets/styles/ZUIStyle.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

using namespace Engine;
using Self = CrossPromoUI;
using eState = CrossPromoController::eState;

namespace {

const CrossPromoDrawer& GetDrawer() {
    return CrossPromoDrawer::Instance();
}
// False as well while no place is enabled, so the close button then stays off.
bool IsClosable() {
    return GetDrawer().CurrentLocation() && GetDrawer().CurrentLocation()->AllowTrayToClose();
}
Transform& GetParentOf(const Component& component) {
    return component.GetObject().GetParent()->GetTransform();
}
void SetActiveIfThere(const Ref<SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

} // namespace

void CrossPromoUI::Describe(Class<CrossPromoUI>& type) {
    type.Field("background", &Self::m_Background).Field("darkenedBackgrounds", &Self::m_DarkenedBackgrounds);
    type.Field("advertisementText", &Self::m_AdvertisementText);
    type.Field("advertisementTextBackground", &Self::m_AdvertisementTextBackground);
    type.Field("adTextWithButtonPosition", &Self::m_AdTextWithButtonPosition);
    type.Field("adTextNoButtonPosition", &Self::m_AdTextNoButtonPosition);
    type.Field("topPanel", &Self::m_TopPanel).Needed().Field("bottomPanel", &Self::m_BottomPanel).Needed();
    type.Field("panel", &Self::m_Panel).Needed().Field("root", &Self::m_Root).Needed();
    type.Field("topScreenAnchor", &Self::m_TopScreenAnchor).Needed();
    type.Field("bottomScreenAnchor", &Self::m_BottomScreenAnchor).Needed();
    type.Field("touchBlocker", &Self::m_TouchBlocker).Field("scrollLimitParent", &Self::m_ScrollLimitParent).Needed();
    type.Field("hideButtonAnchor", &Self::m_HideButtonAnchor);
    type.Field("hideOffscreenAnchor", &Self::m_HideOffscreenAnchor).Needed();
    type.Field("trayButtonParent", &Self::m_TrayButtonParent).Needed();
    type.Field("advertisementTextResize", &Self::m_AdvertisementTextResize);
    type.Field("hideButtonResize", &Self::m_HideButtonResize);
    type.Field("topShowTrayButtonParent", &Self::m_TopShowTrayButtonParent).Needed();
    type.Field("topHideTrayButtonParent", &Self::m_TopHideTrayButtonParent).Needed();
    type.Field("bottomShowTrayButtonParent", &Self::m_BottomShowTrayButtonParent).Needed();
    type.Field("bottomHideTrayButtonParent", &Self::m_BottomHideTrayButtonParent).Needed();
    type.Field("topShowTrayButton", &Self::m_TopShowTrayButton).Field("topHideTrayButton", &Self::m_TopHideTrayButton);
    type.Field("bottomShowTrayButton", &Self::m_BottomShowTrayButton);
    type.Field("bottomHideTrayButton", &Self::m_BottomHideTrayButton);
    type.Field("hideButtonBottom", &Self::m_HideButtonBottom).Field("hideButtonTop", &Self::m_HideButtonTop);
}

// Switches off what has no use once the tray is hidden. It runs after the slide, as the panel
// would otherwise vanish in the middle of its movement.
void CrossPromoUI::PutAway() {
    SetActiveIfThere(m_HideButtonAnchor, false);
    m_HideOffscreenAnchor->SetActive(false);
}

void CrossPromoUI::OnStarted() {
    CrossPromoDrawer::ConfigurationUpdated().Add(this, &Self::OnConfigurationUpdated);
    Screen::Changed().Add(this, &Self::OnScreenChanged);
    for (const auto& button :
         {m_TopShowTrayButton, m_TopHideTrayButton, m_BottomShowTrayButton, m_BottomHideTrayButton})
        if (button) button->ButtonFiredResponse.Add(this, &Self::OnTrayButtonFired);
    for (const auto& button : {m_HideButtonBottom, m_HideButtonTop})
        if (button) button->ButtonFiredResponse.Add(this, &Self::OnHideButtonFired);
    m_Panel->SetPanelAnimationComplete({this, &Self::OnPanelAnimationComplete});
    // The scales of the template are taken before the first update below. UpdateTrayScale
    // multiplies these and not the current ones, so repeated updates don't add up.
    m_InitialTopPanelScale = GetParentOf(*m_TopPanel).GetLocalScale();
    m_InitialBottomPanelScale = GetParentOf(*m_BottomPanel).GetLocalScale();
    m_InitialScrollLimitsScale = m_ScrollLimitParent->GetTransform().GetLocalScale();
    // These are switched off as components and refreshed by hand in UpdateTrayScale, whenever the
    // scale they have to undo has changed.
    for (const auto& follower : {m_TrayButtonParent, m_AdvertisementTextResize, m_HideButtonResize})
        if (follower) follower->SetEnabled(false);
    SetupBackground();
    // No answer of the server may have come yet, so the first fitting is done with the
    // configuration as loaded.
    OnConfigurationUpdated(GetDrawer().Configuration());
}

void CrossPromoUI::SetupBackground() {
    const auto style = ZUIStyle::Style();
    if (!style)
        return Vevovov::LogWarning(CrossPromoDrawer::DEBUG_TAG,
                                   "There currently is no Style set to choose material colours with for your tray. Is "
                                   "your ZUIStyle scriptable asset missing a reference?");
    if (Material* material = m_Background ? m_Background->GetMaterial() : nullptr)
        material->SetColor(style->PrimaryColor());
    // Only the first plate's material is darkened; the others then take it over as their shared
    // material, so one colour serves them all. If the first is missing or has no material, the
    // others are left as they are.
    const auto first = m_DarkenedBackgrounds.empty() ? nullptr : m_DarkenedBackgrounds.front().Get();
    if (!first || !first->GetMaterial()) return;
    first->GetMaterial()->SetColor(ColorExtensions::Darken(style->PrimaryColor(), 0.5f));
    for (const auto& renderer : m_DarkenedBackgrounds)
        if (renderer) renderer->SetSharedMaterial(first->GetSharedMaterial());
}

// --- Fitting the screen

void CrossPromoUI::OnConfigurationUpdated(const CrossPromoConfiguration& config) {
    constexpr float Shortest = 0.01f; // a slide of no time doesn't tell its end
    for (const auto& panel : {m_Panel, m_TopPanel, m_BottomPanel})
        panel->SetAnimationDuration(std::max(config.TrayPopUpTime(), Shortest));
    // The scale goes first, because the plate behind the advertisement text is sized with the
    // inverse that it sets.
    UpdateTrayScale(config);
    UpdateAdvertisementText(config);
}

void CrossPromoUI::OnScreenChanged() {
    OnConfigurationUpdated(GetDrawer().Configuration());
}

void CrossPromoUI::UpdateTrayScale(const CrossPromoConfiguration& config) {
    // Zero means no fitting: the sizes stay as they are, and neither division below can meet a
    // zero.
    if (config.TrayScaler() == 0.0f || config.TrayTargetAspectRatio() == 0.0f) return;
    // The longer side over the shorter, so turning the screen changes nothing. With a scaler of 1
    // and a target of 1.5, a screen of 1.8 gives 1 * 1.8 / 1.5 = 1.2, and an inverse of about
    // 0.83.
    const float aspect = std::max(Screen::GetAspect(), 1.0f / Screen::GetAspect());
    const float scale = config.TrayScaler() * aspect / config.TrayTargetAspectRatio();
    m_InverseTrayScaler = 1.0f / scale;
    // Depths stay, or a large tray would reach before the popups.
    const auto flat = [](Vector3 initial, float by) { return Vector3(initial.x * by, initial.y * by, initial.z); };
    GetParentOf(*m_TopPanel).SetLocalScale(flat(m_InitialTopPanelScale, scale));
    GetParentOf(*m_BottomPanel).SetLocalScale(flat(m_InitialBottomPanelScale, scale));
    // The scroll limits get the inverse, so that they don't grow along with the tray; the
    // followers below get it across their width only.
    m_ScrollLimitParent->GetTransform().SetLocalScale(flat(m_InitialScrollLimitsScale, m_InverseTrayScaler));
    for (const auto& follower : {m_TrayButtonParent, m_AdvertisementTextResize, m_HideButtonResize}) {
        if (!follower) continue;
        follower->SetScaler({m_InverseTrayScaler, 1.0f});
        follower->Refresh(true);
    }
    for (auto* limit : m_ScrollLimitParent->GetComponentsInChildren<RepositionToResizeCam>(Inactive::Included))
        limit->Refresh(true);
    // Raised after the panels, limits and followers have their new sizes, so listeners can measure
    // them. It carries the scale itself, not the inverse.
    TrayScaleChange.Raise(scale);
}

void CrossPromoUI::UpdateAdvertisementText(const CrossPromoConfiguration& config) {
    auto* text = m_AdvertisementText ? m_AdvertisementText->GetComponent<TextMesh>() : nullptr;
    if (!text) return;
    const bool isRight = config.AdTextPosition() == CrossPromoConfiguration::eAdTextPosition::RIGHT;
    text->SetAnchor(isRight ? TextAnchor::MiddleRight : TextAnchor::MiddleLeft);
    // Both positions are stored for the left side and mirrored for the right: an x of -3 becomes
    // 3. Room for the close button is left only on the right, and only where the tray may be
    // closed.
    Vector3 position = isRight && IsClosable() ? m_AdTextWithButtonPosition : m_AdTextNoButtonPosition;
    if (isRight) position.x = -position.x;
    if (m_AdvertisementTextResize) {
        m_AdvertisementTextResize->SetStartPosition(position);
        m_AdvertisementTextResize->Refresh(true);
    }
    // Both the plain text and the key are set before the bounds are read, so the plate is fitted
    // to the new words and not to the last ones.
    m_AdvertisementText->SetDefaultText(config.AdText());
    m_AdvertisementText->SetKey(config.AdTextLocalizationKey());
    if (!m_AdvertisementTextBackground) return;
    const Bounds bounds = text->GetBounds();
    Transform& plate = m_AdvertisementTextBackground->GetTransform();
    plate.SetPosition({bounds.center.XY(), plate.GetPosition().z});
    // Text and padding are divided by the tray's scale. At a scale of 1.25 the inverse is 0.8, so
    // a text that is 5 wide with its padding gives the plate a scale of 4. Its depth is kept.
    plate.SetLocalScale(
        {(ADVERTISEMENT_TEXT_BACKGROUND_PADDING + bounds.Size().XY()) * m_InverseTrayScaler, plate.GetLocalScale().z});
}

// Moves the closed tray to the top or bottom edge. The hidden offset changes its sign with the
// edge, so that the tray leaves towards its own side.
void CrossPromoUI::SetToAnchor(eScreenPosition position) {
    m_CurrentPosition = position;
    const bool isTop = position == eScreenPosition::TOP;
    m_Panel->GetTransform().SetLocalPosition({});
    m_Panel->SetHiddenPositionDiff({0.0f, isTop ? HIDDEN_POS_DIFFERENCE : -HIDDEN_POS_DIFFERENCE, 0.0f});
    // Hidden at once, with no slide, so the move to the other edge isn't played. It also leaves
    // the panel in the state that Show asks for.
    m_Panel->HideImmediate(true);
    // The local placement is kept, so the root takes the same place under the new anchor as it had
    // under the old one.
    m_Root->SetParent((isTop ? m_TopScreenAnchor : m_BottomScreenAnchor).Get(), Keep::Local);
}

// --- Coming and going

void CrossPromoUI::Show() {
    // A tray that isn't hidden is left alone, so TrayOpened is raised once for each opening.
    if (!m_Panel->IsHidden()) return;
    m_IsTrayOpen = true;
    TrayOpened.Raise();
    SetCloseButtonVisible(true);
    // This reads the controller's state, which must be SHOW by now for the buttons of an open tray
    // to appear.
    UpdateTrayButton();
    // While the tray is out of sight it opens without switching these on; SetVisible does that
    // when it returns.
    if (m_IsVisible) {
        m_HideOffscreenAnchor->SetActive(true);
        m_TrayButtonParent->GetObject().SetActive(true);
        SetActiveIfThere(m_TouchBlocker, true);
    }
    // Needed again at each opening, because the place, and with it the room for a close button,
    // may have changed since the last update.
    UpdateAdvertisementText(GetDrawer().Configuration());
    AudioManager::Instance().PlaySFX(TRAY_SHOW_SFX, false, 0.0f, 1.0f);
    for (const auto& panel : {m_Panel, m_TopPanel, m_BottomPanel})
        panel->Show(true, true, false);
}

void CrossPromoUI::Hide(bool hideImmediately, bool hideTrayButton, bool trayHasContent) {
    // Asked before the panels are told to hide, so that a tray that was open reports its closing
    // and one already hidden stays silent.
    if (!m_Panel->IsHidden()) TrayClosed.Raise();
    m_IsTrayOpen = false;
    const auto hide = [=](UIPanel& panel) {
        hideImmediately ? panel.HideImmediate(true) : panel.Hide(true, true, false);
    };
    // An immediate hide tidies up here. A slide leaves that to the callback set in OnStarted, so
    // the close button and the content stay on until the movement ends.
    if (hideImmediately)
        OnPanelAnimationComplete(true);
    else
        AudioManager::Instance().PlaySFX(TRAY_HIDE_SFX, false, 0.0f, 1.0f);
    hide(*m_Panel);
    if (hideTrayButton) {
        if (hideImmediately) SetActiveIfThere(m_TouchBlocker, false);
        hide(*m_TopPanel);
        hide(*m_BottomPanel);
    } else if (trayHasContent) {
        // The tray button is brought back only for a tray with content, as it would otherwise open
        // an empty one. Its panels slide in even when the tray itself was hidden at once.
        if (m_IsVisible) m_TrayButtonParent->GetObject().SetActive(true);
        m_TopPanel->Show(true, true, false);
        m_BottomPanel->Show(true, true, false);
    }
}

void CrossPromoUI::OnPanelAnimationComplete(bool isHidden) {
    // The end of an opening needs nothing, as Show has already set everything. Only at the end of
    // a closing are the buttons swapped and the content put away.
    if (!isHidden) return;
    UpdateTrayButton();
    PutAway();
}

// Takes the tray out of sight and back without changing the controller's state. A return that
// isn't instant only resets the panels to hidden, so that they can slide in again; the content and
// the buttons aren't switched on here, and listeners of Visible learn from its argument that a
// slide is wanted. The other cases set the objects directly from the state.
void CrossPromoUI::SetVisible(bool visible, bool instant) {
    // Set first, since SetCloseButtonVisible below and any Show or Hide by a listener go by it.
    m_IsVisible = visible;
    if (visible && !instant) {
        for (const auto& panel : {m_Panel, m_TopPanel, m_BottomPanel})
            panel->HideImmediate(true);
    } else {
        const bool isOpen = visible && GetDrawer().CurrentState() == eState::SHOW;
        SetCloseButtonVisible(isOpen);
        m_HideOffscreenAnchor->SetActive(isOpen);
        m_TrayButtonParent->GetObject().SetActive(visible);
    }
    (visible ? Visible : Invisible).Raise(instant);
    // Coming last, this overrides what a Show or Hide by a listener has done to the blocker.
    SetActiveIfThere(m_TouchBlocker, visible);
}

// The wish to show the button counts only if the place lets the tray close and the tray is in
// sight. It can therefore be called with true at every opening.
void CrossPromoUI::SetCloseButtonVisible(bool visible) {
    if (!m_HideButtonAnchor) return;
    m_HideButtonAnchor->SetActive(visible && IsClosable() && m_IsVisible);
    // The button lies on the side facing the middle of the screen: a tray at the bottom uses the
    // top one, and a tray at the top the bottom one.
    m_HideButtonTop->GetObject().GetParent()->SetActive(m_CurrentPosition == eScreenPosition::BOTTOM);
    m_HideButtonBottom->GetObject().GetParent()->SetActive(m_CurrentPosition == eScreenPosition::TOP);
}

// Switches on at most one of the four button parents, by screen edge and state. A closed tray at
// the bottom in HIDE_WITH_TRAY_BUTTON gets m_TopHideTrayButtonParent alone; with no place enabled,
// or in a state without a tray button, all four are off.
void CrossPromoUI::UpdateTrayButton() {
    const eState state = GetDrawer().CurrentState();
    const bool hasButton = GetDrawer().IsActive() && state != eState::HIDE_WITHOUT_TRAY_BUTTON &&
                           state != eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON;
    const bool isAbove = m_CurrentPosition == eScreenPosition::BOTTOM, isOpen = state == eState::SHOW;
    // The Show parents are on while the tray is open and the Hide parents while it is closed, so
    // the names tell the tray's state and not what a tap does.
    m_TopShowTrayButtonParent->SetActive(hasButton && isAbove && isOpen);
    m_TopHideTrayButtonParent->SetActive(hasButton && isAbove && !isOpen);
    m_BottomShowTrayButtonParent->SetActive(hasButton && !isAbove && isOpen);
    m_BottomHideTrayButtonParent->SetActive(hasButton && !isAbove && !isOpen);
}
