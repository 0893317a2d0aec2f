#pragma once
// The carousel in every tray: a list of any length, shown through a ring of cells that come in again at the other end
// when they have left the band. It lays them out and knows which entry is selected, the one nearest to the middle.
// How the tray moves is the affair of its behaviour, which it owns.

#include "input/scrolling/BaseItemController.h"

class ScrollBehaviour;

class ScrollItemController : public BaseItemController {
public:
    static void Describe(Engine::Class<ScrollItemController>& type);
    ScrollItemController();
    ~ScrollItemController() override;

    enum class eScrollBehaviour { STANDARD = 0, MOMENTUM = 1, ONESLIDE = 2, CUSTOM = 3 };

    // --- Settings. Later changes reach the behaviour, too.

    ScrollBehaviour* GetScrollBehaviour() const { return m_ScrollBehaviour.get(); }
    void SetScrollBehaviour(std::unique_ptr<ScrollBehaviour> behaviour);
    eScrollBehaviour GetScrollBehaviourType() const { return m_ScrollBehaviourType; }
    // After the last entry comes the first one.
    bool IsLoopable() const { return m_IsLoopable; }
    void SetLoopable(bool isLoopable) { m_IsLoopable = isLoopable; }
    // The tray settles with an entry exactly in the middle.
    bool SnapsItems() const { return m_SnapItems; }
    void SetSnapItems(bool snapItems) { m_SnapItems = snapItems; }
    bool UsesFixedSpacing() const { return m_UseFixedSpacing; }
    float GetScrollVelocity() const { return m_ScrollVelocity; } // world units a second
    void SetScrollVelocity(float velocity);
    float GetSnapSpeed() const { return m_SnapSpeed; } // 0 settles at once
    void SetSnapSpeed(float speed);
    float GetDecceleration() const { return m_Decceleration; }
    void SetDecceleration(float decceleration);
    bool IgnoresTapOnScrollingMomentum() const { return m_IgnoreTapOnScrollingMomentum; }
    void SetIgnoreTapOnScrollingMomentum(bool isIgnored);
    bool AreLimitItemsCentered() const { return m_AreLimitItemsCentered; }
    float GetVelocityThreshold() const { return m_VelocityThreshold; }
    void SetVelocityThreshold(float velocity);
    float GetScrollThreshold() const { return m_ScrollThreshold; }
    void SetScrollThreshold(float share);

    // --- What goes on

    bool IsScrolling() const;  // by itself; a drag is IsItemControllerMoved
    bool IsScrollable() const; // the entries need more room than there is
    // On its way. When the finger lifts, it goes on.
    bool IsStoppedByFinger() const { return m_IsStoppedByFinger; }
    bool IsItemControllerMoved() const override;
    bool IsItemContainerDragged() const override;
    bool IsScrollingMomentum() const override;
    ScrollDataItem* GetSelectedComponent() override;
    int GetSelectedComponentIndex(); // its place in the list; -1 if there is none
    // Places in the list, of the selected entry and of the one before.
    int GetCurrentDataItemIndex() const { return m_CurrentDataItemIndex; }
    int GetPreviousDataItemIndex() const { return m_PreviousDataItemIndex; }

    // --- Moving it

    // Until the entry is in the middle. In a loop the shorter way, or always on; it may pass the entry once first.
    void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
    void ScrollTo(float velocity, std::string_view itemId, bool scrollToClosest, bool ignoreCurrentIndex);
    void ScrollToNext() { ScrollToNeighbour(1); }
    void ScrollToPrevious() { ScrollToNeighbour(-1); }
    void ScrollToNearest() { ScrollToNeighbour(0); }
    // For ever, if the list loops.
    void ScrollLoop(float velocity, bool upward);
    void StopScroll();
    void Scroll360Momentum() override;
    // At once.
    void SnapToItem(int index) override;
    void SnapToItem(std::string_view itemId) override;
    // After its list has changed.
    void ResetScrollController();

    void ClearScrollController() override;
    void Initialize(bool force) override;
    void InitContainers(int startItemIndex, bool isSnapping) override;
    void FindSelectedComponent() override;
    bool OnTouchStart(ScrollTouchController& touchController) override;
    void OnTouchMoved(ScrollTouchController& touchController) override;
    void OnTouchEnd(ScrollTouchController& touchController) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    // Puts a copy in the place of a cell that was pulled out.
    void UpdateItemContainersList(ItemContainer& newContainer, const ItemContainer& oldContainer);

    // The cells that lie before or after a place, and the nearest of them that shows another entry.
    std::vector<ItemContainer*> GetItemContainersBefore(Engine::Vector3 position) const;
    std::vector<ItemContainer*> GetItemContainersAfter(Engine::Vector3 position) const;
    ItemContainer* GetItemContainerBefore(Engine::Vector3 position, std::string_view excludedId) const;
    ItemContainer* GetItemContainerAfter(Engine::Vector3 position, std::string_view excludedId) const;

    // --- For behaviours

    int CountContainers() const { return int(m_ItemContainers.size()); }
    int CountItems() const;
    // Which entry a cell shows.
    int GetDataIndex(int containerIndex) const;
    void ShowDataItem(int containerIndex, int dataIndex);
    // Of the first cell that shows it, or the first cell of all.
    int GetItemContainerIndex(int dataIndex) const;
    int GetPreviousIndex(int containerIndex) const {
        return containerIndex > 0 ? containerIndex - 1 : CountContainers() - 1;
    }
    int GetNextIndex(int containerIndex) const {
        return containerIndex + 1 < CountContainers() ? containerIndex + 1 : 0;
    }
    int GetPreviousDataIndex(int dataIndex) const { return dataIndex > 0 ? dataIndex - 1 : CountItems() - 1; }
    int GetNextDataIndex(int dataIndex) const { return dataIndex + 1 < CountItems() ? dataIndex + 1 : 0; }
    // The cell that lies nearest to the tray's begin, and to its end.
    int GetTopIndex() const;
    int GetBottomIndex() const;

    float GetPaddingPerItem() const { return m_PaddingPerItem; }
    float GetMaxScrollableAngleRatio() const { return m_MaxScrollableAngleRatio; }
    // Where a cell stands along the tray while the scroll position is 0.
    float GetContainerOffset(int containerIndex) const { return m_ScrollItemContainersOffset[containerIndex]; }
    void SetContainerOffset(int containerIndex, float offset) { m_ScrollItemContainersOffset[containerIndex] = offset; }
    // Puts the middle of a cell's collider there along the tray, and the cell to its side across it.
    void PlaceContainer(ItemContainer& container, float along);
    // Twice the selected entry with one gap: by this much a swipe is measured.
    float GetSelectedItemSpace() const;
    float CalculateScrollerDistance() const; // the length of all entries
    float GetVisibleLength();                // of the band

protected:
    void OnUpdate() override;
    void OnDestroyed() override;
    void AdjustContainerSize(int count) override;
    void UpdateAllContainerImages(int startIndex) override;
    void UpdateContainerImage(int index) override;
    void AdjustItemContainerPosition() override;
    void OnItemContainerTouchStart(ItemContainer& container) override;
    void OnItemContainerTouchMoved(ItemContainer& container) override;
    void OnItemContainerTouchEnd(ItemContainer& container) override;

private:
    void InitBehaviour();
    void ReplaceBehaviour(std::unique_ptr<ScrollBehaviour> behaviour);
    void ScrollToNeighbour(int way);
    bool CanScrollToIndex(int index) const;

    float GetTotalColliderSpace() const;
    int GetVisibleCount() const;
    void AssignPadding();
    void DetectIsScrollable();
    void CenterItemContainers(int startIndex);
    void ResetScrollItemContainerOffset();
    std::vector<ItemContainer*> FindContainers(Engine::Vector3 position, float side) const;
    ItemContainer* FindNearest(Engine::Vector3 position, float side, std::string_view excludedId) const;

    float m_MaxScrollableAngleInDegrees = 30.0f; // off the tray's line, for a finger that scrolls
    std::unique_ptr<ScrollBehaviour> m_ScrollBehaviour;
    std::vector<std::unique_ptr<ScrollBehaviour>> m_OldBehaviours; // one of them may have asked for the change
    int m_PreviousDataItemIndex = 0, m_CurrentDataItemIndex = 0;
    float m_MaxScrollableAngleRatio = 0.0f;
    std::vector<int> m_ScrollItemReferenceIndex; // for each cell the place of its entry in the list
    float m_PaddingPerItem = 0.0f;
    std::vector<float> m_ScrollItemContainersOffset;
    bool m_IsLoopable = false;
    bool m_SnapItems = false;
    eScrollBehaviour m_ScrollBehaviourType = eScrollBehaviour::STANDARD;
    float m_ScrollVelocity = 1136.0f;
    float m_SnapSpeed = 0.0f;
    float m_Decceleration = 5000.0f;
    bool m_IgnoreTapOnScrollingMomentum = false;
    bool m_AreLimitItemsCentered = false;
    float m_VelocityThreshold = 1136.0f;
    float m_ScrollThreshold = 0.25f;
    bool m_UseFixedSpacing = true;
    bool m_EvenlySpaceNonScrollable = true; // entries that all fit spread over the whole band
    bool m_IsStoppedByFinger = false;
    bool m_HasGoneOn = false; // under the finger that stopped it
    double m_StopTime = 0.0;
};
