/*
 * Builds a scrolling list with one entry for each order that is neither completed nor locked, and
 * turns a tap on an entry into the loading of its recipe. OnStarted blocks touches, fills the list
 * and parks the container above the screen. The opening sequence then slides it down, and the end
 * of that slide calls OnViewOpened, which lets touches through. Closing blocks them again before
 * the slide back, which ends in OnViewClosed. The entries point to orders that the manager owns,
 * so those must outlive the list.
 */
#include "orders/requests/SpecialOrderPopup.h"

#include "audio/sound/AudioManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/SpriteFamily.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/SpecialOrderScrollData.h"
#include "orders/requests/CustomSpecialOrderItem.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"
#include "orders/requests/SpecialOrderManager.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/menu/MainMenuItemManager.h"

using namespace Engine;

void SpecialOrderPopup::Describe(Class<SpecialOrderPopup>& type) {
    using Self = SpecialOrderPopup;
    type.Base<View>().Field("touchBlockerAll", &Self::m_TouchBlockerAll);
    type.Field("specialOrdersContainer", &Self::m_SpecialOrdersContainer).Needed();
    type.Field("scrollItemController", &Self::m_ScrollItemController).Needed();
    type.Field("scrollData", &Self::m_ScrollData).Needed().Field("header", &Self::m_Header).Needed();
    type.Field("entry", &Self::m_Entry).Field("openSFX", &Self::m_OpenSFX).Field("closeSFX", &Self::m_CloseSFX);
}

void SpecialOrderPopup::OnStarted() {
    View::OnStarted();
    AudioManager::Instance().StopVOSFX();
    BlockTouches(true);
    RebuildList();
    // The place is worked out from the bounds of the container's renderers, so the list has to be
    // filled before.
    if (!FlowManager::IsInstanceNull()) m_SpecialOrdersContainer->GetTransform().SetPosition(GetPlace(false));
}

void SpecialOrderPopup::RebuildList() {
    m_ScrollItemController->ClearScrollController();
    // The header is brought back under the scroll data and shown, and the clearing below passes
    // over it, so one header serves every rebuild.
    m_Header->GetObject().SetParent(&m_ScrollData->GetObject(), Keep::World);
    m_Header->GetObject().SetActive(true);
    // The entries are gathered first and destroyed in a second loop, so that the hierarchy doesn't
    // change while its components are walked.
    std::vector<Ref<SceneObject>> others;
    for (const ScrollDataItem* entry : m_ScrollData->GetComponentsInChildren<ScrollDataItem>(Inactive::Included))
        if (entry != m_Header.Get()) others.emplace_back(&entry->GetObject());
    for (const auto& entry : others)
        DestroyNow(entry.Get());
    // Without an entry template the list holds just the header. The manager sorts its orders in
    // this call, and the entries are added in that order.
    for (const auto& order : SpecialOrderManager::Instance().SpecialOrders())
        if (m_Entry && !order->IsCompleted() && !order->IsLocked()) AddEntry(*order);
    m_ScrollData->FeedComponentList();
    m_ScrollItemController->ResetScrollController();
}

void SpecialOrderPopup::AddEntry(SpecialOrder& order) {
    SceneObject& entry = m_Entry->Make(&m_ScrollData->GetObject());
    entry.GetComponent<ScrollDataItem>()->SetItemId(order.Recipe());
    entry.GetComponentInChildren<CustomSpecialOrderItem>(Inactive::Included)->UpdateItem(&order, false);
    auto* button = entry.GetComponentInChildren<SpecialOrderPlayButton>(Inactive::Included);
    button->GetObject().SetName(order.Recipe() + "Order");
    // OnNotify reads the order back from the button, so it is set before the popup starts to
    // observe it.
    button->m_SpecialOrder = &order;
    button->RegisterObserver(*this);
    button->GetComponent<SpriteFamily>()->SetFamilyName(order.Recipe());
}

void SpecialOrderPopup::StartOpeningSequence() {
    if (m_OpenSFX) AudioManager::Instance().PlaySFXatVolume(m_OpenSFX, 1.0f);
    Slide(true);
}

void SpecialOrderPopup::OnViewOpened() {
    View::OnViewOpened();
    BlockTouches(false);
    AudioManager::Instance().PlayVOSFX(INTRO_VO_PATH);
}

void SpecialOrderPopup::StartClosingSequence() {
    AudioManager::Instance().StopVOSFX();
    if (m_CloseSFX) AudioManager::Instance().PlaySFXatVolume(m_CloseSFX, 1.0f);
    m_ScrollItemController->StopAllRoutines();
    // Blocked before the slide starts, so that no tap on a moving entry can still load a recipe.
    BlockTouches(true);
    Slide(false);
}

// As at its booth, the dish is named, and the fair's music ends.
void SpecialOrderPopup::OnSpecialOrderChosen(const SpecialOrder& order) {
    MainMenuItemManager::OnBoothSelected().Raise(order.Recipe());
    AudioManager::Instance().StopUIMusic();
    RecipeManager::Instance().LoadRecipe(order.Recipe());
}

void SpecialOrderPopup::OnNotify(ISubject& subject, const Value& args) {
    View::OnNotify(subject, args);
    const auto* button = dynamic_cast<SpecialOrderPlayButton*>(&subject);
    // A button may notify of other things than a tap, so being the sender isn't enough: it must
    // also have fired and have an order.
    if (button && button->m_SpecialOrder && button->IsFired(subject, args))
        OnSpecialOrderChosen(*button->m_SpecialOrder);
}

void SpecialOrderPopup::BlockTouches(bool isBlocked) {
    if (m_TouchBlockerAll) m_TouchBlockerAll->SetActive(isBlocked);
}

// Shifts the current position by the gap between the chosen edge and the top of the screen, so it
// works from wherever the container stands. With the container at y 2, bounds from -3 to 5 and the
// top at 5, the hidden place is 2 + 5 - (-3) = 10. From there the bounds run from 5 to 13, and the
// shown place is 10 + 5 - 13 = 2 again.
Vector3 SpecialOrderPopup::GetPlace(bool isShown) const {
    const Bounds bounds = OrderHelpers::MeasureRenderers(*m_SpecialOrdersContainer);
    const float edge = isShown ? bounds.Max().y : bounds.Min().y;
    return m_SpecialOrdersContainer->GetTransform().GetPosition() +
           Vector3(0.0f, OrderHelpers::GetTopOfScreen() - edge);
}

void SpecialOrderPopup::Slide(bool isShown) {
    const Transform& container = m_SpecialOrdersContainer->GetTransform();
    // Angles and scale are handed over as they are, so just the position changes. The callback at
    // the end is what completes the opening or the closing of the view.
    auto& slide = InterpolationAnimation::InterpolateObject(
        *m_SpecialOrdersContainer, GetPlace(isShown), container.GetAngles(), container.GetLocalScale(),
        TRANSITION_DURATION, InterpolationAnimation::EaseInOutType::Quad,
        {this, [this, isShown](SceneObject&) { isShown ? OnViewOpened() : OnViewClosed(); }});
    // GetPlace gives a position in the world, so the animation must not take it as a local one.
    slide.SetLocal(false);
    slide.StartAnimation();
}
