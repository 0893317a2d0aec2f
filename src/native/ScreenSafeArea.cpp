/*
 * Derives insets and sizes from the engine's safe rectangle, in pixels and as parts of the screen.
 * The normalized insets are made from whole pixels, while GetNormalizedSize divides the rectangle
 * as it is.
 */
#include "native/ScreenSafeArea.h"

#include "engine/graphics/device/Screen.h"

#include <algorithm>

using Engine::Screen;

namespace {
// Needs a screen whose width and height aren't zero.
Engine::Vector2 AsPartOfScreen(float x, float y) {
    return {x / float(Screen::GetWidth()), y / float(Screen::GetHeight())};
}
} // namespace

Engine::Rect ScreenSafeArea::GetSafeArea() {
    return Screen::GetSafeArea();
}

ScreenSafeArea::Pixels ScreenSafeArea::GetInsets() {
    const Engine::Rect area = GetSafeArea();
    // The casts cut off fractions: 44.7 becomes 44.
    return {int(area.x), int(area.y)};
}

ScreenSafeArea::Pixels ScreenSafeArea::GetSize() {
    const Engine::Rect area = GetSafeArea();
    return {int(area.width), int(area.height)};
}

ScreenSafeArea::Pixels ScreenSafeArea::GetSymmetricInsets() {
    const Engine::Rect area = GetSafeArea();
    const Pixels insets = GetInsets();
    // What the area and the near inset leave over is the far inset. On a screen 2400 wide, an area
    // that starts at 100 and is 2240 wide leaves 60 on the right, so 100 is used for both sides.
    const float right = float(Screen::GetWidth()) - area.width - float(insets.x);
    const float top = float(Screen::GetHeight()) - area.height - float(insets.y);
    return {int(std::max(float(insets.x), right)), int(std::max(float(insets.y), top))};
}

Engine::Vector2 ScreenSafeArea::GetNormalizedInsets() {
    const Pixels insets = GetInsets();
    return AsPartOfScreen(float(insets.x), float(insets.y));
}

Engine::Vector2 ScreenSafeArea::GetNormalizedSize() {
    const Engine::Rect area = GetSafeArea();
    return AsPartOfScreen(area.width, area.height);
}

Engine::Vector2 ScreenSafeArea::GetNormalizedSymmetricInsets() {
    const Pixels insets = GetSymmetricInsets();
    return AsPartOfScreen(float(insets.x), float(insets.y));
}

Engine::Vector2 ScreenSafeArea::GetNormalizedSymmetricSize() {
    const Engine::Vector2 insets = GetNormalizedSymmetricInsets();
    // The inset is taken off twice, once for each edge: 120 of 2400 pixels are 0.05, which leaves
    // 0.9.
    return {1.0f - 2.0f * insets.x, 1.0f - 2.0f * insets.y};
}
