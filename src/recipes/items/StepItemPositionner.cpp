#include "recipes/items/StepItemPositionner.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Flash.h"
#include "input/gestures/Shadow.h"
#include "recipes/items/RecipeItem.h"
#include "shell/cameras/CameraManager.h"

#include <algorithm>

using namespace Engine;

void StepItemPositionner::Describe(Class<StepItemPositionner>& type) {
    type.Base<SubjectObserver>()
        .Field("itemMovementVelocity", &StepItemPositionner::m_ItemMovementVelocity)
        .Field("itemAppearSFX", &StepItemPositionner::m_ItemAppearSFX)
        .Field("itemAppearSFXDelay", &StepItemPositionner::m_ItemAppearSFXDelay)
        .Field("itemDisappearSFX", &StepItemPositionner::m_ItemDisappearSFX)
        .Field("itemDisappearSFXDelay", &StepItemPositionner::m_ItemDisappearSFXDelay)
        .Method("OnDisplayItemCompleted", &StepItemPositionner::OnDisplayItemCompleted)
        .Method("OnHideItemCompleted", &StepItemPositionner::OnHideItemCompleted);
}

void StepItemPositionner::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    DestroyAllItems();
}

void StepItemPositionner::RegisterItem(RecipeItem& item) {
    if (std::ranges::find(m_RegisteredItems, &item) == m_RegisteredItems.end()) m_RegisteredItems.emplace_back(&item);
}

void StepItemPositionner::UnregisterItem(RecipeItem& item) {
    std::erase(m_RegisteredItems, &item);
}

void StepItemPositionner::DestroyAllItems() {
    m_RegisteredItems.clear();
    m_MovingItems.clear();
}

// --- Onto the screen

void StepItemPositionner::DisplayItems() {
    m_CurrentState = eStates::DISPLAYING;
    for (const auto& item : std::vector(m_RegisteredItems)) {
        if (!item) continue;
        m_MovingItems.push_back(item);
        DisplayItem(*item);
    }
    if (!m_MovingItems.empty()) {
        NotifyObservers(eEvents::ItemDisplayStarted);
        return;
    }
    NotifyObservers(eEvents::ItemsDisplayed); // single items that are asked for meanwhile are ignored
    m_CurrentState = eStates::IDLE;
}

void StepItemPositionner::DisplaySingleItem(RecipeItem& item) {
    if (m_CurrentState == eStates::IDLE) DisplayItem(item);
}

void StepItemPositionner::DisplayItem(RecipeItem& item) {
    SceneObject& object = item.GetObject();
    Transform& transform = object.GetTransform();
    const Vector3 target = item.DisplayPosition();
    if (!object.IsActive()) {
        object.SetActive(true);
        transform.SetLocalScale(item.DisplayScale());
        transform.SetPosition({GetHiddenX(item), target.y, target.z});
    }
    if (!item.ShouldMove()) {
        transform.SetPosition(target);
        transform.SetLocalScale(item.DisplayScale());
    }
    const Vector3 place = transform.GetPosition();
    transform.SetPosition({place.x, place.y, target.z});
    const float way = Distance(transform.GetPosition(), target);
    const float growth = Distance(transform.GetLocalScale(), item.DisplayScale());
    const float moving = way > 0.0f ? std::max(way / m_ItemMovementVelocity, LEAST_TIME) : 0.0f;
    const float scaling = growth > 0.0f ? std::max(moving, LEAST_TIME) : 0.0f;
    Tweens::Move(object, {.position = target,
                          .time = moving,
                          .easeType = Ease::QuadInOut,
                          .onComplete = "OnDisplayItemCompleted",
                          .onCompleteTarget = &GetObject(),
                          .onCompleteParams = &item});
    Tweens::Scale(object, {.scale = item.DisplayScale(), .time = scaling, .easeType = Ease::QuadInOut});
    AudioManager& audio = AudioManager::Instance();
    if (item.ItemState() != RecipeItem::eItemState::DISPLAYED && m_ItemAppearSFX &&
        !audio.IsSFXPlaying(m_ItemAppearSFX))
        audio.PlaySFX(m_ItemAppearSFX, m_ItemAppearSFXDelay);
    if (Shadow* shadow = item.GetShadow()) {
        item.ActivateShadow();
        shadow->SetMoving(true);
        shadow->SetDragged(false);
    }
}

void StepItemPositionner::OnDisplayItemCompleted(RecipeItem* item) {
    const Ref<RecipeItem> shown = item; // what is told may destroy it
    if (item) {
        item->OnItemDisplayed();
        std::erase(m_MovingItems, item);
    }
    CheckForEnd();
    if (Shadow* shadow = shown ? shown->GetShadow() : nullptr) {
        shadow->SetInitialPosition(item->GetTransform().GetPosition());
        if (!item->MovesToAnchorOnStart()) item->ActivateShadow();
    }
}

// --- Off the screen

void StepItemPositionner::OnStepChange(bool goingToNextStep) {
    m_MovingItems.clear();
    for (const auto& item : std::vector(m_RegisteredItems)) {
        if (!item) continue;
        item->OnStepChange();
        const bool shouldHide = goingToNextStep ? item->ShouldHideOnNextStep() : item->ShouldHideOnPrevious();
        if (!shouldHide || !item->GetObject().IsActive()) continue;
        m_MovingItems.push_back(item);
        item->SetMarkedAsHiding(true);
    }
    if (!m_MovingItems.empty()) {
        m_CurrentState = eStates::CHECK_HIDDING;
        return;
    }
    m_CurrentState = eStates::IDLE;
    NotifyObservers(eEvents::ItemsHidden);
}

void StepItemPositionner::OnUpdate() {
    if (m_CurrentState == eStates::IDLE || PauseManager::Instance().IsPaused()) return;
    ForgetLostItems();
    if (m_CurrentState == eStates::CHECK_HIDDING &&
        std::ranges::all_of(m_MovingItems, [](const auto& item) { return item->IsReadyToExit(); }))
        HideAllMovingItems();
}

// Nobody would ever say that they have arrived.
void StepItemPositionner::ForgetLostItems() {
    if (std::erase_if(m_MovingItems, [](const auto& item) { return !item; }) > 0) CheckForEnd();
}

void StepItemPositionner::HideAllMovingItems() {
    m_CurrentState = eStates::HIDDING;
    if (m_MovingItems.empty()) CheckForEnd();
    for (const auto& item : std::vector(m_MovingItems)) // those that are hidden already leave the list at once
        if (item) HideItem(*item);
}

void StepItemPositionner::HideSingleItem(RecipeItem& item) {
    if (m_CurrentState == eStates::IDLE) HideItem(item);
}

void StepItemPositionner::HideItem(RecipeItem& item) {
    SceneObject& object = item.GetObject();
    if (!object.IsActive()) {
        OnHideItemCompleted(&item);
        return;
    }
    Vector3 target = object.GetTransform().GetPosition();
    if (item.ShouldMove()) target.x = GetHiddenX(item);
    Tweens::Move(object, {.position = target,
                          .speed = m_ItemMovementVelocity,
                          .easeType = Ease::QuadInOut,
                          .onComplete = "OnHideItemCompleted",
                          .onCompleteTarget = &GetObject(),
                          .onCompleteParams = &item});
    AudioManager& audio = AudioManager::Instance();
    if (item.ItemState() != RecipeItem::eItemState::HIDDEN && m_ItemDisappearSFX &&
        !audio.IsSFXPlaying(m_ItemDisappearSFX))
        audio.PlaySFX(m_ItemDisappearSFX, m_ItemDisappearSFXDelay);
    if (Shadow* shadow = item.GetShadow()) {
        shadow->SetDragged(false);
        shadow->SetMoving(true);
    }
}

void StepItemPositionner::OnHideItemCompleted(RecipeItem* item) {
    const Ref<RecipeItem> hidden = item; // what is told may destroy it
    if (item) {
        item->OnItemHidden();
        std::erase(m_MovingItems, item);
    }
    CheckForEnd();
    if (hidden) hidden->DesactivateShadow();
}

void StepItemPositionner::CheckForEnd() {
    if (!m_MovingItems.empty()) return;
    if (m_CurrentState != eStates::DISPLAYING && m_CurrentState != eStates::HIDDING) return;
    const bool isDisplayed = std::exchange(m_CurrentState, eStates::IDLE) == eStates::DISPLAYING;
    NotifyObservers(isDisplayed ? eEvents::ItemsDisplayed : eEvents::ItemsHidden);
}

// --- Places

float StepItemPositionner::GetHiddenX(const RecipeItem& item) const {
    const bool isLeft = item.DisplayFromLeftSide();
    const float extent = GetItemOffset(item.GetObject(), isLeft);
    const float offset = extent < 0.0f ? ITEM_DEFAULT_OFFSET : extent + ITEM_HIDDEN_BUFFER;
    return GetScreenEdge(isLeft) + (isLeft ? -offset : offset);
}

float StepItemPositionner::GetScreenEdge(bool isLeft) {
    const Camera& camera = *CameraManager::Instance().MainCamera();
    const float halfWidth = camera.GetOrthographicSize() * camera.GetAspect();
    return camera.GetTransform().GetPosition().x + (isLeft ? -halfWidth : halfWidth);
}

float StepItemPositionner::GetItemOffset(const SceneObject& item, bool isToOrFromLeft) {
    const float middle = item.GetTransform().GetPosition().x;
    float extent = -1.0f;
    for (const Renderer* renderer : item.GetComponentsInChildren<Renderer>(Inactive::LeftOut)) {
        if (renderer->GetComponent<ParticleSystem>() || renderer->GetComponent<Flash>()) continue;
        const Bounds bounds = renderer->GetBounds();
        extent = std::max({extent, 0.0f, isToOrFromLeft ? bounds.Max().x - middle : middle - bounds.Min().x});
    }
    return extent;
}
