#pragma once
// After a drag the tray coasts on and slows down. It can also make one full turn by itself.

#include "input/scrolling/ScrollBehaviour.h"

class MomentumScrollBehaviour : public ScrollBehaviour {
public:
    explicit MomentumScrollBehaviour(ScrollItemController& controller);

    bool IsScrollingMomentum() const { return m_IsScrollingMomentum; }
    void SetDecceleration(float decceleration) { m_Decceleration = decceleration; }
    // A tap that stops the tray does nothing else.
    void SetIgnoreTapOnScrollingMomentum(bool isIgnored) { m_IgnoreTapOnScrollingMomentum = isIgnored; }

    // All entries once, to the right or upwards, slowing down so that it stops there.
    void Scroll360();
    // Above 0 the cells move towards the tray's end.
    void ScrollAtMomemtumVelocity(float velocity);

    void OnScrollTouchEnd(ScrollTouchController& touchController) override;
    void OnItemContainerTouchEnd(ItemContainer& container) override;
    void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) override;
    void ResetScrollState() override;

protected:
    void CheckScrollEnd() override;
    bool HasTarget() const override { return !m_IsScrollingMomentum && ScrollBehaviour::HasTarget(); }

private:
    void Deccelerate();

    bool m_IsScrollingMomentum = false;
    float m_Decceleration;
    bool m_IgnoreTapOnScrollingMomentum;
    float m_RemainingDistanceToAutoScroll = 0.0f;
    bool m_IsScrolling360 = false;
};
