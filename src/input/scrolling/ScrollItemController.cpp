#include "input/scrolling/ScrollItemController.h"

#include "core/log/Vevovov.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/MomentumScrollBehaviour.h"
#include "input/scrolling/OneSlideScrollBehaviour.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollTouchController.h"

#include <algorithm>

using Engine::Vector3;

static Engine::EnumMembers MembersOf(ScrollItemController::eScrollBehaviour) {
    using enum ScrollItemController::eScrollBehaviour;
    return {
        {"STANDARD", int(STANDARD)}, {"MOMENTUM", int(MOMENTUM)}, {"ONESLIDE", int(ONESLIDE)}, {"CUSTOM", int(CUSTOM)}};
}

void ScrollItemController::Describe(Engine::Class<ScrollItemController>& type) {
    using Self = ScrollItemController;
    type.Base<BaseItemController>().Field("maxScrollableAngleInDegrees", &Self::m_MaxScrollableAngleInDegrees);
    type.Field("isLoopable", &Self::m_IsLoopable).Field("snapItems", &Self::m_SnapItems);
    type.Field("scrollBehaviourType", &Self::m_ScrollBehaviourType).Field("scrollVelocity", &Self::m_ScrollVelocity);
    type.Field("snapSpeed", &Self::m_SnapSpeed).Field("decceleration", &Self::m_Decceleration);
    type.Field("ignoreTapOnScrollingMomentum", &Self::m_IgnoreTapOnScrollingMomentum);
    type.Field("areLimitItemsCentered", &Self::m_AreLimitItemsCentered);
    type.Field("velocityThreshold", &Self::m_VelocityThreshold).Field("scrollThreshold", &Self::m_ScrollThreshold);
    type.Field("useFixedSpacing", &Self::m_UseFixedSpacing);
    type.Field("evenlySpaceNonScrollable", &Self::m_EvenlySpaceNonScrollable);
}

ScrollItemController::ScrollItemController() = default;
ScrollItemController::~ScrollItemController() = default;

void ScrollItemController::OnDestroyed() {
    BaseItemController::OnDestroyed();
    ReplaceBehaviour(nullptr);
}

void ScrollItemController::OnUpdate() {
    m_OldBehaviours.clear();
    constexpr double RestingTime = 1.0; // then it may be the thumb that holds the tablet, and the tray goes on
    if (m_IsStoppedByFinger && m_SnapItems && !IsItemControllerMoved() &&
        Engine::Time::Game() - m_StopTime > RestingTime) {
        m_IsStoppedByFinger = false;
        m_HasGoneOn = true;
        ScrollToNearest();
    }
    if (m_ScrollBehaviour) m_ScrollBehaviour->Update();
}

// --- Settings

void ScrollItemController::ReplaceBehaviour(std::unique_ptr<ScrollBehaviour> behaviour) {
    if (m_ScrollBehaviour) m_OldBehaviours.push_back(std::move(m_ScrollBehaviour));
    m_ScrollBehaviour = std::move(behaviour);
}

void ScrollItemController::SetScrollBehaviour(std::unique_ptr<ScrollBehaviour> behaviour) {
    ReplaceBehaviour(std::move(behaviour));
    m_ScrollBehaviourType = eScrollBehaviour::CUSTOM;
    if (!m_ScrollBehaviour || !IsInitialized()) return;
    m_ScrollBehaviour->FindBounds();
    ResetScrollItemContainerOffset();
    DetectIsScrollable();
}

void ScrollItemController::InitBehaviour() {
    if (m_ScrollBehaviourType == eScrollBehaviour::STANDARD) ReplaceBehaviour(std::make_unique<ScrollBehaviour>(*this));
    if (m_ScrollBehaviourType == eScrollBehaviour::MOMENTUM)
        ReplaceBehaviour(std::make_unique<MomentumScrollBehaviour>(*this));
    if (m_ScrollBehaviourType == eScrollBehaviour::ONESLIDE)
        ReplaceBehaviour(std::make_unique<OneSlideScrollBehaviour>(*this));
}

void ScrollItemController::SetScrollVelocity(float velocity) {
    m_ScrollVelocity = std::abs(velocity);
    if (m_ScrollBehaviour) m_ScrollBehaviour->SetScrollVelocity(m_ScrollVelocity);
}

void ScrollItemController::SetSnapSpeed(float speed) {
    m_SnapSpeed = std::max(speed, 0.0f);
    if (m_ScrollBehaviour) m_ScrollBehaviour->SetSnapSpeed(m_SnapSpeed);
}

void ScrollItemController::SetDecceleration(float decceleration) {
    m_Decceleration = std::abs(decceleration);
    if (auto* momentum = dynamic_cast<MomentumScrollBehaviour*>(m_ScrollBehaviour.get()))
        momentum->SetDecceleration(m_Decceleration);
}

void ScrollItemController::SetIgnoreTapOnScrollingMomentum(bool isIgnored) {
    m_IgnoreTapOnScrollingMomentum = isIgnored;
    if (auto* momentum = dynamic_cast<MomentumScrollBehaviour*>(m_ScrollBehaviour.get()))
        momentum->SetIgnoreTapOnScrollingMomentum(isIgnored);
}

void ScrollItemController::SetVelocityThreshold(float velocity) {
    m_VelocityThreshold = std::abs(velocity);
    if (auto* slide = dynamic_cast<OneSlideScrollBehaviour*>(m_ScrollBehaviour.get()))
        slide->SetVelocityThreshold(m_VelocityThreshold);
}

void ScrollItemController::SetScrollThreshold(float share) {
    m_ScrollThreshold =
        std::clamp(share, OneSlideScrollBehaviour::MIN_SCROLL_THRESHOLD, OneSlideScrollBehaviour::MAX_SCROLL_THRESHOLD);
    if (auto* slide = dynamic_cast<OneSlideScrollBehaviour*>(m_ScrollBehaviour.get()))
        slide->SetScrollThreshold(m_ScrollThreshold);
}

// --- What goes on

bool ScrollItemController::IsScrolling() const {
    return m_ScrollBehaviour && m_ScrollBehaviour->IsScrolling();
}
bool ScrollItemController::IsScrollable() const {
    return m_ScrollBehaviour && m_ScrollBehaviour->IsScrollable();
}
bool ScrollItemController::IsItemControllerMoved() const {
    return m_ScrollBehaviour && m_ScrollBehaviour->IsScrollControllerMoved();
}
bool ScrollItemController::IsItemContainerDragged() const {
    return m_ScrollBehaviour && m_ScrollBehaviour->IsItemContainerDragged();
}
bool ScrollItemController::IsScrollingMomentum() const {
    const auto* momentum = dynamic_cast<const MomentumScrollBehaviour*>(m_ScrollBehaviour.get());
    return momentum && momentum->IsScrollingMomentum();
}

int ScrollItemController::CountItems() const {
    return m_ScrollData ? m_ScrollData->CountItems() : 0;
}

int ScrollItemController::GetDataIndex(int containerIndex) const {
    const bool isKnown = containerIndex >= 0 && containerIndex < int(m_ScrollItemReferenceIndex.size());
    return isKnown ? m_ScrollItemReferenceIndex[containerIndex] : -1;
}

int ScrollItemController::GetSelectedComponentIndex() {
    Initialize(false);
    if (m_SelectedIndex == -1) FindSelectedComponent();
    const int index = GetDataIndex(m_SelectedIndex);
    return index < CountItems() ? index : -1;
}

ScrollDataItem* ScrollItemController::GetSelectedComponent() {
    const int index = GetSelectedComponentIndex();
    return m_ScrollData ? m_ScrollData->GetItem(index) : nullptr;
}

int ScrollItemController::GetItemContainerIndex(int dataIndex) const {
    for (int i = 0; i < CountContainers(); ++i)
        if (GetDataIndex(i) == dataIndex) return i;
    return 0;
}

int ScrollItemController::GetTopIndex() const {
    int top = -1;
    for (int i = 0; i < CountContainers(); ++i)
        if (m_ItemContainers[i] && (top < 0 || Along(m_ItemContainers[i]->GetTransform().GetPosition()) <
                                                   Along(m_ItemContainers[top]->GetTransform().GetPosition())))
            top = i;
    return top;
}

int ScrollItemController::GetBottomIndex() const {
    int bottom = -1;
    for (int i = 0; i < CountContainers(); ++i)
        if (m_ItemContainers[i] && (bottom < 0 || Along(m_ItemContainers[i]->GetTransform().GetPosition()) >
                                                      Along(m_ItemContainers[bottom]->GetTransform().GetPosition())))
            bottom = i;
    return bottom;
}

std::vector<ItemContainer*> ScrollItemController::FindContainers(Vector3 position, float side) const {
    std::vector<ItemContainer*> found;
    for (const auto& container : m_ItemContainers)
        if (container && (Along(container->GetTransform().GetPosition()) - Along(position)) * side > 0.0f)
            found.push_back(container.Get());
    return found;
}

ItemContainer* ScrollItemController::FindNearest(Vector3 position, float side, std::string_view excludedId) const {
    ItemContainer* nearest = nullptr;
    float distance = 0.0f;
    for (ItemContainer* container : FindContainers(position, side)) {
        const float one = std::abs(Along(container->GetTransform().GetPosition()) - Along(position));
        if (container->GetItemId() == excludedId || (nearest && one >= distance)) continue;
        nearest = container;
        distance = one;
    }
    return nearest;
}

std::vector<ItemContainer*> ScrollItemController::GetItemContainersBefore(Vector3 position) const {
    return FindContainers(position, -1.0f);
}
std::vector<ItemContainer*> ScrollItemController::GetItemContainersAfter(Vector3 position) const {
    return FindContainers(position, 1.0f);
}
ItemContainer* ScrollItemController::GetItemContainerBefore(Vector3 position, std::string_view excludedId) const {
    return FindNearest(position, -1.0f, excludedId);
}
ItemContainer* ScrollItemController::GetItemContainerAfter(Vector3 position, std::string_view excludedId) const {
    return FindNearest(position, 1.0f, excludedId);
}

// --- Filling the cells

void ScrollItemController::Initialize(bool force) {
    if (IsInitialized() && !force) return;
    BaseItemController::Initialize(force);
    InitBehaviour();
    m_MaxScrollableAngleRatio = std::tan(m_MaxScrollableAngleInDegrees * Engine::DegreesToRadians);
}

void ScrollItemController::AdjustContainerSize(int count) {
    BaseItemController::AdjustContainerSize(count);
    m_ScrollItemReferenceIndex.resize(m_ItemContainers.size());
    m_ScrollItemContainersOffset.resize(m_ItemContainers.size());
}

void ScrollItemController::ClearScrollController() {
    if (m_ScrollBehaviour) m_ScrollBehaviour->ResetScrollState();
    BaseItemController::ClearScrollController();
}

void ScrollItemController::ResetScrollController() {
    Initialize(false);
    if (!m_ScrollData) return;
    ClearScrollController();
    AdjustNbItemContainer(-1);
    InitContainers(0, false);
}

void ScrollItemController::InitContainers(int startItemIndex, bool isSnapping) {
    for (const auto& container : m_ItemContainers)
        if (container) container->GetObject().SetActive(true);
    if (CountItems() == 0 || CountContainers() == 0) return;
    m_SelectedIndex = -1;
    UpdateAllContainerImages(startItemIndex);
    AssignPadding();
    DetectIsScrollable();
    if (!IsScrollable() && m_EvenlySpaceNonScrollable)
        m_PaddingPerItem = (GetVisibleLength() - GetTotalColliderSpace()) / float(CountContainers() + 1);
    AdjustItemContainerPosition();
    if (m_ScrollBehaviour) m_ScrollBehaviour->ResetBounds();
    CenterItemContainers(startItemIndex);
    ResetScrollItemContainerOffset();
    FindSelectedComponent();
}

void ScrollItemController::UpdateAllContainerImages(int startIndex) {
    const int count = CountItems();
    if (!m_IsLoopable) startIndex = std::clamp(startIndex, 0, std::max(count - CountContainers(), 0));
    for (int i = 0; i < CountContainers(); ++i)
        ShowDataItem(i, count > 0 ? (startIndex + i) % count : 0);
}

void ScrollItemController::ShowDataItem(int containerIndex, int dataIndex) {
    m_ScrollItemReferenceIndex[containerIndex] = dataIndex;
    UpdateContainerImage(containerIndex);
}

void ScrollItemController::UpdateContainerImage(int index) {
    ItemContainer* container = GetItemContainer(index);
    const int dataIndex = GetDataIndex(index);
    if (!container || dataIndex < 0 || dataIndex >= CountItems()) return;
    container->AssignItemAsScrollDataItemChild();
    ScrollDataItem* dataItem = m_ScrollData->GetItem(dataIndex);
    if (dataItem) SwapItemContainerData(*container, *dataItem);
    UpdateItemContainerData(*container, dataItem);
    if (m_UseFixedSpacing) AdjustItemObjectsColliderSize(*container, dataItem);
}

void ScrollItemController::UpdateItemContainersList(ItemContainer& newContainer, const ItemContainer& oldContainer) {
    Initialize(false);
    std::ranges::replace(m_ItemContainers, Engine::Ref<ItemContainer>(const_cast<ItemContainer*>(&oldContainer)),
                         Engine::Ref<ItemContainer>(&newContainer));
}

// --- Spacing

float ScrollItemController::GetVisibleLength() {
    if (!GetBeginClippingPoint() || !GetEndClippingPoint()) return 0.0f;
    return Distance(GetBeginClippingPoint()->GetTransform().GetPosition(),
                    GetEndClippingPoint()->GetTransform().GetPosition());
}

int ScrollItemController::GetVisibleCount() const {
    int count = 0;
    for (int i = 0; i < CountItems(); ++i)
        if (const ScrollDataItem* item = m_ScrollData->GetItem(i)) count += item->IsShownInTray();
    return count;
}

float ScrollItemController::GetTotalColliderSpace() const {
    float space = 0.0f;
    for (const auto& container : m_ItemContainers)
        if (container && container->GetScrollDataItem() && container->GetScrollDataItem()->IsShownInTray())
            space += LengthOf(container->GetCollider().GetBounds().Size());
    return space;
}

void ScrollItemController::AssignPadding() {
    const int visibleCount = GetVisibleCount();
    if (m_UseFixedSpacing)
        m_PaddingPerItem = GetFixedPadding();
    else
        m_PaddingPerItem =
            visibleCount > 0 ? (GetVisibleLength() - GetTotalColliderSpace()) / float(visibleCount) : 0.0f;
}

float ScrollItemController::CalculateScrollerDistance() const {
    if (!m_UseFixedSpacing) return GetTotalColliderSpace() + m_PaddingPerItem * float(GetVisibleCount() - 1);
    const ItemContainer* container = GetItemContainer(0);
    const float scale = container ? LengthOf(container->GetTransform().GetScale()) : 1.0f;
    float distance = 0.0f;
    for (int i = 0; i < CountItems(); ++i) {
        const ScrollDataItem* item = m_ScrollData->GetItem(i);
        if (!item) continue;
        Vector3 size, center;
        GetScrollDataItemColliderInfo(item, item->GetToBeDisplayed(), size, center);
        distance += m_PaddingPerItem + LengthOf(size) * scale;
    }
    return distance;
}

void ScrollItemController::DetectIsScrollable() {
    if (m_ScrollBehaviour) m_ScrollBehaviour->SetScrollable(CalculateScrollerDistance() > GetVisibleLength());
}

float ScrollItemController::GetSelectedItemSpace() const {
    const ItemContainer* container = GetItemContainer(m_SelectedIndex);
    if (!container) return 0.0f;
    const Engine::Bounds bounds = container->GetCollider().GetBounds();
    const float offset = LengthOf(container->GetTransform().GetPosition() - bounds.center);
    return 2.0f * (LengthOf(bounds.Size()) + offset + m_PaddingPerItem * 0.5f);
}

// --- Layout

void ScrollItemController::AdjustItemContainerPosition() {
    if (!GetBeginClippingPoint()) return;
    float reached = Along(GetBeginClippingPoint()->GetTransform().GetPosition());
    for (int i = 0; i < CountContainers(); ++i) {
        ItemContainer* container = GetItemContainer(i);
        if (!container) continue;
        const float half = LengthOf(container->GetCollider().GetBounds().extents);
        PlaceContainer(*container, reached + m_PaddingPerItem + half);
        reached += m_PaddingPerItem + half * 2.0f;
    }
    ResetScrollItemContainerOffset();
}

void ScrollItemController::PlaceContainer(ItemContainer& container, float along) {
    Engine::Transform& transform = container.GetTransform();
    const Engine::Bounds bounds = container.GetCollider().GetBounds();
    const Vector3 offset = transform.GetPosition() - bounds.center;
    SetAlong(transform, along + Along(offset));

    float side = 0.0f;
    if (const ScrollDataItem* item = container.GetScrollDataItem()) {
        const float room = item->GetAlignmentPadding() + (IsVertical() ? bounds.extents.x : bounds.extents.y);
        if (item->GetAlignment() == ScrollDataItem::eAlignment::LEFT_OR_BOTTOM) side = room;
        if (item->GetAlignment() == ScrollDataItem::eAlignment::RIGHT_OR_TOP) side = -room;
    }
    Vector3 place = transform.GetLocalPosition();
    if (IsVertical())
        place.x = side + offset.x;
    else
        place.y = side + offset.y;
    transform.SetLocalPosition(place);
}

void ScrollItemController::CenterItemContainers(int startIndex) {
    const int index = GetItemContainerIndex(startIndex);
    const ItemContainer* container = GetItemContainer(index);
    if (!m_ScrollBehaviour || !container || !GetBeginClippingPoint()) return;
    if (m_FirstItemAtBegin) {
        if (CountItems() - startIndex >= CountContainers()) return; // it lies there already
        const float begin = Along(GetBeginClippingPoint()->GetTransform().GetPosition());
        const float half = LengthOf(container->GetCollider().GetBounds().extents);
        const float place = Along(container->GetTransform().GetPosition());
        m_ScrollBehaviour->MoveTo(begin + m_PaddingPerItem + half - place, true);
    } else {
        const float way = Along(GetCenterPoint().GetTransform().GetPosition()) - GetContainerOffset(index);
        m_ScrollBehaviour->MoveTo(way, way < 0.0f);
    }
    m_ScrollBehaviour->ResetScrollState();
}

void ScrollItemController::ResetScrollItemContainerOffset() {
    for (int i = 0; i < CountContainers(); ++i)
        if (const ItemContainer* container = GetItemContainer(i))
            SetContainerOffset(i, Along(container->GetTransform().GetPosition()));
    if (m_ScrollBehaviour) m_ScrollBehaviour->ResetScrollPreviousPosition();
}

// --- Selection

void ScrollItemController::FindSelectedComponent() {
    const int old = m_SelectedIndex;
    const float center = Along(GetCenterPoint().GetTransform().GetPosition());
    auto distance = [&](int index) {
        const ItemContainer* container = GetItemContainer(index);
        return container ? std::abs(Along(container->GetTransform().GetPosition()) - center)
                         : std::numeric_limits<float>::max();
    };
    int selected = std::clamp(old, 0, std::max(CountContainers() - 1, 0));
    for (int i = 0; i < CountContainers(); ++i)
        if (distance(i) < distance(selected)) selected = i;
    m_SelectedIndex = selected;
    if (selected == old) return;
    const int prior = std::max(old, 0);
    m_CurrentDataItemIndex = GetDataIndex(selected);
    m_PreviousDataItemIndex = GetDataIndex(prior);
    if (prior == selected) return;
    NotifyObservers(eNotifyState::ITEM_SELECTED);
    PlayRandomSelectionSFX();
}

// --- Moving it

bool ScrollItemController::CanScrollToIndex(int index) const {
    return CountContainers() > 1 && CountItems() > 0 && (m_IsLoopable || (index >= 0 && index < CountItems()));
}

void ScrollItemController::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) {
    if (m_ScrollBehaviour && CanScrollToIndex(index))
        m_ScrollBehaviour->ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

void ScrollItemController::ScrollTo(float velocity, std::string_view itemId, bool scrollToClosest,
                                    bool ignoreCurrentIndex) {
    const int index = m_ScrollData ? m_ScrollData->GetIndex(itemId) : -1;
    if (index < 0)
        Vevovov::LogWarning("Invalid index to scroll to");
    else
        ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

void ScrollItemController::ScrollToNeighbour(int way) {
    const int selected = GetSelectedComponentIndex();
    if (selected >= 0) ScrollTo(m_ScrollVelocity, selected + way, true, false);
}

void ScrollItemController::ScrollLoop(float velocity, bool upward) {
    if (m_ScrollBehaviour && m_IsLoopable)
        m_ScrollBehaviour->ScrollLoop(velocity != 0.0f ? std::abs(velocity) : m_ScrollVelocity, upward);
}

void ScrollItemController::StopScroll() {
    if (m_ScrollBehaviour) m_ScrollBehaviour->StopScroll();
}

void ScrollItemController::Scroll360Momentum() {
    if (auto* momentum = dynamic_cast<MomentumScrollBehaviour*>(m_ScrollBehaviour.get())) momentum->Scroll360();
}

void ScrollItemController::SnapToItem(int index) {
    Initialize(false);
    if (index < 0 || index >= CountItems()) return;
    ClearScrollController();
    AdjustNbItemContainer(-1); // the list may have become shorter than the ring
    InitContainers(index, true);
}

void ScrollItemController::SnapToItem(std::string_view itemId) {
    const int index = m_ScrollData ? m_ScrollData->GetIndex(itemId) : -1;
    if (index < 0)
        Vevovov::LogWarning("SnapToItem: Invalid index to snap to, requested name was: " + std::string(itemId));
    else
        SnapToItem(index);
}

// --- Touches

bool ScrollItemController::OnTouchStart(ScrollTouchController& touchController) {
    m_HasGoneOn = false;
    if (IsScrolling()) {
        m_IsStoppedByFinger = true;
        m_StopTime = Engine::Time::Game();
    }
    return m_ScrollBehaviour && m_ScrollBehaviour->OnScrollTouchStart(touchController);
}
void ScrollItemController::OnTouchMoved(ScrollTouchController& touchController) {
    if (m_HasGoneOn) OnTouchStart(touchController); // it was no thumb, and takes the tray from where that is now
    if (m_ScrollBehaviour) m_ScrollBehaviour->OnScrollTouchMoved(touchController);
}
void ScrollItemController::OnTouchEnd(ScrollTouchController& touchController) {
    const bool wasStopped = std::exchange(m_IsStoppedByFinger, false);
    if (m_ScrollBehaviour) m_ScrollBehaviour->RebaseContainers();
    if (m_ScrollBehaviour && touchController.GetTouchSubState() == ScrollTouchController::TouchSubStates::TouchScroll)
        return m_ScrollBehaviour->OnScrollTouchEnd(touchController);
    NotifyObservers(&touchController);
    if (IsScrolling()) return;
    // One that only stopped the tray on its way left it between two entries.
    if (wasStopped && m_SnapItems) return ScrollToNearest();
    // A finger that has left the band meanwhile did move the tray.
    if (IsItemControllerMoved()) m_ScrollBehaviour->Settle(true);
}

void ScrollItemController::OnNotify(ISubject& subject, const Engine::Value& args) {
    BaseItemController::OnNotify(subject, args);
    if (auto* container = dynamic_cast<ItemContainer*>(&subject)) HandleItemContainerTouchEvents(*container, args);
}

void ScrollItemController::OnItemContainerTouchStart(ItemContainer& container) {
    if (m_ScrollBehaviour) m_ScrollBehaviour->OnItemContainerTouchStart(container);
}
void ScrollItemController::OnItemContainerTouchMoved(ItemContainer& container) {
    if (m_ScrollBehaviour) m_ScrollBehaviour->OnItemContainerTouchMoved(container);
}
void ScrollItemController::OnItemContainerTouchEnd(ItemContainer& container) {
    if (m_ScrollBehaviour) m_ScrollBehaviour->OnItemContainerTouchEnd(container);
}
