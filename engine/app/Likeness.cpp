#include "engine/app/Likeness.h"

#include <cmath>

namespace Engine {

namespace {

constexpr int Aside = 2;           // pixels by which a thing may stand elsewhere
constexpr int FarAside = 14;       // the same where things move
constexpr float SameColor = 0.07f; // the eye just tells 0.02 apart, side by side
constexpr float SameTone = 0.03f;  // of the means of two areas
constexpr int AreaSize = 10;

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
    bool HasNear(int x, int y, const Vector3& color, int aside) const {
        const auto isSame = [&](const Vector3& other) {
            return Dot(color - other, color - other) <= SameColor * SameColor;
        };
        if (isSame(At(x, y))) return true; // nearly always
        for (int dy = -aside; dy <= aside; ++dy)
            for (int dx = -aside; dx <= aside; ++dx)
                if (isSame(At(x + dx, y + dy))) return true;
        return false;
    }

    // Of the square whose lower left corner this is.
    Vector3 GetTone(int x, int y) const {
        Vector3 sum;
        for (int v = y; v < y + AreaSize; ++v)
            for (int u = x; u < x + AreaSize; ++u)
                sum += At(u, v);
        return sum / float(AreaSize * AreaSize);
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

// Browned toast differs little from pale toast in each pixel, but all over. Every second square is looked at.
class Tones {
public:
    explicit Tones(const Perceived& picture, int width, int height) : m_Width(width / 2), m_Height(height / 2) {
        for (int y = 0; y < m_Height; ++y)
            for (int x = 0; x < m_Width; ++x)
                m_Tones.push_back(picture.GetTone(2 * x, 2 * y));
    }
    bool HasNear(int x, int y, const Vector3& tone) const {
        for (int v = std::max(y - 1, 0); v <= std::min(y + 1, m_Height - 1); ++v) {
            for (int u = std::max(x - 1, 0); u <= std::min(x + 1, m_Width - 1); ++u) {
                const Vector3 way = m_Tones[size_t(v * m_Width + u)] - tone;
                if (Dot(way, way) <= SameTone * SameTone) return true;
            }
        }
        return false;
    }
    const Vector3& At(int x, int y) const { return m_Tones[size_t(y * m_Width + x)]; }

private:
    int m_Width, m_Height;
    std::vector<Vector3> m_Tones;
};

} // namespace

Likeness::Likeness(const Image& one, const Image& other, const Judge& judge) {
    const int width = one.GetWidth(), height = one.GetHeight();
    const Perceived a(one), b(other);
    const Tones tonesOfA(a, width, height), tonesOfB(b, width, height);
    m_OddPixels = Image(width, height);
    // How many odd pixels lie below and to the left of each corner.
    std::vector<int> sums(size_t(width + 1) * size_t(height + 1));
    const auto at = [&](int x, int y) -> int& { return sums[size_t(y * (width + 1) + x)]; };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int u = std::clamp(x - AreaSize / 2, 0, width - AreaSize) / 2,
                      v = std::clamp(y - AreaSize / 2, 0, height - AreaSize) / 2;
            const auto hasCounterparts = [&](int aside) {
                return b.HasNear(x, y, a.At(x, y), aside) && a.HasNear(x, y, b.At(x, y), aside);
            };
            bool isOdd = !hasCounterparts(Aside) || !tonesOfB.HasNear(u, v, tonesOfA.At(u, v));
            if (const Place place = isOdd ? judge(x, y) : Place::Steady; place != Place::Steady)
                isOdd = place == Place::Moving && !hasCounterparts(FarAside);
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
