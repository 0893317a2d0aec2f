/*
 * Shifts colours by way of HSLColor and turns them to and from text. Lighten, Darken, Saturate and
 * Desaturate share two helpers that move one HSL value part of the way to 0 or 1.
 */
#include "graphics/colour/ColorExtensions.h"

#include "engine/base/Log.h"
#include "graphics/colour/HSLColor.h"

#include <charconv>
#include <stdexcept>

using Engine::Color;

Color ColorExtensions::ToLuminosity(Color color) {
    // Green counts most and blue least: pure green becomes 0.71, pure blue 0.07.
    const float grey = 0.21f * color.r + 0.71f * color.g + 0.07f * color.b;
    return {grey, grey, grey, color.a};
}

static Color MoveLightness(HSLColor color, float to, float amount) {
    // Lightness 0.4 with an amount of 0.5 becomes 0.7 towards 1 and 0.2 towards 0. HSLColor's
    // implicit conversions bring the Color in and turn the result back.
    color.SetL(color.GetL() + (to - color.GetL()) * amount);
    return color;
}
static Color MoveSaturation(HSLColor color, float to, float amount) {
    // A grey comes out of FromRGBA with hue 0, so raising its saturation tints it red.
    color.SetS(color.GetS() + (to - color.GetS()) * amount);
    return color;
}

Color ColorExtensions::Lighten(Color color, float amount) {
    return MoveLightness(color, 1.0f, amount);
}
Color ColorExtensions::Darken(Color color, float amount) {
    return MoveLightness(color, 0.0f, amount);
}
Color ColorExtensions::Saturate(Color color, float amount) {
    return MoveSaturation(color, 1.0f, amount);
}
Color ColorExtensions::Desaturate(Color color, float amount) {
    return MoveSaturation(color, 0.0f, amount);
}

Color ColorExtensions::Parse(std::string_view colorString) {
    // Cuts off the last character, the closing bracket. An empty text is kept apart because its
    // size minus 1 would wrap around.
    std::string_view inside = colorString.substr(0, colorString.empty() ? 0 : colorString.size() - 1);
    inside.remove_prefix(std::min(inside.find('(') + 1, inside.size())); // none found: from the start
    float parts[4];
    size_t count = 0;
    for (std::string_view part : Engine::Text::Split(inside, ',')) {
        const auto number = Engine::Text::ToFloat(Engine::Text::Trimmed(part));
        // A fifth number is refused before it is written past the array. Setting the count to 0
        // makes the whole text fail.
        if (!number || count == std::size(parts)) {
            count = 0;
            break;
        }
        parts[count++] = *number;
    }
    if (count == std::size(parts)) return {parts[0], parts[1], parts[2], parts[3]};
    Engine::Log::Warning("Invalid color from parsing: {0} returning white instead.", colorString);
    return Color::White;
}

Color ColorExtensions::FromHex(std::string_view hex, float alpha) {
    if (hex.size() != 6) {
        Engine::Log::Error("ColorExtensions FromHex: string passed in is not 6 characters long!");
        return Color::Clear;
    }
    int parts[3];
    for (int i = 0; i < 3; ++i) {
        const char *from = hex.data() + i * 2, *to = from + 2;
        // Both characters must be used up, so "1G" fails; from_chars would accept "-1", hence the
        // test for a minus. "A0B0C0" gives 160, 176 and 192.
        if (std::from_chars(from, to, parts[i], 16).ptr != to || *from == '-')
            throw std::invalid_argument("'" + std::string(hex) + "' isn't a colour in hexadecimal digits.");
    }
    return Color::FromBytes(parts[0], parts[1], parts[2]).WithAlpha(alpha);
}

std::string ColorExtensions::ToHex(Color color) {
    constexpr const char* Digits = "0123456789ABCDEF";
    std::string hex;
    for (float part : {color.r, color.g, color.b}) {
        // Cut off, not rounded: 0.5 gives 127, written as 7F. The clamp keeps the digit index in
        // range for channels outside 0 to 1.
        const int byte = std::clamp(int(part * 255.0f), 0, 255);
        hex += {Digits[byte / 16], Digits[byte % 16]};
    }
    return hex;
}
