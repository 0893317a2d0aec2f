#pragma once
// One line that is typed while it is selected; the caret stays at its end. Owned by its scene object.

#include "engine/base/Event.h"
#include "engine/canvas/Selectable.h"

#include <string>

namespace Engine {

class TextGraphic;

class InputField : public Selectable, public TypingHandler {
public:
    static void Describe(Class<InputField>& type);

    Event<const std::string&> ValueChanged;

    const std::string& GetText() const { return m_Text; }
    void SetText(std::string_view text);

    void OnSelected() override;
    void OnDeselected() override;
    void OnTyped(std::string_view typed) override;

protected:
    void OnEnabled() override;

private:
    void Show();

    Ref<TextGraphic> m_Label;       // moves to the left when the text is too long for it
    Ref<SceneObject> m_Placeholder; // seen while it is empty
    Ref<RectTransform> m_Caret;     // a child of the label, anchored at its left edge
    std::string m_Text;
};

} // namespace Engine
