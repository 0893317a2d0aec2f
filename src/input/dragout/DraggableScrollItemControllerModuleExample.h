#pragma once
// For trying out a tray: writes what happens to its entries and buttons into two texts, or into the log.

#include "input/scrolling/ItemManager.h"

namespace Engine {
class TextMesh;
}

class DraggableScrollItemControllerModuleExample : public ItemManager {
public:
    static void Describe(Engine::Class<DraggableScrollItemControllerModuleExample>& type);

protected:
    void OnItemTouchBegin(ItemContainer& container) override;
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnButtonDown(UIButton& button) override;
    void OnButtonUp(UIButton& button) override;
    void OnButtonFire(UIButton& button) override;
    void OnScrollTouchMove(ScrollTouchController& touchController) override;

private:
    Engine::Ref<Engine::TextMesh> m_SelectedItemId, m_SelectedButtonId;
    bool m_IsScrolling = false;
};
