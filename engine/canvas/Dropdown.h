#pragma once
// One of several texts, chosen from a list that opens below it. Owned by its scene object.
// The list is a child that is switched off, with a canvas of its own; each option gets a copy of the item in it.

#include "engine/base/Event.h"
#include "engine/canvas/Selectable.h"

#include <string>
#include <vector>

namespace Engine {

class Button;
class TextGraphic;

class Dropdown : public Selectable, public ClickHandler, public SubmitHandler {
public:
    static void Describe(Class<Dropdown>& type);

    Event<int> ValueChanged;

    const std::vector<std::string>& GetOptions() const { return m_Options; }
    void SetOptions(std::vector<std::string> options);
    // The place of the chosen option, and its text; empty without any.
    int GetValue() const { return m_Value; }
    void SetValue(int value);
    std::string GetCaption() const;

    void Show();
    void Hide();

    // Also for what in the list takes no click itself, such as a clear area around it.
    void OnPointerClick(const PointerEvent& event) override { OnSubmitted(); }
    void OnSubmitted() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowCaption();
    Button& AddItem(int place);
    void Choose(int place);

    Ref<TextGraphic> m_Caption;
    Ref<SceneObject> m_List;
    Ref<Button> m_Item;
    std::vector<std::string> m_Options;
    int m_Value = 0;
    std::vector<Ref<Button>> m_Items;
};

} // namespace Engine
