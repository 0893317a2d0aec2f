#pragma once
// Reads the stripes of a picture as a child would name them.

#include "engine/graphics/device/Image.h"
#include "graphics/colour/HSLColor.h"

#include <string>
#include <utility>

// Up the middle, between two shares of the height: "red purple yellow". A few rows in which two colours blend are no
// band.
inline std::string ReadBands(const Engine::Image& image, float bottom = 0.0f, float top = 1.0f) {
    std::string bands, last, running;
    int rows = 0;
    for (int y = int(bottom * float(image.GetHeight())); y < int(top * float(image.GetHeight())); ++y) {
        const Engine::Color pixel = image.GetPixel(image.GetWidth() / 2, y);
        if (pixel.a < 0.9f) continue;
        const float hue = HSLColor(pixel).GetH();
        const std::string name = hue < 35    ? "orange"
                                 : hue < 70  ? "yellow"
                                 : hue < 170 ? "green"
                                 : hue < 240 ? "blue"
                                 : hue < 320 ? "purple"
                                             : "red";
        rows = std::exchange(running, name) == name ? rows + 1 : 1;
        if (rows == 12 && std::exchange(last, name) != name) bands += (bands.empty() ? "" : " ") + name;
    }
    return bands;
}
