#pragma once
// A picture in memory, and its way from and to PNG and JPEG. Whoever made it owns it.
// Rows run from the bottom up, as in textures; they are turned over once, here, when reading and writing files.

#include "engine/base/Math.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

class Image {
public:
    Image() = default;
    // All transparent.
    Image(int width, int height);

    // PNG or JPEG. None for anything else, with the reason in error; the caller knows the name of the file.
    static std::optional<Image> Decode(std::span<const uint8_t> file, std::string& error);
    // Only looks at the beginning of the file. False if it can't be a picture.
    static bool ReadSize(std::span<const uint8_t> file, int& width, int& height, std::string& error);
    // With alpha. Colours that were multiplied by their alpha are divided again.
    std::vector<uint8_t> EncodePng() const;
    // Small and lossy, without alpha. The quality goes from 1 to 100.
    std::vector<uint8_t> EncodeJpeg(int quality) const;

    int GetWidth() const { return m_Width; }
    int GetHeight() const { return m_Height; }
    bool IsEmpty() const { return m_Pixels.empty(); }
    // Red, green, blue, alpha, from the lower left corner.
    const uint8_t* GetPixels() const { return m_Pixels.data(); }
    uint8_t* GetPixels() { return m_Pixels.data(); }
    // Beyond the border the next pixel inside counts.
    Color GetPixel(int x, int y) const;
    void SetPixel(int x, int y, Color color);

    // Half as wide and high; an odd last row or column is dropped. Edges come out right only when premultiplied.
    Image Halved() const;

    // What was drawn is premultiplied, what comes from a file isn't.
    bool IsPremultiplied() const { return m_IsPremultiplied; }
    void SetPremultiplied(bool isPremultiplied) { m_IsPremultiplied = isPremultiplied; }
    void Premultiply();
    void Unpremultiply();

private:
    int m_Width = 0, m_Height = 0;
    bool m_IsPremultiplied = false;
    std::vector<uint8_t> m_Pixels;
};

inline std::span<const uint8_t> AsBytes(const std::string& file) {
    return {reinterpret_cast<const uint8_t*>(file.data()), file.size()};
}

} // namespace Engine
