/*
 * Carries stickers from the dish to the stage and back as the step begins and ends. Loading looks
 * up the dish and starts observing the stage; the start brings this step's earlier stickers onto
 * the stage, where they can be dragged; taps and drops from the tray add more. When the step
 * changes, they all return to the dish with touch turned off. Additions and removals go through a
 * handler each, which brings the recipe's items, the next button and the hint into line with what
 * the stage holds.
 */
#include "orders/stickers/decorating/DecoratingStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/panels/TabButtonGroup.h"
#include "input/gestures/TransformableController.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollTouchController.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "native/HardwareManager.h"
#include "orders/stickers/StickerGameManager.h"
#include "orders/stickers/decorating/DecoratingSceneSetup.h"
#include "orders/stickers/decorating/DecoratingStickerOnStageManager.h"
#include "orders/stickers/decorating/StickerEffects.h"
#include "orders/stickers/decorating/StickerOnColliderManager.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"

#include <algorithm>

using namespace Engine;

namespace {

constexpr const char* Sheet = StickerOnStageManager::DEFAULT_SHEET_NAME;
constexpr float DepthOnDish = 0.1f; // from one sticker to the next

// A smaller z is nearer to the viewer, so the front is the least z of the dish and its active
// renderers: a dish at 5 with renderers at 4.8 and 4.5 gives 4.5.
float FindFront(const SceneObject& dish) {
    float front = dish.GetTransform().GetPosition().z;
    for (const Renderer* renderer : dish.GetComponentsInChildren<Renderer>(Inactive::LeftOut))
        front = std::min(front, renderer->GetTransform().GetPosition().z);
    return front;
}

void SetDepth(Transform& transform, float depth) {
    transform.SetPosition({transform.GetPosition().XY(), depth});
}

} // namespace

void DecoratingStepView::Describe(Class<DecoratingStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("hint", &DecoratingStepView::m_Hint);
    type.Field("effects", &DecoratingStepView::m_Effects);
}

DecoratingSceneSetup* DecoratingStepView::CustomSceneSetup() const {
    return dynamic_cast<DecoratingSceneSetup*>(GetSceneSetup());
}

StickerOnStageManager* DecoratingStepView::GetStage() const {
    return CustomSceneSetup() ? CustomSceneSetup()->GetOnStageManager() : nullptr;
}

// --- Loading

void DecoratingStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    // This has to come before the dish is registered below, since it sets m_DecoratingTarget.
    FindDessert();
    if (const DecoratingSceneSetup* setup = CustomSceneSetup()) {
        if (const Transform* place = setup->GetDessertAnchor(); place && m_DecoratingTarget)
            RegisterRecipeItem(*m_DecoratingTarget, place->GetPosition(), place->GetLocalScale(), true, true);
        if (StickerOnStageManager* stage = GetStage()) {
            if (setup->GetDefaultStickerPosition()) stage->SetTapPosition(setup->GetDefaultStickerPosition());
            stage->RegisterObserver(*this);
        }
    }
    GetStep()->SetCurrentPromptKey(ADDING);
    SetMaxSticker();
}

// Looks both up anew on load, start and reset. The container can only be found through the target,
// so callers that test the container before a transfer know that a dish was found too.
void DecoratingStepView::FindDessert() {
    const std::string id = GetStep()->RetrieveComponentIDByTag(ITEM_TAG);
    m_DecoratingTarget = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    m_DessertStickerContainer = m_DecoratingTarget ? m_DecoratingTarget->DecorativeAnchor() : nullptr;
}

void DecoratingStepView::LoadTray() {
    RecipeStepView::LoadTray();
    if (!GetTray()) return;
    GetTray()->SetTrayListener(this);
    PlaceButtons();
}

void DecoratingStepView::PlaceButtons() {
    const TabButtonGroup* tabs = GetTray()->GetTabButtons();
    const Transform* anchor = CustomSceneSetup() ? CustomSceneSetup()->GetButtonAnchor() : nullptr;
    if (!tabs || !anchor) return;
    // The tabs keep their place in the world when the parent changes, so the local position must
    // be cleared afterwards to bring them onto the anchor.
    tabs->GetObject().SetParent(&anchor->GetObject(), Keep::World);
    tabs->GetTransform().SetLocalPosition({});
}

void DecoratingStepView::LoadSceneSetups() {
    RecipeStepView::LoadSceneSetups();
    // The scale is read from the setup's anchors, so the setups have to be loaded first.
    if (CustomSceneSetup()) CustomSceneSetup()->InitScale();
}

void DecoratingStepView::SetMaxSticker() {
    const bool isLowEnd = HardwareManager::Instance().IsLowEndDevice();
    if (GetStage()) GetStage()->SetMaxNbSticker(isLowEnd ? MAX_DECORATIVE_ITEM_LOW_END : MAX_DECORATIVE_ITEM);
}

// --- Playing

void DecoratingStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!GetStep()) return;
    FindDessert();
    m_DefaultAnchor = GetDefaultAnchor();
    // The stage is filled before the button and the hint are updated below, because both go by its
    // count: stickers from an earlier visit count towards the minimum and keep the hint away.
    if (GetStage()) SetUpStage(*GetStage());
    if (GetTray()) {
        GetTray()->OpenTray();
        const auto* surface = GetTray()->GetTrayDataController()->GetScrollTouchController();
        auto* area = surface ? surface->GetComponent<BoxCollider>() : nullptr;
        // The tray's scroll surface becomes a deletion area, if it has a box collider.
        if (area && StickerGameManager::Instance()) StickerGameManager::Instance()->AddDeletionArea(*area);
    }
    UpdateNextButtonVisibility();
    UpdateHint();
    ResumePrompt();
}

void DecoratingStepView::SetUpStage(StickerOnStageManager& stage) {
    if (m_DessertStickerContainer)
        TransferStickers(*m_DessertStickerContainer, stage.GetObject(), true);
    else
        Log::Error("{0}: the dish needs a decoratingAnchor.", GetStep()->Place());
    // A removal is reported in two ways: by item id, for the recipe's items and the button, and by
    // object, whose position tells where the effect is to be shown.
    stage.m_OnStickerRemoved = {this, &DecoratingStepView::OnStickerRemoved};
    stage.m_OnStickerRemovedSceneObject = {this, &DecoratingStepView::ShowVanishing};
    if (auto* sized = dynamic_cast<DecoratingStickerOnStageManager*>(&stage)) {
        sized->SetStickerStartScale(GetRecipeStep()->StickerStartScale());
        sized->SetStickerMaxScale(GetRecipeStep()->StickerMaxScale());
    }
    // This kind of stage refuses every dragged sticker while it has no outline, so a missing one
    // is logged at the start.
    if (dynamic_cast<StickerOnColliderManager*>(&stage) && !GetBoundsCollider())
        Log::Error("{0}: the dish needs an object '{1}' with a FlatPolygonCollider as its outline.", GetStep()->Place(),
                   GetRecipeStep()->BoundingObject());
}

Transform* DecoratingStepView::GetDefaultAnchor() const {
    const std::string& name = GetRecipeStep()->DefaultAnchor();
    const SceneObject* anchor = name.empty() ? nullptr : Scenes::FindObject(name);
    return anchor ? &anchor->GetTransform() : nullptr;
}

// With a minimum of 3 the button is hidden at two stickers and shown at three; with the default of
// 0 it shows on a bare dish too. Outside of PLAYING it is left as it is.
void DecoratingStepView::UpdateNextButtonVisibility() {
    if (!GetStage() || StepState() != eStepState::PLAYING) return;
    if (GetStage()->CountStickersOnStage() >= GetRecipeStep()->MinRequiredDecorations())
        ShowNextButton();
    else
        HideNextButton();
}

void DecoratingStepView::UpdateHint() {
    if (!m_Hint) return;
    if (StepState() == eStepState::PLAYING && GetStage() && !GetStage()->CountStickersOnStage())
        m_Hint->StartAnimation();
    else
        m_Hint->StopAnimation();
}

void DecoratingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    // The base class has handled the call by now; what follows concerns only the stage's own
    // events.
    if (!GetStage() || &subject != GetStage()) return;
    if (args == Value(StickerOnStageManager::eStickerOnStageEvents::StickerLimitHit)) {
        SendEvent(EVENT_MAX_ITEMS_HIT);
    } else if (args.Get<std::string>()) {
        // The place is that of the first sticker in the stage's list, so this relies on the stage
        // putting a new one at the front before it notifies.
        if (m_Effects) m_Effects->ShowLanding(GetStage()->StickersOnStage().front()->GetTransform().GetPosition().XY());
        SendEvent(EVENT_STICKER_ADDED, args);
    }
}

// --- The tray

void DecoratingStepView::OnItemTouchTap(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    StickerOnStageManager* stage = GetStage();
    if (!stage || !stage->CanAddStickers(Sheet)) return;
    // Without an anchor from the recipe, the stage keeps the tap position it was given on loading,
    // if any.
    if (m_DefaultAnchor) stage->SetTapPosition(m_DefaultAnchor.Get());
    if (stage->AddStickerFromTap(container.GetItemId(), Sheet)) OnDecoratingItemAdded(container);
}

void DecoratingStepView::OnItemTouchDrag(ItemContainer& container) {
    UpdateHint(); // it only waits: a drag that the pause cuts off has no drop
    PausePrompt();
    if (!GetStage() || !container.GetItem()) return;
    Transform& item = container.GetItem()->GetTransform();
    const DecoratingRecipeStep& step = *GetRecipeStep();
    // The drag scale goes before the start scale: 1.2 and 0.8 give 1.2, and 0.8 alone gives 0.8.
    // With neither set, x and y follow the stage's canvas scale and z stays as it was.
    const float scale = step.StickerDragScale() != step.NotSet ? step.StickerDragScale() : step.StickerStartScale();
    item.SetScale(scale != step.NotSet ? Vector3(scale, scale, scale)
                                       : Vector3(GetStage()->StickerCanvasScale().XY(), item.GetScale().z));
    SetDepth(item, GetStage()->GetTransform().GetPosition().z - 1.0f); // over those that lie there
}

void DecoratingStepView::OnItemTouchDrop(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    StickerOnStageManager* stage = GetStage();
    // A drop that the stage accepts is finished by OnDecoratingItemAdded. One that it refuses adds
    // nothing to the recipe, but the hint and the prompt, which the drag had paused, must still be
    // brought back below.
    if (stage && stage->CanAddStickers(Sheet) && stage->AddStickerDragged(container, Sheet))
        return OnDecoratingItemAdded(container);
    ShowVanishing(container.GetObject(), container.GetItemId()); // the dish is full, or it fell beside it
    UpdateHint();
    ResumePrompt();
}

// Runs only once the stage has returned a sticker, so an attempt that failed never adds an item.
void DecoratingStepView::OnDecoratingItemAdded(ItemContainer& container) {
    AddItem(container.GetItemId(), 1.0f);
    UpdateNextButtonVisibility();
    UpdateHint();
    GetStep()->SetCurrentPromptKey(DECORATE);
    ResumePrompt();
}

// Takes off the same amount of 1 that OnDecoratingItemAdded put on. The button and the hint read
// the stage's count at this moment, so the stage must have dropped the sticker from its count
// before it calls this.
void DecoratingStepView::OnStickerRemoved(std::string_view itemID) {
    UpdateNextButtonVisibility();
    UpdateHint();
    RemoveItem(itemID, 1.0f);
}

void DecoratingStepView::ShowVanishing(SceneObject& stickerObj, std::string_view) {
    if (m_Effects) m_Effects->ShowVanishing(stickerObj.GetTransform().GetPosition().XY());
}

// --- Leaving, and coming back

// Another finger may still hold a sticker beside the dish. After this the dish is as the order and the sheet tell it.
void DecoratingStepView::OnStepFinish() {
    if (GetStage()) {
        // Held stickers are let go before the base class finishes the step, so that a removal this
        // may cause is still counted in time.
        GetStage()->ReleaseStickers();
        GetStage()->DisableAllStickersTouch();
    }
    RecipeStepView::OnStepFinish();
    UpdateHint();
}

void DecoratingStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    if (m_Hint) m_Hint->StopAnimation();
    // Without a container on the dish there is nowhere to put them, and the stickers stay on the
    // stage.
    if (GetStage() && m_DessertStickerContainer)
        TransferStickers(GetStage()->GetObject(), *m_DessertStickerContainer, false);
}

void DecoratingStepView::Reset() {
    RecipeStepView::Reset();
    if (!GetStep()) return;
    FindDessert();
    if (!m_DessertStickerContainer) return;
    if (StepState() == eStepState::GOING_TO_PREVIOUS && GetStage()) // with nothing to slide away, they are still there
        TransferStickers(GetStage()->GetObject(), *m_DessertStickerContainer, false);
    // Only the dish is searched, which is why stickers still on the stage are moved there first.
    // Those of other steps are on another layer and stay.
    for (DroppedItem* sticker : FindOwnStickers(*m_DessertStickerContainer))
        DestroyNow(&sticker->GetObject());
}

std::vector<DroppedItem*> DecoratingStepView::FindOwnStickers(const SceneObject& source) const {
    const int layer = Layers::Find(GetRecipeStep()->DecorativeType());
    auto stickers = source.GetComponentsInChildren<DroppedItem>(Inactive::Included);
    // The layer is read from the first child, not from the sticker itself. Testing for children
    // first keeps GetChild(0) within range, and objects already on their way out are passed over.
    std::erase_if(stickers, [&](const DroppedItem* sticker) {
        const SceneObject& object = sticker->GetObject();
        return object.IsGoing() || object.CountChildren() == 0 || object.GetChild(0)->GetLayer() != layer;
    });
    // Falling z means from back to front: 4.7, 4.9, 4.8 becomes 4.9, 4.8, 4.7. Equal depths keep
    // the order in which they were found.
    std::ranges::stable_sort(stickers, std::greater(),
                             [](const DroppedItem* sticker) { return sticker->GetTransform().GetPosition().z; });
    return stickers;
}

void DecoratingStepView::TransferStickers(SceneObject& source, SceneObject& destination, bool enableDragging) {
    // Measured before anything moves, so it includes what other steps left on the dish. On the way
    // back, with a front of 4.5, the first sticker goes to 4.4 and the next to 4.3, which keeps
    // their order. Needs m_DecoratingTarget to be set.
    float depth = FindFront(m_DecoratingTarget->GetObject());
    for (DroppedItem* sticker : FindOwnStickers(source)) {
        SceneObject& object = sticker->GetObject();
        // Read before the parent changes and set again after it, so that the new parent's scale
        // doesn't alter the sticker's size.
        const Vector3 scale = object.GetTransform().GetScale();
        object.SetParent(&destination, Keep::World);
        object.GetTransform().SetScale(scale);
        if (enableDragging)
            GetStage()->AddExistingSticker(sticker->ItemId(), object, Sheet);
        else
            SetDepth(object.GetTransform(), depth -= DepthOnDish); // the stage lies far in front, over the tray
        if (auto* controller = object.GetComponentInChildren<TransformableController>(Inactive::Included)) {
            // Touches from before the move are forgotten, so that none carries over to the new
            // parent.
            controller->ClearTouches();
            controller->SetEnabledForTouch(enableDragging);
        }
    }
    // Depths on the stage are the stage's to give, once for all after the last sticker has been
    // added.
    if (enableDragging) GetStage()->ReorderStickerDepth(Sheet);
}
