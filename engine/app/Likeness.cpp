#include "engine/app/Likeness.h"

#include <cmath>

namespace Engine {

namespace {

constexpr int Aside = 2;           // pixels by which a thing may stand elsewhere
constexpr float SameColor = 0.07f; // the eye just tells 0.02 apart, side by side

float ToLinear(float value) {
    return value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
}

// Lightness and two axes of colour, in which equal distances look equal (Oklab).
Vector3 ToPerceived(Vector3 color) {
    const Vector3 linear(ToLinear(color.x), ToLinear(color.y), ToLinear(color.z));
    const float l = std::cbrt(Dot({0.4122215f, 0.5363325f, 0.0514460f}, linear)),
                m = std::cbrt(Dot({0.2119035f, 0.6806995f, 0.1073970f}, linear)),
                s = std::cbrt(Dot({0.0883025f, 0.2817188f, 0.6299787f}, linear));
    return {0.2104543f * l + 0.7936178f * m - 0.0040720f * s, 1.9779985f * l - 2.4285922f * m + 0.4505937f * s,
            0.0259040f * l + 0.7827718f * m - 0.8086758f * s};
}

class Perceived {
public:
    explicit Perceived(const Image& image) : m_Width(image.GetWidth()), m_Height(image.GetHeight()) {
        for (int y = 0; y < m_Height; ++y)
            for (int x = 0; x < m_Width; ++x)
                m_Colors.push_back(ToPerceived(GetMean(image, x, y)));
    }
    const Vector3& At(int x, int y) const {
        return m_Colors[size_t(std::clamp(y, 0, m_Height - 1) * m_Width + std::clamp(x, 0, m_Width - 1))];
    }
    bool HasNear(int x, int y, const Vector3& color) const {
        const auto isSame = [&](const Vector3& other) {
            return Dot(color - other, color - other) <= SameColor * SameColor;
        };
        if (isSame(At(x, y))) return true; // nearly always
        for (int dy = -Aside; dy <= Aside; ++dy)
            for (int dx = -Aside; dx <= Aside; ++dx)
                if (isSame(At(x + dx, y + dy))) return true;
        return false;
    }

private:
    // With its neighbours, so that no single edge counts.
    static Vector3 GetMean(const Image& image, int x, int y) {
        Vector3 sum;
        for (int dy = -1; dy <= 1; ++dy) {
            for (int dx = -1; dx <= 1; ++dx) {
                const Color color = image.GetPixel(x + dx, y + dy);
                sum += Vector3(color.r, color.g, color.b);
            }
        }
        return sum / 9.0f;
    }

    int m_Width, m_Height;
    std::vector<Vector3> m_Colors;
};

} // namespace

Likeness::Likeness(const Image& one, const Image& other, const Filter& counts) {
    const int width = one.GetWidth(), height = one.GetHeight();
    const Perceived a(one), b(other);
    m_OddPixels = Image(width, height);
    // How many odd pixels lie below and to the left of each corner.
    std::vector<int> sums(size_t(width + 1) * size_t(height + 1));
    const auto at = [&](int x, int y) -> int& { return sums[size_t(y * (width + 1) + x)]; };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const bool isOdd =
                (!b.HasNear(x, y, a.At(x, y)) || !a.HasNear(x, y, b.At(x, y))) && (!counts || counts(x, y));
            m_OddPixels.SetPixel(x, y, isOdd ? Color::White : Color::Black);
            at(x + 1, y + 1) = at(x, y + 1) + at(x + 1, y) - at(x, y) + isOdd;
        }
    }
    for (int y = PlaceSize; y <= height; ++y) {
        for (int x = PlaceSize; x <= width; ++x) {
            const int left = x - PlaceSize, bottom = y - PlaceSize;
            m_Worst = std::max(m_Worst, at(x, y) - at(left, y) - at(x, bottom) + at(left, bottom));
        }
    }
}

} // namespace Engine
