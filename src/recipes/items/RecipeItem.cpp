#include "recipes/items/RecipeItem.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "input/gestures/Shadow.h"

void RecipeItem::Describe(Engine::Class<RecipeItem>& type) {
    type.Base<SubjectObserver>()
        .Field("shadow", &RecipeItem::m_Shadow)
        .Field("moveToAnchorOnStart", &RecipeItem::m_MoveToAnchorOnStart)
        .Field("displaySFX", &RecipeItem::m_DisplaySFX)
        .Field("decoratingAnchor", &RecipeItem::m_DecoratingAnchor)
        .Field("state", &RecipeItem::m_State);
}

void RecipeItem::SetupRecipeItem(Engine::Vector3 displayPosition, Engine::Vector3 displayScale,
                                 bool displayFromLeftSide, bool shouldHideOnPrevious, bool shouldHideOnNext,
                                 bool shouldMove) {
    m_DisplayPosition = displayPosition;
    m_DisplayScale = displayScale;
    m_DisplayedFromLeftSide = displayFromLeftSide;
    m_ShouldHideOnPreviousStep = shouldHideOnPrevious;
    m_ShouldHideOnNextStep = shouldHideOnNext;
    m_ShouldMove = shouldMove;
}

void RecipeItem::SetDecorativeAnchor(Engine::SceneObject* anchor) {
    m_DecoratingAnchor = anchor;
}

void RecipeItem::OnItemDisplayed() {
    if (!m_DisplaySFX.empty()) AudioManager::Instance().PlaySFX(m_DisplaySFX, false, 0.0f, 1.0f);
    m_ItemState = eItemState::DISPLAYED;
    NotifyObservers(m_ItemState);
}

void RecipeItem::OnItemHidden() {
    m_IsMarkedAsHiding = false;
    m_ItemState = eItemState::HIDDEN;
    NotifyObservers(m_ItemState);
}

void RecipeItem::SetShadow(Shadow* shadow) {
    m_Shadow = shadow;
}

void RecipeItem::ActivateShadow() {
    if (!m_Shadow) return;
    m_Shadow->SetDragged(false);
    m_Shadow->SetMoving(false);
    m_Shadow->SetExpandShadow(true);
}

void RecipeItem::DesactivateShadow() {
    if (!m_Shadow) return;
    m_Shadow->SetMoving(true);
    m_Shadow->SetExpandShadow(false);
}

void RecipeItem::DisableInactivityAnimation() {
    auto* inactivity = GetComponent<InactivityObject>();
    if (!inactivity) return;
    inactivity->SetInactivityAnimation(InactivityObject::InactivityAnimation::NONE);
    inactivity->StopAnimation();
}

void RecipeItem::EnableInactivityAnimation(InactivityObject::InactivityAnimation inactivityAnimation) {
    auto* inactivity = GetComponent<InactivityObject>();
    if (!inactivity) return;
    inactivity->SetInactivityAnimation(inactivityAnimation);
    inactivity->StartInactivityAnimation();
}
