/*
 * Turns taps and swipes on the menu's carousel into a selected booth, and opens that booth when it
 * is tapped again. The selection has two sides: the chosen mark moves in OnScrollSelectItem, while
 * the id that decides about opening changes when an item snaps. Swiping is shut off while a tapped
 * booth scrolls in, and returns at the snap or once the carousel rests. After a completed recipe,
 * a flag carries the wish for the gallery's animation until the gallery is selected.
 */
#include "shell/menu/MainMenuItemManager.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Probes.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "graphics/animations/BaseAnimation.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/menu/IMenuBooth.h"
#include "shell/menu/MainMenuScrollData.h"
#include "shell/menu/MenuBooth.h"
#include "telemetry/Telemetry.h"

using eDessertTypes = BakingEnums::eDessertTypes;

static constexpr size_t LongestId = 32; // so that no swipe asks for memory
// Static, so that the id outlasts the menu which wrote it on its destruction.
static Engine::Static<std::string> s_LeftId;

void MainMenuItemManager::Describe(Engine::Class<MainMenuItemManager>& type) {
    using Self = MainMenuItemManager;
    type.Base<ItemManager>().Field("boothSelectedAnimation", &Self::m_BoothSelectedAnimation);
    type.Field("scrollItemController", &Self::m_ScrollItemController).Needed();
    type.Field("scrollTouchController", &Self::m_ScrollTouchController);
}

// One event for all instances, made on the first call.
Engine::Event<const std::string&>& MainMenuItemManager::OnBoothSelected() {
    static Engine::Static<Engine::Event<const std::string&>> event;
    return *event;
}
Engine::Event<>& MainMenuItemManager::OnBoothChanged() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

// Null if there is no item, if it has nothing to display, or if no such component is found.
// Inactive objects are searched too, so a hidden badge is still found.
template <class T>
static T* FindIn(const ScrollDataItem* item) {
    const Engine::SceneObject* shown = item ? item->GetToBeDisplayed() : nullptr;
    return shown ? shown->GetComponentInChildren<T>(Engine::Inactive::Included) : nullptr;
}

void MainMenuItemManager::OnStarted() {
    ItemManager::OnStarted();
    Engine::Probes::Register("booth", this, [this] { return m_SelectedId; });
    const ScrollDataItem* selected = m_ScrollItemController->GetSelectedComponent();
    // Without a selection the badges aren't updated either, and the id keeps its initial value.
    if (!selected) return;
    m_SelectedId.reserve(LongestId);
    m_SelectedId = selected->GetItemId();
    UpdateSpecialOrders();
    if ((m_ChosenBooth = FindIn<MenuBooth>(selected))) m_ChosenBooth->SetChosen(true);
}

void MainMenuItemManager::OnDestroyed() {
    ItemManager::OnDestroyed();
    *s_LeftId = m_SelectedId;
}

const std::string& MainMenuItemManager::GetLeftId() {
    return *s_LeftId;
}

void MainMenuItemManager::UpdateSpecialOrders() const {
    auto* orders = CoreServices::Get<ISpecialOrders>();
    for (const Engine::EnumMember& type : Engine::GetMembers<eDessertTypes>()) {
        // A booth's id is the asset name of its dessert type. Types without a booth or a badge are
        // skipped below.
        const std::string booth = BakingEnums::EnumToAssetName(type.name);
        auto* badge =
            FindIn<IOrderBadge>(m_ScrollItemController->GetScrollData()->GetScrollDataItemItemByItemId(booth));
        if (!badge) continue;
        // If the service for orders is missing, every badge is treated as having none and is
        // hidden.
        ISpecialOrder* order = orders ? orders->FindFirstIncompleteSpecialOrder(booth) : nullptr;
        // The badge interface knows nothing of scene objects, so the cast goes across to the
        // component that implements it.
        if (order)
            badge->UpdateSprite(*order);
        else if (auto* component = dynamic_cast<Engine::Component*>(badge))
            component->GetObject().SetActive(false);
    }
}

// --- Touches

void MainMenuItemManager::SetScrollTouchesEnabled(bool areEnabled) {
    auto* collider = m_ScrollTouchController ? m_ScrollTouchController->GetComponent<Engine::Collider>() : nullptr;
    // OnUpdate calls this in every frame at rest, so the collider is touched only when its state
    // really changes.
    if (collider && collider->IsEnabled() != areEnabled) collider->SetEnabled(areEnabled);
}

// However the way of a tapped booth ends, the carousel can be swiped again.
void MainMenuItemManager::OnUpdate() {
    if (!m_ScrollItemController->IsScrolling()) SetScrollTouchesEnabled(true);
}

void MainMenuItemManager::OnItemTouchBegin(ItemContainer& container) {
    if (auto* booth = FindIn<MenuBooth>(container.GetScrollDataItem())) booth->Squash();
}

void MainMenuItemManager::TapBooth(const std::string& id) {
    // A tap on a booth at the side only brings it to the middle; the next one opens it. The id
    // changes at the snap, so a tap on the same booth while it is still on its way scrolls again
    // instead of opening.
    if (id != m_SelectedId || m_ScrollItemController->IsStoppedByFinger()) {
        SetScrollTouchesEnabled(false);
        m_ScrollItemController->ScrollTo(MENU_SCROLL_SPEED, id, true, false);
        OnBoothChanged().Raise();
    } else if (m_AreBoothButtonEnabled) {
        // Opening a booth by hand gives up a gallery animation that is still waiting.
        m_BackFromCompletedRecipe = false;
        OpenBooth();
    }
}

void MainMenuItemManager::OpenBooth() {
    // A copy, so the event, the recipe and the telemetry all get the same id even if a listener
    // changes the selection.
    const std::string id = m_SelectedId;
    if (id == MainMenuScrollData::GALLERY_ID) {
        FlowManager::Instance().TriggerAction(GO_TO_GALLERY_FLOW_ACTION);
        return;
    }
    // The gallery was dealt with above; any other id that names no dessert type opens nothing.
    if (!BakingEnums::Parse<eDessertTypes>(BakingEnums::AssetNameToEnum(id))) return;
    // Listeners are told before the recipe is loaded, so in their calls the new one isn't there
    // yet.
    OnBoothSelected().Raise(id);
    if (m_BoothSelectedAnimation) {
        m_BoothSelectedAnimation->GetObject().SetActive(true);
        m_BoothSelectedAnimation->Play();
    }
    RecipeManager::Instance().LoadRecipe(id);
    Telemetry::InGameBooth_Select_Paid(id);
}

void MainMenuItemManager::OnScrollTouchMove(ScrollTouchController& touchController) {
    ItemManager::OnScrollTouchMove(touchController);
    // Raised for every move of the finger, not only when another booth is reached; listeners must
    // bear many calls.
    OnBoothChanged().Raise();
}

// --- The carousel's way

void MainMenuItemManager::OnItemSnap(ScrollDataItem* dataItem) {
    // Without an item the last id stays, but touches are allowed again all the same.
    if (dataItem) m_SelectedId = dataItem->GetItemId();
    SetScrollTouchesEnabled(true);
}

void MainMenuItemManager::OnScrollSelectItem(ScrollDataItem* dataItem) {
    // The old mark goes before the new one is set, so a booth that is selected twice in a row
    // still ends up chosen.
    if (m_ChosenBooth) m_ChosenBooth->SetChosen(false);
    if ((m_ChosenBooth = FindIn<MenuBooth>(dataItem))) m_ChosenBooth->SetChosen(true);
    // Booths passed on the way leave the flag standing; only the gallery itself uses it up.
    if (!m_BackFromCompletedRecipe || !dataItem || dataItem->GetItemId() != MainMenuScrollData::GALLERY_ID) return;
    // Lowered before the animation starts, so one return from a recipe plays it at most once.
    m_BackFromCompletedRecipe = false;
    if (auto* gallery = FindGalleryBooth())
        gallery->StartNewThumbnailAnimation({this, &MainMenuItemManager::OnGalleryBoothThumbnailAnimationComplete});
}

IGalleryBooth* MainMenuItemManager::FindGalleryBooth() const {
    const ScrollData* booths = m_ScrollItemController ? m_ScrollItemController->GetScrollData() : nullptr;
    return booths ? FindIn<IGalleryBooth>(booths->GetScrollDataItemItemByItemId(MainMenuScrollData::GALLERY_ID))
                  : nullptr;
}

void MainMenuItemManager::FocusOnGallery(OnScrollSelectItemDelegate onScrollToGallerySequenceComplete) {
    // An empty delegate doesn't erase one that was given earlier.
    if (onScrollToGallerySequenceComplete)
        m_OnScrollToGallerySequenceComplete = std::move(onScrollToGallerySequenceComplete);
    // Set before the scrolling starts, since OnScrollSelectItem needs it when the gallery is
    // selected, however soon that happens.
    m_BackFromCompletedRecipe = true;
    m_ScrollItemController->ScrollTo(MENU_SCROLL_SPEED, MainMenuScrollData::GALLERY_ID, true, false);
}
