#pragma once
// Shades of a colour, and colours as text. Amounts go from 0 (as it is) to 1 (as far as it can).

#include "engine/base/Math.h"

#include <string>
#include <string_view>

class ColorExtensions {
public:
    // Grey of the same brightness to the eye.
    static Engine::Color ToLuminosity(Engine::Color color);
    static Engine::Color Lighten(Engine::Color color, float amount); // to white
    static Engine::Color Darken(Engine::Color color, float amount);  // to black
    static Engine::Color Saturate(Engine::Color color, float amount);
    static Engine::Color Desaturate(Engine::Color color, float amount); // to grey

    // "RGBA(1.000, 0.500, 0.000, 1.000)". White, with a warning, for anything else.
    static Engine::Color Parse(std::string_view colorString);
    // "A0B0C0". Clear, with an error in the log, for a text of another length; other characters throw.
    static Engine::Color FromHex(std::string_view hex, float alpha);
    static std::string ToHex(Engine::Color color); // without alpha
};
