/*
 * Resamples a picture to a fixed size by mixing its nearest pixel with a Catmull-Rom cubic.
 * Process hands back an empty picture, or any picture when the size is below one pixel, untouched.
 * Otherwise SampleBicubic takes two taps for each axis from GetTaps, and AddBilinear reads the
 * source at their four crossings.
 */
#include "promo/download/BicubicTexture2DProcessor.h"

#include "engine/graphics/device/Screen.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace Engine;

namespace {

constexpr int DEFAULT_RESOLUTION = 128, MostSteps = 8;
constexpr float DEFAULT_DPI = 132.0f;

struct Tap {
    float place, weight; // from 0 to 1
};

// Two bilinear samples along one axis stand for the four of the cubic.
std::array<Tap, 2> GetTaps(float coordinate, float size) {
    // The nearest pixel centre at or below the coordinate; f is the distance from it, from 0 to
    // just under 1. For coordinate 10 the centre is 9.5 and f is 0.5, which gives w0 and w3 of
    // -0.0625, w1 and w2 of 0.5625, and so taps at 9.625 and 10.375, each weighing 0.5.
    const float center = std::floor(coordinate - 0.5f) + 0.5f;
    const float f = coordinate - center, f2 = f * f, f3 = f2 * f;
    const float w0 = f2 - (f3 + f) / 2.0f, w1 = 1.5f * f3 - 2.5f * f2 + 1.0f, w3 = (f3 - f2) / 2.0f;
    const float w2 = 1.0f - w0 - w1 - w3, s0 = w0 + w1, s1 = w2 + w3;
    // At f = 0 the second tap weighs nothing and s1 is 0, hence the guard; s0 is then 1.
    return {Tap{(center - 1.0f + w1 / s0) / size, s0}, Tap{(center + 1.0f + (s1 != 0.0f ? w3 / s1 : 0.0f)) / size, s1}};
}

void Add(Color& sum, Color color, float weight) {
    sum = {sum.r + color.r * weight, sum.g + color.g * weight, sum.b + color.b * weight, sum.a + color.a * weight};
}

void AddBilinear(Color& sum, const Image& source, Vector2 place, float weight) {
    // Pixel centres lie at halves: place 0.5 in a width of 4 gives x = 1.5, so columns 1 and 2
    // count half each. Near an edge GetPixel is also asked for places outside the picture, such as
    // column -1.
    const float x = place.x * float(source.GetWidth()) - 0.5f, y = place.y * float(source.GetHeight()) - 0.5f;
    const int left = int(std::floor(x)), bottom = int(std::floor(y));
    for (const int row : {bottom, bottom + 1})
        for (const int column : {left, left + 1})
            Add(sum, source.GetPixel(column, row),
                weight * (1.0f - std::abs(x - float(column))) * (1.0f - std::abs(y - float(row))));
}

} // namespace

Vector2 BicubicTexture2DProcessor::GetIconSize(int standardImageResolution) {
    // A density of 326 gives a scale of 2, and with a resolution of 256 that makes 4 steps, or 512
    // pixels. Both factors count as at least 1, and the cap of 8 steps holds the side to 1024.
    const int screenScale = std::max(int(Screen::GetDensity() / DEFAULT_DPI), 1);
    const int steps = screenScale * std::max(standardImageResolution / DEFAULT_RESOLUTION, 1);
    const float side = float(std::min(steps, MostSteps) * DEFAULT_RESOLUTION);
    return {side, side};
}

Image BicubicTexture2DProcessor::Process(Image picture) const {
    return picture.IsEmpty() || m_Size.x < 1.0f || m_Size.y < 1.0f ? picture : SampleBicubic(picture, m_Size);
}

Image BicubicTexture2DProcessor::SampleBicubic(const Image& source, Vector2 size) {
    const int width = int(size.x), height = int(size.y);
    Image result(width, height);
    // The sums below mix colours already multiplied by alpha, so the source must come
    // premultiplied; otherwise transparent pixels would bleed their colour into the edges.
    result.SetPremultiplied(true);
    for (int y = 0; y < height; ++y) {
        const auto rows = GetTaps(float(y) * size.y / float(height), size.y);
        for (int x = 0; x < width; ++x) {
            // Half the nearest pixel, which keeps edges crisp, and half the cubic.
            Color color(0.0f, 0.0f, 0.0f, 0.0f);
            Add(color, source.GetPixel(x * source.GetWidth() / width, y * source.GetHeight() / height), 0.5f);
            for (const Tap& column : GetTaps(float(x) * size.x / float(width), size.x))
                for (const Tap& row : rows)
                    AddBilinear(color, source, {column.place, row.place}, 0.5f * column.weight * row.weight);
            result.SetPixel(x, y, {Clamp01(color.r), Clamp01(color.g), Clamp01(color.b), Clamp01(color.a)});
        }
    }
    return result;
}
