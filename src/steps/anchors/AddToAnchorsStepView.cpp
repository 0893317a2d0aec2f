/*
 * Puts things from the tray on the scene's anchors of the step's type. OnItemDisplayStarted
 * collects the anchors into m_Anchors, which has to happen before OnStepStarted reads them. From
 * then on the tray calls the touch handlers, which pick an anchor by turn or by place and hand it
 * to LoadAndPlaceItem; that loads the thing, exchanges it on the anchor and updates the recipe.
 * The handlers act while the step is PLAYING, and tap, drag and drop end in UpdateHint, so the
 * hint follows what is still free.
 */
#include "steps/anchors/AddToAnchorsStepView.h"

#include "audio/sound/AudioManager.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "gameui/hints/DragHintAnimation.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TrayController.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/items/RecipeItemAnchor.h"
#include "recipes/run/RecipeManager.h"

#include <algorithm>

using Engine::SceneObject;

void AddToAnchorsSceneSetup::Describe(Engine::Class<AddToAnchorsSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("anchorContainerAnchor", &AddToAnchorsSceneSetup::m_AnchorContainerAnchor).Needed();
}

void AddToAnchorsStepView::Describe(Engine::Class<AddToAnchorsStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("randomItemSetSFX", &AddToAnchorsStepView::m_RandomItemSetSFX)
        .Field("hint", &AddToAnchorsStepView::m_Hint);
}

// --- The screen's life

void AddToAnchorsStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    const auto* setup = dynamic_cast<AddToAnchorsSceneSetup*>(GetSceneSetup());
    const Engine::Transform* place = setup ? setup->GetAnchorContainerAnchor() : nullptr;
    // Showing a container is optional: without a place or an id nothing is registered, and the
    // anchors may stand in the scene itself.
    const std::string id = place ? GetStep()->RetrieveComponentIDByTag(ANCHOR_CONTAINER_TAG) : "";
    if (RecipeItem* item = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id))
        RegisterRecipeItem(*item, place->GetPosition(), place->GetLocalScale(), true, true);
}

void AddToAnchorsStepView::LoadTray() {
    RecipeStepView::LoadTray();
    if (GetTray()) GetTray()->SetTrayListener(this);
}

void AddToAnchorsStepView::OnItemDisplayStarted() {
    RecipeStepView::OnItemDisplayStarted();
    FindAnchors();
}

void AddToAnchorsStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!GetStep()) return;
    if (GetTray())
        GetTray()->OpenTray();
    else
        Engine::Log::Error("m_TrayController is null. ({0})", GetObject().GetPath());
    if (m_Anchors.empty())
        Engine::Log::Error("{0}: there is no anchor of the type '{1}'.", GetStep()->Place(),
                           GetRecipeStep()->AnchorType());
    // With no anchors at all AreAnchorsFull is true as well, so the player isn't stuck on a step
    // that can't be filled.
    if (!GetTray() || AreAnchorsFull()) ShowNextButton();
    GetStep()->SetCurrentPromptKey(CHOOSE);
    ResumePrompt();
    UpdateHint(true);
}

void AddToAnchorsStepView::OnStepFinish() {
    // The state is asked before the base class ends the step, and a finish outside play sends no
    // event.
    if (StepState() == eStepState::PLAYING) SendEvent(EVENT_ANCHOR_ITEM_FINALIZED, GetRecipeStep()->SelectedItem());
    RecipeStepView::OnStepFinish();
}

void AddToAnchorsStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    if (m_Hint) m_Hint->StopAnimation();
}

void AddToAnchorsStepView::Reset() {
    RecipeStepView::Reset();
    if (GetStep() && GetRecipeStep()->RemoveAnchorItemOnReset()) {
        // Searching again takes in anchors that have appeared since the first search; those
        // already known are not added twice.
        FindAnchors();
        for (const auto& anchor : m_Anchors)
            if (anchor) anchor->RemoveItem();
    }
    ResumePrompt();
    m_CurrentAnchorId = 0;
}

// --- Anchors

void AddToAnchorsStepView::FindAnchors() {
    const std::string& type = GetRecipeStep()->AnchorType();
    // An empty type matches nothing. Known anchors keep their index, which m_CurrentAnchorId
    // relies on for its turns.
    for (RecipeItemAnchor* anchor : Engine::Scenes::FindAll<RecipeItemAnchor>())
        if (!type.empty() && anchor->AnchorType() == type && std::ranges::find(m_Anchors, anchor) == m_Anchors.end())
            m_Anchors.emplace_back(anchor);
}

RecipeItemAnchor* AddToAnchorsStepView::FindFreeAnchor() const {
    const auto free = std::ranges::find_if(m_Anchors, [](const auto& one) { return one && one->IsAvailable(); });
    return free == m_Anchors.end() ? nullptr : free->Get();
}

RecipeItemAnchor* AddToAnchorsStepView::FindAvailableAnchor() {
    if (RecipeItemAnchor* free = FindFreeAnchor()) return free;
    if (m_Anchors.empty()) return nullptr;
    // The turn moves on only when no anchor is free. With three full anchors the taps go to 0, 1,
    // 2, and then 3 >= 3 starts again at 0.
    if (m_CurrentAnchorId >= m_Anchors.size()) m_CurrentAnchorId = 0;
    return m_Anchors[m_CurrentAnchorId++].Get();
}

bool AddToAnchorsStepView::AreAnchorsFull() const {
    return !FindFreeAnchor();
}

bool AddToAnchorsStepView::CheckAndSetOverAnchor(ItemContainer& itemContainer) {
    const Engine::Vector2 place = itemContainer.GetTransform().GetPosition().XY();
    for (const auto& anchor : m_Anchors) {
        const auto* box = anchor ? anchor->GetComponent<Engine::BoxCollider>() : nullptr;
        // The box's own depth is used for the point, so only x and y decide whether the drop hits.
        if (!box || !box->Contains({place, box->GetBounds().center.z})) continue;
        LoadAndPlaceItem(itemContainer, anchor.Get());
        // True means that an anchor was hit; the first match in the list wins if boxes overlap.
        return true;
    }
    return false;
}

void AddToAnchorsStepView::UpdateHint(bool isFirst) {
    if (!m_Hint) return;
    m_Hint->StopAnimation();
    RecipeItemAnchor* free = FindFreeAnchor();
    const ScrollDataItem* entry = GetTray() ? GetTray()->GetSelectedEntry() : nullptr;
    // The hint was stopped above, so leaving here keeps it off once nothing is free or nothing is
    // selected.
    if (!free || !entry || !entry->GetToBeDisplayed()) return;
    m_Hint->SetWay(entry->GetToBeDisplayed()->GetTransform(), free->GetTransform());
    if (isFirst)
        m_Hint->StartAnimation();
    else
        m_Hint->Reset();
}

// --- The tray

void AddToAnchorsStepView::OnItemTouchTap(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    LoadAndPlaceItem(container, FindAvailableAnchor());
    ResumePrompt();
    UpdateHint(false);
}

void AddToAnchorsStepView::OnItemTouchDrag(ItemContainer&) {
    if (StepState() == eStepState::PLAYING)
        UpdateHint(false); // it only waits: a drag that the pause cuts off has no drop
}

void AddToAnchorsStepView::OnItemTouchDrop(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    // A drop beside the anchors places nothing, so the highlight goes back to what was placed
    // last.
    if (!CheckAndSetOverAnchor(container)) GetTray()->HighlightItem(GetRecipeStep()->SelectedItem());
    ResumePrompt();
    UpdateHint(false);
}

// --- Placing

SceneObject* AddToAnchorsStepView::LoadItem(std::string_view itemName) {
    if (itemName.empty()) return nullptr;
    const AddToAnchorsRecipeStep& step = *GetRecipeStep();
    // Without an item type the template needs no RecipeItem and is loaded as a bare object.
    if (!step.ItemType()) return RecipeAssetsLoader::LoadAsset(itemName, step.ItemTemplatePath());
    Engine::Component* item = RecipeAssetsLoader::LoadAsset(*step.ItemType(), itemName, step.ItemTemplatePath());
    return item ? &item->GetObject() : nullptr;
}

void AddToAnchorsStepView::LoadAndPlaceItem(ItemContainer& itemContainer, RecipeItemAnchor* anchor) {
    const std::string id = itemContainer.GetItemId();
    // Loading comes first: on failure the function leaves before anything on the anchor or in the
    // recipe has changed.
    SceneObject* loaded = anchor ? LoadItem(id) : nullptr;
    if (!loaded) return;
    const auto findKeptItem = [&](SceneObject* object) {
        return object && GetRecipeStep()->AddToRecipeManager() ? object->GetComponent<RecipeItem>() : nullptr;
    };
    // The old thing is taken out of the recipe while the anchor still has its id and object; after
    // SetItem both belong to the new one.
    if (RecipeItem* old = findKeptItem(anchor->Item())) UnregisterToRecipeManager(anchor->ItemId(), *old);
    if (!anchor->IsAvailable()) RemoveItem(anchor->ItemId(), 1.0f);
    anchor->SetItem(id, loaded);
    OnItemSetToAnchor(id);
    AddItem(id, 1.0f);
    if (RecipeItem* item = findKeptItem(loaded)) RegisterToRecipeManager(id, *item);
}

void AddToAnchorsStepView::OnItemSetToAnchor(std::string_view itemID) {
    // LoadAndPlaceItem calls this after SetItem, so the anchor just filled counts as taken here.
    if (AreAnchorsFull()) ShowNextButton();
    if (!m_RandomItemSetSFX.empty())
        if (const auto& clip = m_RandomItemSetSFX[size_t(Engine::Random::Range(0, int(m_RandomItemSetSFX.size())))])
            AudioManager::Instance().PlaySFX(clip);
    GetRecipeStep()->SetSelectedItem(itemID);
}

void AddToAnchorsStepView::RegisterToRecipeManager(std::string_view id, RecipeItem& item) {
    RecipeManager::Instance().RegisterRecipeItem(id, item);
}

void AddToAnchorsStepView::UnregisterToRecipeManager(std::string_view id, RecipeItem& item) {
    RecipeManager::Instance().UnregisterRecipeItem(id, item);
}
