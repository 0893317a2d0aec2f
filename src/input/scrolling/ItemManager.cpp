#include "input/scrolling/ItemManager.h"

#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/BaseItemController.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollTouchController.h"

void ItemManager::Describe(Engine::Class<ItemManager>& type) {
    type.Base<SubjectObserver>().Field("scrollData", &ItemManager::m_ScrollData);
}

void ItemManager::OnNotify(ISubject& subject, const Engine::Value& args) {
    auto* controller = dynamic_cast<BaseItemController*>(&subject);
    if (!controller) return;
    if (auto* touchController = args.AsObject<ScrollTouchController>()) return HandleScrollTouch(*touchController);
    if (auto* container = args.AsObject<ItemContainer>()) return HandleItem(*container);
    if (auto* button = args.AsObject<UIButton>()) return HandleButton(*button);
    const auto* state = args.Get<BaseItemController::eNotifyState>();
    if (!state) return;
    using enum BaseItemController::eNotifyState;
    switch (*state) {
    case ITEM_SELECTED:
        return OnScrollSelectItem(controller->GetSelectedComponent());
    case ITEM_SNAPPED:
        return OnItemSnap(controller->GetSelectedComponent());
    case SCROLL_STARTED:
        return OnScrollStarted(controller->GetSelectedComponent());
    case SCROLL_FINISHED:
        return OnScrollFinished();
    }
}

void ItemManager::HandleScrollTouch(ScrollTouchController& touchController) {
    using States = ScrollTouchController::TouchStates;
    const States state = touchController.GetTouchState();
    const bool isScroll = touchController.GetTouchSubState() == ScrollTouchController::TouchSubStates::TouchScroll;
    if (state == States::TouchStart) {
        m_LastItemContainerSubState = ItemContainer::TouchSubStates::TouchFail;
        OnScrollTouchBegin(touchController);
    } else if (state == States::TouchMove && isScroll) {
        OnScrollTouchMove(touchController);
    } else if (state == States::TouchEnd && isScroll) {
        OnScrollTouchEnd(touchController);
    } else if (state == States::TouchEnd && m_LastItemContainerSubState == ItemContainer::TouchSubStates::TouchFail) {
        OnScrollTouchCancel(touchController); // else it has become a tap or drag of an entry
    }
}

void ItemManager::HandleItem(ItemContainer& container) {
    using States = ItemContainer::TouchStates;
    using SubStates = ItemContainer::TouchSubStates;
    const SubStates subState = m_LastItemContainerSubState = container.GetTouchSubState();
    if (container.GetTouchState() == States::TouchStart) {
        OnItemTouchBegin(container);
    } else if (container.GetTouchState() == States::TouchMove) {
        if (subState == SubStates::TouchDrag) OnItemTouchDrag(container);
    } else if (container.GetTouchState() == States::TouchEnd) {
        if (subState == SubStates::TouchTap) OnItemTouchTap(container);
        if (subState == SubStates::TouchDrag) OnItemTouchDrop(container);
        if (subState == SubStates::TouchFail) OnItemTouchCancel(container);
    }
}

void ItemManager::HandleButton(UIButton& button) {
    using enum UIButton::ButtonState;
    const auto state = button.GetState();
    if (state == ButtonDown) OnButtonDown(button);
    if (state == ButtonUp || state == ButtonCancel) OnButtonUp(button);
    if (state == ButtonFire) OnButtonFire(button);
}

void ItemManager::OnButtonDown(UIButton& button) {
    m_DownButton = &button;
}
void ItemManager::OnButtonUp(UIButton& button) {
    m_DownButton = nullptr;
}

void ItemManager::OnScrollTouchMove(ScrollTouchController& touchController) {
    if (m_DownButton) std::exchange(m_DownButton, nullptr)->CancelButton();
}
