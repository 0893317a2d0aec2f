/*
 * Builds a question as a surface whose buttons close it and then hand their number to the asker.
 * Ask fills it and gives it to the layer, which holds it from then on. Draw lays out the sheet
 * anew each frame and writes the button places that the layer tests touches against, so a button
 * can't be touched before the first drawing.
 */
#include "engine/phone/NativeQuestion.h"

#include "engine/phone/NativeBrush.h"
#include "engine/phone/NativeLayer.h"

#include <algorithm>

namespace Engine {

namespace {
// For a screen whose shorter side has 768 units.
constexpr float TitleSize = 34.0f, MessageSize = 27.0f, ButtonSize = 29.0f;
constexpr float Width = 600.0f, Margin = 36.0f, Gap = 22.0f, ButtonHeight = 74.0f, Roundness = 28.0f;

constexpr Color Shade(0.0f, 0.0f, 0.0f, 0.55f), Paper = Color::FromBytes(255, 255, 255);
constexpr Color Ink = Color::FromBytes(45, 42, 50), PaleInk = Color::FromBytes(92, 88, 100);
constexpr Color ButtonColor = Color::FromBytes(0, 120, 108);
} // namespace

void NativeQuestion::Ask(std::string title, std::string message, const std::vector<std::string>& buttons,
                         bool canBeDismissed, std::function<void(int button)> answered) {
    auto question = std::make_shared<NativeQuestion>();
    question->m_Title = std::move(title);
    question->m_Message = std::move(message);
    question->m_CanBeDismissed = canBeDismissed;
    for (int i = 0; i < int(buttons.size()); ++i) {
        // Holds a plain pointer, since a shared one inside the question's own button would keep
        // the question alive for good. Closing comes first, so that the answer may show another
        // question with this one already gone. Closing can destroy the question and its buttons;
        // the layer runs a copy of this function, so the captured answer and number outlive that.
        auto press = [self = question.get(), answered, i] {
            NativeLayer::Close(self);
            answered(i);
        };
        question->m_Buttons.push_back({buttons[size_t(i)], press, {}});
    }
    NativeLayer::Show(std::move(question));
}

void NativeQuestion::PressBack() {
    // The asker isn't told: the answer function is not called here.
    if (m_CanBeDismissed) NativeLayer::Close(this);
}

bool NativeQuestion::HasText(std::string_view words) const {
    return m_Title.find(words) != std::string::npos || m_Message.find(words) != std::string::npos;
}

// A sheet of paper in the middle: the title, the message, and the buttons one below the other, the first one last.
void NativeQuestion::Draw(NativeBrush& brush) {
    const float unit = brush.GetUnit();
    const Vector2 screen = brush.GetScreen();
    const float width = Width * unit, room = (Width - 2.0f * Margin) * unit, gap = Gap * unit;
    const TextBlock title = brush.Arrange(m_Title, TitleSize * unit, room, FontStyle::Bold);
    const TextBlock message = brush.Arrange(m_Message, MessageSize * unit, room);
    const float titleHeight = m_Title.empty() ? 0.0f : brush.GetHeight(title, TitleSize * unit) + gap;
    const float messageHeight = m_Message.empty() ? 0.0f : brush.GetHeight(message, MessageSize * unit) + gap;
    const float buttonHeight = ButtonHeight * unit;
    // The gap after the last button is taken off again: at unit 1, two buttons need 2 * (74 + 11)
    // - 11 = 159, and with both margins 231 besides the texts.
    const float height = 2.0f * Margin * unit + titleHeight + messageHeight +
                         float(m_Buttons.size()) * (buttonHeight + gap * 0.5f) - gap * 0.5f;

    brush.Fill({0.0f, 0.0f, screen.x, screen.y}, Shade);
    const Rect sheet = {(screen.x - width) * 0.5f, (screen.y - height) * 0.5f, width, height};
    brush.Fill(sheet, Paper, Roundness * unit);
    Vector2 top(screen.x * 0.5f, sheet.Top() - Margin * unit);
    brush.Write(title, TitleSize * unit, top, Ink);
    top.y -= titleHeight;
    brush.Write(message, MessageSize * unit, top, PaleInk);
    top.y -= messageHeight;

    for (size_t i = 0; i < m_Buttons.size(); ++i) {
        // Starts with the second button and comes round to the first: three buttons are drawn as
        // 1, 2, 0, and a single one as 0.
        NativeButton& button = m_Buttons[(i + 1) % m_Buttons.size()];
        button.place = {top.x - room * 0.5f, top.y - buttonHeight, room, buttonHeight};
        // A lone button is filled like an ordinary one, though it is the first.
        const bool isCancel = &button == &m_Buttons.front() && m_Buttons.size() > 1;
        if (!isCancel) brush.Fill(button.place, ButtonColor, buttonHeight * 0.5f);
        const TextBlock label = brush.Arrange(button.text, ButtonSize * unit, room, FontStyle::Bold);
        // Write counts down from the top of the text, so half its height is added to the middle of
        // the button; a label of two lines stays centred too.
        const float labelTop = button.place.Center().y + brush.GetHeight(label, ButtonSize * unit) * 0.5f;
        brush.Write(label, ButtonSize * unit, {top.x, labelTop}, isCancel ? ButtonColor : Paper);
        top.y -= buttonHeight + gap * 0.5f;
    }
}

} // namespace Engine
