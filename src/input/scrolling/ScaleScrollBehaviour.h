#pragma once
// Shows the entry in the middle at full size and the others smaller, down to half at the ends of the band.

#include "input/scrolling/OneSlideScrollBehaviour.h"

class ScaleScrollBehaviour : public OneSlideScrollBehaviour {
public:
    static constexpr float DOWN_SCALE_FACTOR = 0.5f;
    static constexpr float DEFAULT_SCALE_FACTOR = 1.0f;

    explicit ScaleScrollBehaviour(ScrollItemController& controller);

protected:
    void MoveItemContainersByPositionOffset(float position) override;
    void SwitchItemContainers(float position, bool isForward) override;
    // As large as it would be in the middle, so that the layout doesn't follow the sizes.
    float GetHalfLength(const ItemContainer& container) const override;
    bool CanMove(float position, bool isForward) override { return ScrollBehaviour::CanMove(position, isForward); }

private:
    void ScaleContainers();
};
