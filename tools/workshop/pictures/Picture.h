// Pixels in memory: red, green, blue, alpha, premultiplied, eight bits each.
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

struct Rect {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
};

class Picture {
public:
    /** Below this alpha a pixel can't be told from a clear one. */
    static constexpr int SeenAlpha = 3;

    Picture() = default;
    Picture(int width, int height) : m_Width(width), m_Height(height), m_Pixels(size_t(width) * height * 4) {}

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    uint8_t* At(int x, int y) { return &m_Pixels[(size_t(y) * m_Width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &m_Pixels[(size_t(y) * m_Width + x) * 4]; }

    /** The smallest rectangle that holds every pixel one can see. Empty for a clear picture. */
    Rect FindVisible() const;
    /** May reach beyond the edges, which then is clear. */
    Picture Cut(const Rect& rect) const;
    /** Half as large in both directions; an odd last row or column counts as followed by clear pixels. */
    Picture Halve() const;
    /** Copies another picture here, its edges continued by so many pixels against bleeding. */
    void Place(const Picture& other, int x, int y, int continued);

    /** PNG with straight alpha; clear pixels take the colour of what is beside them. */
    void WritePng(const std::filesystem::path& file) const;

    std::string Pack() const;
    static Picture Unpack(const std::string& packed);

private:
    int m_Width = 0;
    int m_Height = 0;
    std::vector<uint8_t> m_Pixels;
};

} // namespace Workshop
