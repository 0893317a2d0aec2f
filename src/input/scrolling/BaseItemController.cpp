/*
 * Shows a list of entries by lending each entry's object to a cell and taking it back later.
 * Setting a list makes the cells if that hasn't been done yet, returns what the previous list had
 * lent, fits the number of cells, and then fills and places them and finds the selection. An
 * object's home is its entry; it hangs under a cell only while that cell has it, so refilling or
 * removing a cell hands the object back first. What cells report is sorted into hooks, which
 * derived controllers override to scroll, snap or react.
 */
#include "input/scrolling/BaseItemController.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "telemetry/TelemetryEvent.h"
#include "telemetry/ZuvekTelemetry.h"

#include <algorithm>

using Engine::Keep;
using Engine::SceneObject;
using Engine::Vector3;

// The present list, the cells and the selection are not among these fields, because they are built
// while running.
void BaseItemController::Describe(Engine::Class<BaseItemController>& type) {
    using Self = BaseItemController;
    type.Base<SubjectObserver>().Field("initialScrollData", &Self::m_InitialScrollData);
    type.Field("sfxSelectionItems", &Self::m_SFXSelectionItems).Field("nbItemContainer", &Self::m_NbItemContainer);
    type.Field("itemContainersParent", &Self::m_ItemContainersParent);
    type.Field("firstItemAtBegin", &Self::m_FirstItemAtBegin).Field("fixedColliderSize", &Self::m_FixedColliderSize);
    type.Field("touchPriority", &Self::m_TouchPriority).Field("handleMultipleTouch", &Self::m_HandleMultipleTouch);
    type.Field("allowInputOnControllerMove", &Self::m_AllowInputOnControllerMove);
    type.Field("moveThreshold", &Self::m_MoveThreshold).Field("isVertical", &Self::m_IsVertical);
    type.Field("handleTouchesOutOfBounds", &Self::m_HandleTouchesOutOfBounds);
    type.Field("beginClippingPoint", &Self::m_BeginClippingPoint);
    type.Field("endClippingPoint", &Self::m_EndClippingPoint).Field("centerPoint", &Self::m_CenterPoint);
    type.Field("layerMask", &Self::m_LayerMask).Field("logButtonEvents", &Self::m_LogButtonEvents);
    type.Field("detectsButtonsInItemContainer", &Self::m_DetectsButtonsInItemContainer);
    type.Field("fixedPadding", &Self::m_FixedPadding);
}

void BaseItemController::OnCreated() {
    // Runs even when no initial list is set: SetScrollData makes the empty cells before it looks
    // at its argument.
    SetScrollData(m_InitialScrollData.Get());
}

void BaseItemController::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    // These lines only let go of the references; they neither destroy the cells nor hand shown
    // objects back to their entries.
    m_ItemContainers.clear();
    m_SFXSelectionItems.clear();
    m_ScrollData = nullptr;
}

// --- Places

void BaseItemController::SetAlong(Engine::Transform& transform, float along) const {
    // The reverse of Along: in a vertical tray, 120 along is stored as y = -120, which Along reads
    // back as 120. The other coordinates keep their values.
    Vector3 place = transform.GetPosition();
    (m_IsVertical ? place.y : place.x) = m_IsVertical ? -along : along;
    transform.SetPosition(place);
}

// Made at the first request if the scene gave none, then kept. The middle is worked out just that
// once: ends at x = -300 and x = 500 put it at 100, and moving an end later doesn't compute it
// anew. Unless both ends are set, no position is assigned here.
SceneObject& BaseItemController::GetCenterPoint() {
    if (!m_CenterPoint) {
        SceneObject* parent = m_BeginClippingPoint ? m_BeginClippingPoint->GetParent() : &GetObject();
        m_CenterPoint = &SceneObject::Create("CenterPoint", parent);
        if (m_BeginClippingPoint && m_EndClippingPoint)
            m_CenterPoint->GetTransform().SetPosition((m_BeginClippingPoint->GetTransform().GetPosition() +
                                                       m_EndClippingPoint->GetTransform().GetPosition()) *
                                                      0.5f);
        m_CenterPoint->GetTransform().SetAngles({});
    }
    return *m_CenterPoint;
}

SceneObject& BaseItemController::GetItemContainersParent() {
    if (!m_ItemContainersParent) m_ItemContainersParent = &SceneObject::Create("ItemContainer", &GetObject());
    return *m_ItemContainersParent;
}

// A bad index and a cell that is gone both give null, so callers need a single test.
ItemContainer* BaseItemController::GetItemContainer(int index) const {
    return index >= 0 && index < int(m_ItemContainers.size()) ? m_ItemContainers[index].Get() : nullptr;
}

// --- The list

void BaseItemController::SetScrollData(ScrollData* scrollData) {
    // Cells must exist before a list can be laid out. Without a list this is all that happens, and
    // the present one stays.
    Initialize(false);
    if (!scrollData) return;
    // Must run while m_ScrollData is still the old list, since it finds the lent objects through
    // that list.
    ClearScrollController();
    m_ScrollData = scrollData;
    m_ScrollData->Initialization(true);
    // -1 fits the number of cells to the list without giving the tray a new room.
    AdjustNbItemContainer(-1);
    InitContainers(0, false);
}

void BaseItemController::Initialize(bool force) {
    if (m_IsInitialized && !force) return;
    m_IsInitialized = true;
    // Takes the shown objects out of the cells, because CreateItemContainers destroys those cells
    // next. The new cells hold nothing until InitContainers fills them.
    ClearScrollController();
    CreateItemContainers();
    if (m_ScrollData) m_ScrollData->Initialization(true);
}

void BaseItemController::ClearScrollController() {
    // Walks the whole list and not just the cells, so each entry's object ends up hidden under its
    // entry, whether or not a cell had it.
    for (int i = 0; m_ScrollData && i < m_ScrollData->CountItems(); ++i) {
        ScrollDataItem* item = m_ScrollData->GetItem(i);
        if (!item || !item->GetToBeDisplayed()) continue;
        item->GetToBeDisplayed()->SetParent(&item->GetObject(), Keep::Local);
        item->GetToBeDisplayed()->SetActive(false);
    }
    // Giving a cell no entry also makes it stop watching the buttons of the object it had.
    for (const auto& container : m_ItemContainers)
        if (container) UpdateItemContainerData(*container, nullptr);
}

ScrollDataItem* BaseItemController::GetSelectedComponent() {
    Initialize(false);
    // -1 means that nothing has been looked up since the last layout. The cell's index then serves
    // as the entry's index, which fits the filling done here, where cell i shows entry i.
    if (m_SelectedIndex == -1) FindSelectedComponent();
    return m_ScrollData ? m_ScrollData->GetItem(m_SelectedIndex) : nullptr;
}

int BaseItemController::GetItemIndexByItemId(std::string_view itemId) const {
    return m_ScrollData ? std::max(m_ScrollData->GetIndex(itemId), 0) : 0;
}

int BaseItemController::GetItemIndexByScrollDataItem(const ScrollDataItem* dataItem) const {
    for (int i = 0; dataItem && m_ScrollData && i < m_ScrollData->CountItems(); ++i)
        if (m_ScrollData->GetItem(i) == dataItem) return i;
    // 0 is also the answer for an entry that isn't in the list, so the result alone doesn't prove
    // a match.
    return 0;
}

// --- Cells

void BaseItemController::CreateItemContainers() {
    for (const auto& container : m_ItemContainers)
        if (container) Engine::Destroy(&container->GetObject());
    m_ItemContainers.clear();
    // A negative number counts as no cells. It is written back because AdjustNbItemContainer later
    // compares it with the length of the list.
    m_NbItemContainer = std::max(m_NbItemContainer, 0);
    AdjustContainerSize(m_NbItemContainer);
}

void BaseItemController::SetUpItemContainer(ItemContainer& container) {
    container.SetUp(*this, GetItemContainerSettings());
}

ItemContainer::Settings BaseItemController::GetItemContainerSettings() const {
    return {m_IsVertical, m_TouchPriority, m_HandleMultipleTouch, m_MoveThreshold, m_HandleTouchesOutOfBounds};
}

// The type must be ItemContainer or derive from it, as the cast isn't checked. The cell joins
// m_ItemContainers here, so callers must not add it again.
ItemContainer& BaseItemController::MakeItemContainer(std::string_view name, const Engine::ClassInfo& type,
                                                     SceneObject& parent) {
    SceneObject& object = SceneObject::Create(name, &parent);
    ItemContainer& container = static_cast<ItemContainer&>(object.AddComponent(type));
    SetUpItemContainer(container);
    // The cell has no extent until something sets its size, for instance
    // AdjustItemObjectsColliderSize.
    container.GetCollider().SetSize({});
    m_ItemContainers.emplace_back(&container);
    return container;
}

ItemContainer& BaseItemController::CreateItemContainer(std::string_view name) {
    return MakeItemContainer(name, Engine::ClassOf<ItemContainer>(), GetItemContainersParent());
}

void BaseItemController::EnableItemContainers(bool isEnabled) {
    for (const auto& container : m_ItemContainers)
        if (container) container->GetObject().SetActive(isEnabled);
}

void BaseItemController::AdjustNbItemContainer(int newNbItemContainerAmount) {
    if (!m_ScrollData) return;
    const int needed = std::min(m_ScrollData->CountItems(), m_NbItemContainer);
    // A wrong number of cells is put right first, and the argument then goes unused. With room for
    // 10 and a list of 4, ten cells shrink to four and the room stays 10, so a longer list can
    // grow them again.
    if (int(m_ItemContainers.size()) != needed) return AdjustContainerSize(needed);
    if (newNbItemContainerAmount < 0) return;
    m_NbItemContainer = newNbItemContainerAmount;
    AdjustContainerSize(m_NbItemContainer);
}

void BaseItemController::AdjustContainerSize(int count) {
    while (int(m_ItemContainers.size()) > count) {
        if (ItemContainer* container = m_ItemContainers.back().Get()) {
            // The object must leave the cell before the cell is destroyed, as it belongs to the
            // entry and will be shown again.
            RemoveScrollDataItem(*container);
            container->GetObject().SetActive(false);
            Engine::Destroy(&container->GetObject());
        }
        m_ItemContainers.pop_back();
    }
    // Ends only because CreateItemContainer adds to m_ItemContainers; an override must do so too.
    // Names follow the index: after two cells comes ItemContainer2.
    while (int(m_ItemContainers.size()) < count)
        CreateItemContainer("ItemContainer" + Engine::Text::From(m_ItemContainers.size()));
    ApplyLayerMask();
}

void BaseItemController::RemoveScrollDataItem(ItemContainer& container) {
    ScrollDataItem* dataItem = container.GetScrollDataItem();
    SceneObject* item = container.GetItem();
    if (!dataItem || !item) return;
    // The parent changes first, so that the zero position is counted from the entry and not from
    // the cell.
    item->SetParent(&dataItem->GetObject(), Keep::Local);
    item->GetTransform().SetLocalPosition({});
    item->SetActive(false);
    container.SetScrollDataItem(nullptr, false);
}

void BaseItemController::SetLayerMask(std::string_view layer) {
    if (layer == m_LayerMask) return;
    m_LayerMask = layer;
    ApplyLayerMask();
}

// The cells only, not what they show.
void BaseItemController::ApplyLayerMask() {
    // An empty name leaves the cells on the layer they have.
    if (m_LayerMask.empty()) return;
    for (const auto& container : m_ItemContainers)
        if (container) container->GetObject().SetLayer(Engine::Layers::Find(m_LayerMask));
}

void BaseItemController::InitContainers(int startItemIndex, bool isSnapping) {
    EnableItemContainers(true);
    if (!m_ScrollData || m_ScrollData->CountItems() == 0) return;
    // Forgets the old selection before the cells change. Filling comes before placing, so that an
    // override of AdjustItemContainerPosition finds the cells with their new entries and sizes.
    m_SelectedIndex = -1;
    UpdateAllContainerImages(startItemIndex);
    AdjustItemContainerPosition();
    FindSelectedComponent();
}

void BaseItemController::UpdateAllContainerImages(int startIndex) {
    for (int i = 0; i < int(m_ItemContainers.size()); ++i)
        UpdateContainerImage(i);
}

void BaseItemController::UpdateContainerImage(int index) {
    ItemContainer* container = GetItemContainer(index);
    if (!m_ScrollData || m_ScrollData->CountItems() == 0 || !container) return;
    // The order matters. The old object goes back to its entry, then the swap hides it, for which
    // the cell must still know its old entry; only then is the new entry recorded. If old and new
    // are the same entry, its object is hidden and then shown again.
    container->AssignItemAsScrollDataItemChild();
    ScrollDataItem* dataItem = m_ScrollData->GetItem(index);
    if (dataItem) SwapItemContainerData(*container, *dataItem);
    UpdateItemContainerData(*container, dataItem);
    // Colliders are fitted here only if a fixed size is set on at least one axis.
    if (dataItem && m_FixedColliderSize != Engine::Vector2()) AdjustItemObjectsColliderSize(*container, dataItem);
}

void BaseItemController::SwapItemContainerData(ItemContainer& container, ScrollDataItem& dataItem) {
    if (container.GetScrollDataItem()) m_ScrollData->SetComponentVisible(container.GetScrollDataItem(), false);
    SceneObject* shown = dataItem.GetToBeDisplayed();
    if (!shown) return;
    shown->SetParent(&container.GetObject(), Keep::Local);
    shown->GetTransform().SetLocalPosition({});
    // An entry that isn't to be shown in the tray still gets its object placed in the cell, but
    // hidden.
    m_ScrollData->SetComponentVisible(&dataItem, dataItem.IsShownInTray());
}

void BaseItemController::UpdateItemContainerData(ItemContainer& container, ScrollDataItem* dataItem) {
    container.SetScrollDataItem(dataItem, m_DetectsButtonsInItemContainer);
}

// --- Sizes

// The largest size among the pictures that are seen once this object is: what is switched off below it doesn't count.
Engine::Vector2 BaseItemController::MeasurePictures(const SceneObject& object) const {
    Engine::Vector2 largest;
    // Width and height are compared apart, and positions don't count: pictures of 100 x 20 and 30
    // x 80 give 100 x 80.
    auto include = [&](Engine::Vector2 one) { largest = {std::max(largest.x, one.x), std::max(largest.y, one.y)}; };
    const auto* renderer = object.GetComponent<Engine::Renderer>();
    // A picture that IsMeasured refuses is left out, but its children are still looked at.
    if (renderer && IsMeasured(object)) include(renderer->GetBounds().Size().XY());
    for (int i = 0; i < object.CountChildren(); ++i)
        if (object.GetChild(i)->IsActiveSelf()) include(MeasurePictures(*object.GetChild(i)));
    return largest;
}

// Takes the first source there is: the entry's collider, the box on the shown object, or the
// pictures below it. With none of them, size and centre stay as they came in, apart from the last
// step.
void BaseItemController::GetScrollDataItemColliderInfo(const ScrollDataItem* dataItem, const SceneObject* toBeDisplayed,
                                                       Vector3& size, Vector3& center) const {
    auto setSize = [&](Engine::Vector2 measured) {
        // Each axis is decided alone: a fixed size of 120 x 0 and a measured one of 80 x 60 give
        // 120 x 60.
        size.x = m_FixedColliderSize.x > 0.0f ? m_FixedColliderSize.x : measured.x;
        size.y = m_FixedColliderSize.y > 0.0f ? m_FixedColliderSize.y : measured.y;
    };
    const Engine::Collider* collider = dataItem ? dataItem->GetItemCollider() : nullptr;
    const auto* box = dynamic_cast<const Engine::BoxCollider*>(collider);
    const auto* shownBox = toBeDisplayed ? toBeDisplayed->GetComponent<Engine::BoxCollider>() : nullptr;
    if (collider) {
        setSize(collider->GetBounds().Size().XY());
        center = box ? box->GetCenter() : collider->GetBounds().center;
    } else if (shownBox) {
        // A box's size doesn't include the object's scale: 50 wide at a scale of 2 needs 100.
        setSize(Vector3::Scale(shownBox->GetSize(), toBeDisplayed->GetTransform().GetLocalScale()).XY());
        center = shownBox->GetCenter();
    } else if (toBeDisplayed) {
        setSize(MeasurePictures(*toBeDisplayed));
        size.z = 0.0f;
    }
    // Comes last so that it also overrules a fixed size: a hidden entry takes no room.
    if (dataItem && !dataItem->IsShownInTray()) size.x = size.y = 0.0f;
}

void BaseItemController::AdjustItemObjectsColliderSize(ItemContainer& container, const ScrollDataItem* dataItem) {
    Engine::BoxCollider& collider = container.GetCollider();
    // Reads the present values first, since the call may leave some of them unchanged.
    Vector3 size = collider.GetSize(), center = collider.GetCenter();
    GetScrollDataItemColliderInfo(dataItem, dataItem ? dataItem->GetToBeDisplayed() : nullptr, size, center);
    collider.SetSize(size);
    collider.SetCenter(center);
}

// --- What cells tell

void BaseItemController::HandleItemContainerTouchEvents(ItemContainer& container, const Engine::Value& args) {
    // A cell that passes on a button event sends the button as the argument. The cell's own touch
    // state has no part in that, so it isn't read.
    if (UIButton* button = args.AsObject<UIButton>()) {
        if (m_LogButtonEvents && button->GetState() == UIButton::ButtonState::ButtonFire)
            ZuvekTelemetry::LogEvent(TelemetryEvent(container.GetItemId()), false);
        return OnItemContainerButtonClick(*button);
    }
    using TouchStates = ItemContainer::TouchStates;
    // The state is read anew for each test, because a handler may end the touch and so change it.
    // TouchFail reaches no handler.
    if (container.GetTouchState() == TouchStates::TouchStart) OnItemContainerTouchStart(container);
    if (container.GetTouchState() == TouchStates::TouchMove) OnItemContainerTouchMoved(container);
    if (container.GetTouchState() == TouchStates::TouchEnd) OnItemContainerTouchEnd(container);
}

// Despite its name this isn't limited to clicks: presses and releases that the cell passes on
// arrive here too, so observers must look at the button's state.
void BaseItemController::OnItemContainerButtonClick(UIButton& button) {
    NotifyObservers(&button);
}

void BaseItemController::PlayRandomSelectionSFX() {
    // An empty list has no valid index to draw.
    if (m_SFXSelectionItems.empty()) return;
    const int index = Engine::Random::Range(0, int(m_SFXSelectionItems.size()));
    AudioManager::Instance().PlaySFX(m_SFXSelectionItems[index]);
}

// Only the direction of the tray counts. In a vertical one with its begin at y = 300 and its end
// at y = -300, these become -300 and 300 along, and a place at y = 100 becomes -100, which is
// inside.
bool BaseItemController::IsInBand(Engine::Vector3 place) const {
    return !m_BeginClippingPoint || !m_EndClippingPoint ||
           (Along(place) >= Along(m_BeginClippingPoint->GetTransform().GetPosition()) &&
            Along(place) <= Along(m_EndClippingPoint->GetTransform().GetPosition()));
}
