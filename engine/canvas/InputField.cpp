/*
 * Keeps a typed line of text and shows it through a label, a placeholder and a caret. Typing is
 * worked into a new string and handed to SetText, which stores it, refreshes the view and then
 * tells the listeners. Show is the one place that brings the view in line with text and selection,
 * so it also runs on enabling, selecting and deselecting.
 */
#include "engine/canvas/InputField.h"

#include "engine/base/Text.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/data/Describe.h"

namespace Engine {

void InputField::Describe(Class<InputField>& type) {
    type.Base<Selectable>();
    type.Field("label", &InputField::m_Label).Needed();
    type.Field("placeholder", &InputField::m_Placeholder).Field("caret", &InputField::m_Caret);
    type.Field("text", &InputField::m_Text);
}

void InputField::SetText(std::string_view text) {
    // The same text again raises no event, which also ends the round when a listener sets the text
    // it was just told.
    if (m_Text == text) return;
    m_Text = text;
    Show();
    ValueChanged.Raise(std::string(m_Text)); // a listener may set another one
}

// Works on code points, so a backspace takes away a whole one and not a single byte of it. Other
// control characters, line breaks among them, are dropped. Typing "b", backspace, "c" after "a"
// gives "ac" and one event.
void InputField::OnTyped(std::string_view typed) {
    if (!IsInteractable()) return;
    std::vector<char32_t> letters = Text::ToCodePoints(m_Text);
    for (char32_t letter : Text::ToCodePoints(typed)) {
        if (letter >= U' ')
            letters.push_back(letter);
        else if (letter == U'\b' && !letters.empty())
            letters.pop_back();
    }
    std::string text;
    for (char32_t letter : letters)
        Text::AppendCodePoint(text, letter);
    SetText(text);
}

void InputField::OnEnabled() {
    Selectable::OnEnabled();
    Show();
}

void InputField::OnSelected() {
    Selectable::OnSelected();
    Show();
}

void InputField::OnDeselected() {
    Selectable::OnDeselected();
    Show();
}

void InputField::Show() {
    // The text has to be set before the width is asked for, since the label and the caret are
    // placed by it.
    m_Label->SetText(m_Text);
    if (m_Placeholder) m_Placeholder->SetActive(m_Text.empty());
    const float width = m_Label->GetPreferredWidth();
    RectTransform& rect = m_Label->GetRect();
    // While selected, a text 250 wide in a label of 200 moves to -50, which keeps its end in view;
    // otherwise it is shown from its beginning.
    rect.SetOffset({IsSelected() ? std::min(0.0f, rect.GetSize().x - width) : 0.0f, rect.GetOffset().y});
    if (!m_Caret) return;
    m_Caret->GetObject().SetActive(IsSelected());
    m_Caret->SetOffset({width, m_Caret->GetOffset().y});
}

} // namespace Engine
