#pragma once
// Every swipe moves the tray by one entry, or back: one after another, like the pages of a book.

#include "input/scrolling/ScrollBehaviour.h"

class OneSlideScrollBehaviour : public ScrollBehaviour {
public:
    static constexpr float MIN_SCROLL_THRESHOLD = 0.01f;
    static constexpr float MAX_SCROLL_THRESHOLD = 0.5f;

    explicit OneSlideScrollBehaviour(ScrollItemController& controller);

    // The first and the last entry stop in the middle instead of at the ends of the band.
    void SetLimitItemsCentered(bool areCentered) { m_AreLimitItemsCentered = areCentered; }
    // From this speed on a swipe counts whatever its length, in world units a second.
    void SetVelocityThreshold(float velocity) { m_VelocityThreshold = velocity; }
    // The share of an entry's space that a slow drag must cover.
    void SetScrollThreshold(float share);

    bool OnScrollTouchStart(ScrollTouchController& touchController) override;
    void OnScrollTouchEnd(ScrollTouchController& touchController) override;
    void StopScroll() override { Settle(true); }

protected:
    bool CanMove(float position, bool isForward) override;

private:
    // To the entry before (-1), to the one after (1), or back to the selected one (0).
    int ChooseWay(ScrollTouchController& touchController) const;

    int m_StartItemIndex = 0;
    bool m_AreLimitItemsCentered;
    float m_VelocityThreshold;
    float m_ScrollThreshold;
};
