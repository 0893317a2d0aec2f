#pragma once
// Draws what lies on the native layer: round boxes and words, in pixels from the lower left corner of the screen.
// Made by the layer for one frame.

#include "engine/base/Math.h"
#include "engine/canvas/TextBlock.h"

#include <string_view>

namespace Engine {

class Font;
class Painter;

class NativeBrush {
public:
    NativeBrush(Painter& painter, Vector2 screen) : m_Painter(painter), m_Screen(screen) {}

    Vector2 GetScreen() const { return m_Screen; }
    // Lengths are told for a screen whose shorter side has 768 units.
    float GetUnit() const;

    void Fill(Rect place, Color color, float radius = 0.0f);

    // Breaks the words into lines of this width. The size is the height of a letter.
    TextBlock Arrange(std::string_view text, float size, float width, FontStyle style = FontStyle::Normal);
    float GetHeight(const TextBlock& text, float size) const;
    // The lines stand in the middle, one below the other, from this point down.
    void Write(const TextBlock& text, float size, Vector2 top, Color color);

private:
    Painter& m_Painter;
    Vector2 m_Screen;
    std::shared_ptr<Font> m_Font; // when the first words come
};

} // namespace Engine
