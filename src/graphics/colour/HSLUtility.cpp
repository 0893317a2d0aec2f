/*
 * Averages colours in HSL, treating hue as an angle. The pair version moves along the shorter arc,
 * while the span version adds the hues up as unit vectors.
 */
#include "graphics/colour/HSLUtility.h"

#include <vector>

HSLColor HSLUtility::Average(HSLColor color1, HSLColor color2, float t) {
    auto mix = [t](float from, float to) { return from + (to - from) * t; };
    float from = color1.GetH(), to = color2.GetH();
    // Hues 350 and 20 become 350 and 380; halfway is 365, so 5 degrees.
    if (from - to > 180.0f)
        to += 360.0f;
    else if (to - from > 180.0f)
        from += 360.0f;
    // The fmod is needed because HSLColor clamps a hue above 360 instead of wrapping it.
    return {std::fmod(mix(from, to), 360.0f), mix(color1.GetS(), color2.GetS()), mix(color1.GetL(), color2.GetL()),
            mix(color1.GetA(), color2.GetA())};
}

HSLColor HSLUtility::Average(std::span<const HSLColor> colors) {
    float x = 0.0f, y = 0.0f, s = 0.0f, l = 0.0f, a = 0.0f; // x, y: where the hues point together
    for (const HSLColor& color : colors) {
        // Hues 350 and 10 thus meet near 0, where a plain mean gives 180.
        x += std::cos(color.GetH() * Engine::DegreesToRadians);
        y += std::sin(color.GetH() * Engine::DegreesToRadians);
        s += color.GetS();
        l += color.GetL();
        a += color.GetA();
    }
    const float count = float(colors.size());
    return {Engine::FoldAngle(std::atan2(y / count, x / count) * Engine::RadiansToDegrees), s / count, l / count,
            a / count};
}

Engine::Color HSLUtility::AverageColor(std::span<const Engine::Color> colors) {
    // Average would divide by a count of 0.
    if (colors.empty()) return Engine::Color::White;
    return Average(std::vector<HSLColor>(colors.begin(), colors.end()));
}
