#pragma once
// The card that shows what a friend ordered, as screens that place one ask for it: a component on the card's object.

class ISpecialOrder;

class ISpecialOrderItem {
public:
    virtual ~ISpecialOrderItem() = default;
    // With the star of a completed order, and with a button to put the card away.
    virtual void UpdateItem(ISpecialOrder& order, bool updateStar, bool showButton) = 0;
};
