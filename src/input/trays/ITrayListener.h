#pragma once
// A step screen that takes what the player chooses in its tray. The cell knows the entry's id and the finger's place;
// one that was dragged goes at the end of the frame in which it is dropped.

class ItemContainer;

class ITrayListener {
public:
    virtual ~ITrayListener() = default;
    virtual void OnItemTouchTap(ItemContainer& container) = 0;
    virtual void OnItemTouchDrag(ItemContainer& container) = 0;
    virtual void OnItemTouchDrop(ItemContainer& container) = 0;
};
