/*
 * Shows the latest touch on an entry and the latest event of a button, each in a text of its own.
 * The hooks build a short text and a longer line that names the hook; Show picks the text if there
 * is a label and logs the line if there is none. Nothing here changes the entries or the tray.
 */
#include "input/dragout/DraggableScrollItemControllerModuleExample.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"
#include "gameui/buttons/UIButton.h"

namespace {

void Show(const Engine::Ref<Engine::TextMesh>& label, const std::string& text, const std::string& line) {
    if (label)
        label->SetText(text);
    else
        Engine::Log::Information("{0}", "****** " + line);
}

// Both versions are built on each call, though just one of them is used.
void ShowItem(const Engine::Ref<Engine::TextMesh>& label, const char* text, const char* hook,
              const ItemContainer& item) {
    Show(label, text + item.GetItemId(),
         std::string("DraggableScrollItemControllerModuleExample, ") + hook + ": " + item.GetItemId());
}

void ShowButton(const Engine::Ref<Engine::TextMesh>& label, const char* text, const char* hook,
                const UIButton& button) {
    // A button object called Play with the ID 7 gives "Play(7)".
    const std::string name = Engine::Text::Format("{0}({1})", button.GetObject().GetName(), button.GetUIButtonID());
    Show(label, text + name, std::string("ScrollItemControllerModuleExample, ") + hook + ": " + name);
}

} // namespace

void DraggableScrollItemControllerModuleExample::Describe(
    Engine::Class<DraggableScrollItemControllerModuleExample>& type) {
    type.Base<ItemManager>();
    type.Field("selectedItemId", &DraggableScrollItemControllerModuleExample::m_SelectedItemId);
    type.Field("selectedButtonId", &DraggableScrollItemControllerModuleExample::m_SelectedButtonId);
}

void DraggableScrollItemControllerModuleExample::OnItemTouchBegin(ItemContainer& container) {
    // A new touch on an entry lets the next scroll be reported again.
    m_IsScrolling = false;
    ShowItem(m_SelectedItemId, "Tap Begin: ", "OnItemTouchBegin", container);
}
void DraggableScrollItemControllerModuleExample::OnItemTouchTap(ItemContainer& container) {
    ShowItem(m_SelectedItemId, "Tap End: ", "OnItemTouchTap", container);
}
void DraggableScrollItemControllerModuleExample::OnItemTouchDrop(ItemContainer& container) {
    ShowItem(m_SelectedItemId, "Drop: ", "OnItemTouchDrop", container);
}
void DraggableScrollItemControllerModuleExample::OnButtonDown(UIButton& button) {
    ShowButton(m_SelectedButtonId, "Button Down: ", "OnButtonDown", button);
}
void DraggableScrollItemControllerModuleExample::OnButtonUp(UIButton& button) {
    ShowButton(m_SelectedButtonId, "Button Up: ", "OnButtonUp", button);
}
void DraggableScrollItemControllerModuleExample::OnButtonFire(UIButton& button) {
    ShowButton(m_SelectedButtonId, "Button Tap: ", "OnButtonTap", button);
}

void DraggableScrollItemControllerModuleExample::OnScrollTouchMove(ScrollTouchController&) {
    // Scrolling calls this for move after move, but only the first one writes. The flag stays set
    // when the scroll ends, until OnItemTouchBegin clears it.
    if (std::exchange(m_IsScrolling, true)) return;
    Show(m_SelectedItemId, "Tap Cancelled.", "DraggableScrollItemControllerModuleExample, OnScrollTouchMove.");
}
