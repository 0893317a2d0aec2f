#pragma once
// Mixes colours by their hues, as the eye expects it: red and yellow give orange, never a dull brown.

#include "graphics/colour/HSLColor.h"

#include <span>

class HSLUtility {
public:
    // From the first to the second, the shorter way around the colour wheel.
    static HSLColor Average(HSLColor color1, HSLColor color2, float t);
    static Engine::Color AverageColor(Engine::Color color1, Engine::Color color2, float t) {
        return Average(color1, color2, t);
    }
    // Of at least one.
    static HSLColor Average(std::span<const HSLColor> colors);
    // White for none.
    static Engine::Color AverageColor(std::span<const Engine::Color> colors);
};
