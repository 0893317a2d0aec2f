/*
 * Slides an order's card in from above the screen, holds it while the matching wishes pulse, and
 * slides it out again. DisplayHint leads to OnDisplayed, then a timeout or a tap calls Hide, and
 * OnHidden tells the caller. m_IsHintDisplayed is true only between the two slides, which keeps
 * taps and the timer from acting during them.
 */
#include "orders/requests/SpecialOrderHint.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "orders/requests/CustomSpecialOrderItem.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"

using namespace Engine;

void SpecialOrderHint::Describe(Class<SpecialOrderHint>& type) {
    type.Base<Observer>().Field("touchBlocker", &SpecialOrderHint::m_TouchBlocker).Needed();
    type.Field("displayedAnchor", &SpecialOrderHint::m_DisplayedAnchor).Needed();
}

void SpecialOrderHint::OnCreated() {
    m_TouchBlocker->GetObject().SetActive(false);
    m_TouchBlocker->RegisterObserver(*this);
}

void SpecialOrderHint::DisplayHint(ISpecialOrder& order, const RecipeStep& step, Callback<> onHidden) {
    auto* shown = dynamic_cast<SpecialOrder*>(&order);
    m_SpecialOrderItem =
        shown ? RecipeAssetsLoader::LoadAssetItem<CustomSpecialOrderItem>("SpecialOrderItem") : nullptr;
    // With no card to show, the caller is told at once, so its step can still go on.
    if (!m_SpecialOrderItem) return onHidden();
    // The blocker is up from the first slide to the end of the last one; taps in between reach
    // OnNotify, which ignores them while the card moves.
    m_TouchBlocker->GetObject().SetActive(true);
    const auto requests = shown->FindRequestsAccomplishable(&step);
    m_Requests.assign(requests.begin(), requests.end());
    m_OnHiddenDelegate = std::move(onHidden);

    m_SpecialOrderItem->GetObject().SetParent(&GetObject(), Keep::Nothing);
    // The card must be filled before it is placed, because GetPlaceAboveScreen measures what it
    // renders.
    m_SpecialOrderItem->UpdateItem(shown, false);
    m_SpecialOrderItem->GetTransform().SetPosition(GetPlaceAboveScreen());
    SlideTo(m_DisplayedAnchor->GetPosition(), &SpecialOrderHint::OnDisplayed);
}

// Puts the card's lower edge on the top of the screen. With the card at y 100, its lower edge at
// 60 and the top at 500, the result is 540, and the edge moves up by 440 to 500.
Vector3 SpecialOrderHint::GetPlaceAboveScreen() const {
    const Vector3 place = m_SpecialOrderItem->GetTransform().GetPosition();
    const float bottom = OrderHelpers::MeasureRenderers(m_SpecialOrderItem->GetObject()).Min().y;
    return {place.x, OrderHelpers::GetTopOfScreen() + place.y - bottom, m_DisplayedAnchor->GetPosition().z};
}

void SpecialOrderHint::SlideTo(Vector3 place, void (SpecialOrderHint::*onArrived)(SceneObject&)) {
    const Transform& card = m_SpecialOrderItem->GetTransform();
    auto& slide = InterpolationAnimation::InterpolateObject(
        card.GetObject(), place, card.GetAngles(), card.GetLocalScale(), SPECIAL_ORDER_DISPLAY_DURATION,
        InterpolationAnimation::EaseInOutType::Quad, {this, onArrived});
    // The target is a world position, so the slide must be told so before it starts. Angles and
    // scale are passed as they are, so that only the place changes.
    slide.SetLocal(false);
    slide.StartAnimation();
}

void SpecialOrderHint::OnDisplayed(SceneObject&) {
    for (const auto& request : m_Requests)
        m_SpecialOrderItem->StartPulsingRequest(*request);
    m_CurrentDisplayedDuration = MIN_DISPLAYED_DURATION;
    m_IsHintDisplayed = true;
}

void SpecialOrderHint::OnUpdate() {
    // The time doesn't run down during a pause.
    if (!m_IsHintDisplayed || PauseManager::Instance().IsPaused()) return;
    m_CurrentDisplayedDuration -= Time::Delta();
    if (m_CurrentDisplayedDuration <= 0.0f) Hide();
}

void SpecialOrderHint::OnNotify(ISubject& subject, const Value& args) {
    if (m_IsHintDisplayed && m_TouchBlocker->IsFired(subject, args)) Hide();
}

void SpecialOrderHint::Hide() {
    // Cleared first, so that neither another tap nor the next update starts a second slide out.
    m_IsHintDisplayed = false;
    m_SpecialOrderItem->StopPulsingRequest();
    SlideTo(GetPlaceAboveScreen(), &SpecialOrderHint::OnHidden);
}

void SpecialOrderHint::OnHidden(SceneObject&) {
    m_TouchBlocker->GetObject().SetActive(false);
    // This stays last, as the receiver destroys the hint when it is told; no member may be used
    // after it.
    m_OnHiddenDelegate();
}
