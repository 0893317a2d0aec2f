#pragma once
// Listens to a tray and turns what it hears into plain calls. The base of every tray's manager.
// It hears only the controllers that stand in its list of subjects.

#include "input/scrolling/ItemContainer.h"

class ScrollData;
class ScrollTouchController;

class ItemManager : public SubjectObserver {
public:
    static void Describe(Engine::Class<ItemManager>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    // On an entry. A touch ends as a tap, a drop or neither; drag comes with every move of one that was pulled out.
    virtual void OnItemTouchBegin(ItemContainer& container) {}
    virtual void OnItemTouchTap(ItemContainer& container) {}
    virtual void OnItemTouchDrop(ItemContainer& container) {}
    virtual void OnItemTouchDrag(ItemContainer& container) {}
    virtual void OnItemTouchCancel(ItemContainer& container) {}
    // On a button inside an entry.
    virtual void OnButtonDown(UIButton& button);
    virtual void OnButtonUp(UIButton& button);
    virtual void OnButtonFire(UIButton& button) {}
    // On the tray's surface. The base lets go of a button that the finger began on.
    virtual void OnScrollTouchBegin(ScrollTouchController& touchController) {}
    virtual void OnScrollTouchMove(ScrollTouchController& touchController);
    virtual void OnScrollTouchEnd(ScrollTouchController& touchController) {}
    virtual void OnScrollTouchCancel(ScrollTouchController& touchController) {}
    // Of the scrolling, with the entry in the middle. None if the tray is empty.
    virtual void OnScrollSelectItem(ScrollDataItem* dataItem) {}
    virtual void OnItemSnap(ScrollDataItem* dataItem) {}
    virtual void OnScrollStarted(ScrollDataItem* dataItem) {}
    virtual void OnScrollFinished() {}

    Engine::Ref<ScrollData> m_ScrollData;

private:
    void HandleScrollTouch(ScrollTouchController& touchController);
    void HandleItem(ItemContainer& container);
    void HandleButton(UIButton& button);

    Engine::Ref<UIButton> m_DownButton;
    ItemContainer::TouchSubStates m_LastItemContainerSubState = ItemContainer::TouchSubStates::TouchFail;
};
