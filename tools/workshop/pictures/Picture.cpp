/*
 * Measures, cuts, halves, combines and stores pictures whose colours are premultiplied by alpha.
 * Cut, Halve and Place limit their ranges before they call At, which checks no bounds. WritePng
 * needs straight colours and gets them as a converted copy from MakeStraight, so the picture
 * itself stays premultiplied. Pack and Unpack share one layout, two ints for the size and then a
 * zlib stream, and must change together.
 */
#include "tools/workshop/pictures/Picture.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"

#include <algorithm>
#include <cstring>
#include <png.h>
#include <zlib.h>

namespace Workshop {

namespace {

/** Straight alpha, and for a few pixels around every shape its own colour at alpha 0. */
std::vector<uint8_t> MakeStraight(const Picture& picture) {
    const int width = picture.Width(), height = picture.Height();
    std::vector<uint8_t> pixels(size_t(width) * height * 4);
    std::vector<uint8_t> known(size_t(width) * height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const uint8_t* from = picture.At(x, y);
            if (!from[3]) continue;
            const size_t i = size_t(y) * width + x;
            // Adding half the alpha rounds to the nearest value: colour 64 at alpha 128 gives
            // (16320 + 64) / 128 = 128. The limit matters where a colour exceeds its alpha, as the
            // result would wrap around in eight bits.
            for (int c = 0; c < 3; ++c)
                pixels[i * 4 + c] = uint8_t(std::min(255, (from[c] * 255 + from[3] / 2) / from[3]));
            pixels[i * 4 + 3] = from[3];
            known[i] = 1;
        }
    for (int pass = 1; pass <= 2; ++pass) {
        // Each pass reads this copy, so colour grows by exactly one pixel per pass. With the live
        // marks, pixels filled a moment ago would feed those to their right and below. Alpha stays
        // 0 in all that is filled here.
        const std::vector<uint8_t> before = known;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const size_t i = size_t(y) * width + x;
                if (before[i]) continue;
                int sum[3] = {}, count = 0;
                for (int v = std::max(0, y - 1); v <= std::min(height - 1, y + 1); ++v)
                    for (int u = std::max(0, x - 1); u <= std::min(width - 1, x + 1); ++u) {
                        const size_t j = size_t(v) * width + u;
                        if (!before[j]) continue;
                        ++count;
                        for (int c = 0; c < 3; ++c)
                            sum[c] += pixels[j * 4 + c];
                    }
                if (!count) continue;
                for (int c = 0; c < 3; ++c)
                    pixels[i * 4 + c] = uint8_t(sum[c] / count);
                known[i] = 1;
            }
    }
    return pixels;
}

} // namespace

Rect Picture::FindVisible() const {
    // The limits start inside out, so the first pixel seen sets all four. Right and bottom lie one
    // past the last pixel: a single one at (3, 5) gives {3, 5, 1, 1}. Right stays 0 only if none
    // was seen.
    int left = m_Width, top = m_Height, right = 0, bottom = 0;
    for (int y = 0; y < m_Height; ++y)
        for (int x = 0; x < m_Width; ++x)
            if (At(x, y)[3] >= SeenAlpha) {
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = y + 1;
            }
    if (right == 0) return {};
    return {left, top, right - left, bottom - top};
}

Picture Picture::Cut(const Rect& rect) const {
    Picture result(rect.width, rect.height);
    // Columns of the result that this picture covers. With a width of 10, a rect at x -2 that is 5
    // wide gives 2 to 5, filled from columns 0 to 2. If nothing overlaps, from < to fails, which
    // keeps a negative length from becoming a huge size_t.
    const int from = std::max(0, -rect.x), to = std::min(rect.width, m_Width - rect.x);
    for (int y = std::max(0, -rect.y); y < std::min(rect.height, m_Height - rect.y) && from < to; ++y)
        std::memcpy(result.At(from, y), At(rect.x + from, rect.y + y), size_t(to - from) * 4);
    return result;
}

Picture Picture::Halve() const {
    Picture result((m_Width + 1) / 2, (m_Height + 1) / 2);
    for (int y = 0; y < result.m_Height; ++y)
        for (int x = 0; x < result.m_Width; ++x) {
            // The 2 rounds the division by 4. The divisor stays 4 at an odd edge, where fewer
            // pixels are added: two of 200 give 402 / 4 = 100. Premultiplied colours can be
            // averaged this way without clear pixels tinting the result.
            int sum[4] = {2, 2, 2, 2};
            for (int v = 2 * y; v < std::min(m_Height, 2 * y + 2); ++v)
                for (int u = 2 * x; u < std::min(m_Width, 2 * x + 2); ++u)
                    for (int c = 0; c < 4; ++c)
                        sum[c] += At(u, v)[c];
            for (int c = 0; c < 4; ++c)
                result.At(x, y)[c] = uint8_t(sum[c] / 4);
        }
    return result;
}

void Picture::Place(const Picture& other, int x, int y, int continued) {
    // Coordinates outside the other picture are clamped to its nearest edge pixel. For a width of
    // 4 continued by 2, the columns read are 0 0 0 1 2 3 3 3. Pixels are overwritten, not blended.
    for (int v = -continued; v < other.m_Height + continued; ++v)
        for (int u = -continued; u < other.m_Width + continued; ++u) {
            if (x + u < 0 || y + v < 0 || x + u >= m_Width || y + v >= m_Height) continue;
            std::memcpy(At(x + u, y + v),
                        other.At(std::clamp(u, 0, other.m_Width - 1), std::clamp(v, 0, other.m_Height - 1)), 4);
        }
}

void Picture::WritePng(const std::filesystem::path& file) const {
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(m_Width);
    image.height = png_uint_32(m_Height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST; // rows without filters: larger files, which the game reads far sooner
    const std::vector<uint8_t> pixels = MakeStraight(*this);
    // An upper bound that depends on the size and format set above. The write call replaces it
    // with the true length, to which the content is then cut.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string content(size, '\0');
    if (!png_image_write_to_memory(&image, content.data(), &size, 0, pixels.data(), 0, nullptr))
        throw SourceError(file.string() + ": " + image.message);
    content.resize(size);
    WriteFile(file, content);
}

std::string Picture::Pack() const {
    const uLong size = m_Pixels.size();
    uLongf packed = compressBound(size);
    std::string result(sizeof(int) * 2 + packed, '\0');
    std::memcpy(result.data(), &m_Width, sizeof(int));
    std::memcpy(result.data() + sizeof(int), &m_Height, sizeof(int));
    // Level 1 favours speed over size. The buffer has the length from compressBound, so the stream
    // fits, and packed then holds its real length.
    compress2(reinterpret_cast<Bytef*>(result.data() + sizeof(int) * 2), &packed, m_Pixels.data(), size, 1);
    result.resize(sizeof(int) * 2 + packed);
    return result;
}

Picture Picture::Unpack(const std::string& packed) {
    int width = 0, height = 0;
    if (packed.size() < sizeof(int) * 2) throw SourceError("A picture in the cache is broken. Empty the cache.");
    std::memcpy(&width, packed.data(), sizeof(int));
    std::memcpy(&height, packed.data() + sizeof(int), sizeof(int));
    Picture result(width, height);
    // Tells uncompress how much room there is, so a stream that holds more than the stored width
    // and height allow ends in an error instead of running past the pixels.
    uLongf size = result.m_Pixels.size();
    if (uncompress(result.m_Pixels.data(), &size, reinterpret_cast<const Bytef*>(packed.data() + sizeof(int) * 2),
                   packed.size() - sizeof(int) * 2) != Z_OK)
        throw SourceError("A picture in the cache is broken. Empty the cache.");
    return result;
}

} // namespace Workshop
