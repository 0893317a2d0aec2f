#pragma once
// Moves the cells of a tray: after the finger, to an entry at a given speed, or on for ever. It keeps the ends of the
// list inside the band, and lets cells that leave it come in again at the other end. Owned by its controller. All
// places are counted along the tray; forward is towards later entries, so the cells move towards its begin.

#include "engine/base/Math.h"

class ItemContainer;
class ScrollItemController;
class ScrollTouchController;

class ScrollBehaviour {
public:
    explicit ScrollBehaviour(ScrollItemController& controller);
    virtual ~ScrollBehaviour() = default;

    bool IsScrolling() const { return m_IsScrolling; }
    bool IsScrollLooping() const { return m_IsScrollLooping; }
    // The cells have left their place since it was last reset; meanwhile they take no taps.
    bool IsScrollControllerMoved() const { return m_IsScrollControllerMoved; }
    bool IsItemContainerTouched() const { return m_ItemContainerTouched; }
    bool IsItemContainerDragged() const { return m_IsItemContainerDragged; }
    bool IsWithinDragAngle() const { return m_IsWithinDragAngle; }
    float GetCurrentVelocity() const { return m_CurrentVelocity; }
    int GetScrollToIndex() const { return m_ScrollingToIndex; }

    void SetScrollVelocity(float velocity) { m_ScrollVelocity = velocity; }
    void SetSnapSpeed(float speed) { m_SnapSpeed = std::max(speed, 0.0f); }
    virtual bool IsScrollable() const { return m_IsScrollable; }
    virtual void SetScrollable(bool isScrollable) { m_IsScrollable = isScrollable; }
    // Stands still during the game's pause.
    void SetHandlingPauseManager(bool isHandling) { m_IsHandlingPauseManager = isHandling; }

    // --- For the controller

    void Update();
    // The first cell lies at the begin and the last one at the end; or wherever they lie now.
    void ResetBounds();
    void FindBounds();
    void ResetScrollPreviousPosition() { m_ScrollPosition = 0.0f; }
    virtual void ResetScrollState();
    // The tray rests after a drag: on the selected entry, if it snaps.
    void Settle(bool scrollToClosest);
    // The scroll position counts from where the cells are now, also if the last samples of a drag didn't move them.
    void RebaseContainers();
    // To a scroll position. False if that reached the end of the list.
    bool MoveTo(float position, bool isForward);

    virtual bool OnScrollTouchStart(ScrollTouchController& touchController);
    virtual void OnScrollTouchMoved(ScrollTouchController& touchController);
    virtual void OnScrollTouchEnd(ScrollTouchController& touchController);
    virtual void OnItemContainerTouchStart(ItemContainer& container);
    virtual void OnItemContainerTouchMoved(ItemContainer& container);
    virtual void OnItemContainerTouchEnd(ItemContainer& container);

    virtual void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
    virtual void ScrollLoop(float velocity, bool upward);
    virtual void StopScroll() { OnScrollFinished(); }

protected:
    // False at the end of a list that doesn't loop. The cells then lie exactly there, and follow the next move at once.
    virtual bool CanMove(float position, bool isForward);
    virtual void MoveItemContainersByPositionOffset(float position);
    virtual void SwitchItemContainers(float position, bool isForward);
    virtual float GetHalfLength(const ItemContainer& container) const;
    virtual void CheckScrollEnd();
    // Whether the present scroll ends at an entry, which a long frame must not jump over.
    virtual bool HasTarget() const { return !m_IsScrollLooping; }
    void OnScrollFinished();

    // Blocked by this far: the cells go back, and the position counts anew from here.
    void OffsetContainers(float distance, float position);
    float GetPlace(const ItemContainer& container) const;
    float GetCenter() const;
    int GetSelectedDataIndex() const;
    // Where the finger has dragged the tray, and how fast it moved in its latest sample.
    float GetDragPosition(const ScrollTouchController& touchController) const;
    float GetDragVelocity(const ScrollTouchController& touchController) const;

    ScrollItemController& m_ScrollItemController;
    bool m_IsScrolling = false;
    bool m_IsScrollControllerMoved = false;
    bool m_ItemContainerTouched = false;
    bool m_IsItemContainerDragged = false;
    bool m_IsWithinDragAngle = false; // the latest sample moved the tray
    float m_ScrollVelocity;
    float m_SnapSpeed;
    float m_CurrentVelocity;
    float m_Direction = -1.0f;             // of the cells: 1 is backward
    int m_TopIndex = 0, m_BottomIndex = 0; // the cells at the begin and at the end

private:
    void Scroll();
    float GetLongestStep() const;
    void CheckScrollDirection(bool scrollToClosest);
    void SnapToSelectedComponent();

    Engine::Vector3 m_DragPosition;     // of the latest sample
    float m_ScrollStartPosition = 0.0f; // along the tray, of the sample before
    double m_PreviousTime = 0.0, m_ScrollStartTime = 0.0;
    float m_ScrollPosition = 0.0f;
    bool m_IsScrollLooping = false;
    bool m_IgnoreScrollOnIndex = false; // the scroll passes its target once before it may stop there
    int m_ScrollingToIndex = 0;
    bool m_IsScrollable = true;
    bool m_IsHandlingPauseManager = false;
};
