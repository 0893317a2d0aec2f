/*
 * Turns PNG and JPEG files into rows of RGBA bytes and back, with libpng's simplified interface
 * and libjpeg, and does the arithmetic on pixels that scaling and alpha need. A file's first bytes
 * decide which library gets it; its size is checked before any pixels are allocated. Reading only
 * the size goes through the same steps and stops before the pixels. When reading fails, the reason
 * comes back in error, also where libjpeg reports it by a jump.
 */
#include "engine/graphics/device/Image.h"

#include <csetjmp>
#include <cstdio>
#include <cstring>

#include <jpeglib.h>
#include <png.h>

namespace Engine {

namespace {

// Larger ones can't be a texture, and a damaged or hostile file may claim any size.
constexpr int LargestSide = 8192;

// The sides come as 64 bits, so that an unsigned width beyond the range of int is compared as it
// is. 8192 x 8192 passes and takes 8192 * 8192 * 4 = 268435456 bytes once decoded; 8193 x 1 fails,
// and so does a side of 0.
bool IsSizeAllowed(int64_t width, int64_t height, std::string& error) {
    if (width > 0 && height > 0 && width <= LargestSide && height <= LargestSide) return true;
    error = "a size of " + std::to_string(width) + " x " + std::to_string(height) + " can't be shown";
    return false;
}

// Packed texts: each may unpack to megabytes, and the library unpacks them all.
bool HasManyTexts(std::span<const uint8_t> file) {
    constexpr int Allowed = 10;
    constexpr size_t Signature = 8, Frame = 12; // of a chunk: its length, its name, and a check sum behind its data
    int texts = 0;
    // Goes from chunk to chunk, starting behind the signature. The first chunk of a PNG has 13
    // bytes of data, so place moves from 8 to 8 + 12 + 13 = 33.
    for (size_t place = Signature; place + Frame <= file.size();) {
        const uint8_t* chunk = file.data() + place;
        texts += std::memcmp(chunk + 4, "zTXt", 4) == 0 || std::memcmp(chunk + 4, "iTXt", 4) == 0;
        // The length is stored with its highest byte first. That byte is widened before the shift,
        // since from 128 on it would overflow an int.
        place += Frame + (size_t(chunk[0]) << 24 | chunk[1] << 16 | chunk[2] << 8 | chunk[3]);
    }
    return texts > Allowed;
}

// Must be read to its end or freed, if it begins well.
bool BeginPng(std::span<const uint8_t> file, png_image& png, std::string& error) {
    // Has to come before libpng gets the file: beginning to read already goes through the chunks
    // in front of the pixels.
    if (HasManyTexts(file)) {
        error = "it holds too many texts";
        return false;
    }
    png = {};
    png.version = PNG_IMAGE_VERSION;
    // If this fails, libpng has released its own memory, so only a refused size needs
    // png_image_free.
    if (!png_image_begin_read_from_memory(&png, file.data(), file.size())) {
        error = png.message;
        return false;
    }
    if (IsSizeAllowed(png.width, png.height, error)) return true;
    png_image_free(&png);
    return false;
}

std::optional<Image> DecodePng(std::span<const uint8_t> file, std::string& error) {
    png_image png;
    if (!BeginPng(file, png, error)) return {};
    // Chosen between beginning and finishing: libpng then converts grey, palette and 16-bit pixels
    // to four bytes each, with an alpha of 255 where the file has none.
    png.format = PNG_FORMAT_RGBA;
    Image image(png.width, png.height);
    // A negative stride makes libpng write the top row of the picture at the end of the buffer. A
    // width of 100 gives -400.
    int upwards = -static_cast<int>(png.width) * 4;
    // Releases what BeginPng left open, whether it succeeds or not.
    if (!png_image_finish_read(&png, nullptr, image.GetPixels(), upwards, nullptr)) {
        error = png.message;
        return {};
    }
    return image;
}

// Derived from libjpeg's own struct, so that the err pointer can be cast back to reach the jump
// target and the text. It belongs to the caller of ReadJpeg, so the text outlives the jump.
struct JpegErrors : jpeg_error_mgr {
    std::jmp_buf give_up;
    char text[JMSG_LENGTH_MAX] = {};
};

// Without an image only the size is read. The library leaves by a jump, so nothing with a destructor may live in here.
bool ReadJpeg(std::span<const uint8_t> file, int& width, int& height, Image* image, JpegErrors& errors,
              std::string& sizeError) {
    // Zeroed because the branch behind setjmp destroys it even if creating it failed; without a
    // memory manager there is then nothing to release.
    jpeg_decompress_struct jpeg = {};
    jpeg.err = jpeg_std_error(&errors);
    // libjpeg relies on this never returning. Its standard handler would end the whole program.
    errors.error_exit = [](j_common_ptr common) {
        auto* errors = static_cast<JpegErrors*>(common->err);
        common->err->format_message(common, errors->text);
        std::longjmp(errors->give_up, 1);
    };
    errors.output_message = [](j_common_ptr) {};
    // A scan of a few bytes goes over the whole picture: a small file could keep a thread busy for minutes.
    jpeg_progress_mgr progress = {};
    // Scan 100 still passes; scan 101 gives up by the same jump as an error.
    progress.progress_monitor = [](j_common_ptr common) {
        constexpr int AllowedScans = 100;
        if (reinterpret_cast<j_decompress_ptr>(common)->input_scan_number <= AllowedScans) return;
        auto* errors = static_cast<JpegErrors*>(common->err);
        std::snprintf(errors->text, sizeof errors->text, "it has more than %d scans", AllowedScans);
        std::longjmp(errors->give_up, 1);
    };
    // Gives 0 at first and 1 after a jump. It must stand before the first call that can fail, or
    // the jump would have no valid target.
    if (setjmp(errors.give_up)) {
        jpeg_destroy_decompress(&jpeg);
        return false;
    }
    jpeg_create_decompress(&jpeg);
    // Not earlier, since jpeg_create_decompress clears the struct except for a few fields such as
    // err.
    jpeg.progress = &progress;
    jpeg_mem_src(&jpeg, file.data(), file.size());
    jpeg_read_header(&jpeg, TRUE);
    // Must follow jpeg_read_header, which sets a standard colour space of its own. The alpha is
    // filled with 255.
    jpeg.out_color_space = JCS_EXT_RGBA;
    width = static_cast<int>(jpeg.image_width);
    height = static_cast<int>(jpeg.image_height);
    bool isAllowed = IsSizeAllowed(width, height, sizeError);
    if (!isAllowed || !image) {
        jpeg_destroy_decompress(&jpeg);
        return isAllowed;
    }
    jpeg_start_decompress(&jpeg);
    *image = Image(width, height);
    while (jpeg.output_scanline < jpeg.output_height) {
        size_t row = jpeg.output_height - 1 - jpeg.output_scanline;
        JSAMPROW line = image->GetPixels() + row * jpeg.output_width * 4;
        jpeg_read_scanlines(&jpeg, &line, 1);
    }
    jpeg_finish_decompress(&jpeg);
    jpeg_destroy_decompress(&jpeg);
    return true;
}

std::optional<Image> DecodeJpeg(std::span<const uint8_t> file, std::string& error) {
    Image image;
    JpegErrors errors;
    int width = 0, height = 0;
    if (ReadJpeg(file, width, height, &image, errors, error)) return image;
    // A refused size has already written its reason into error; every other failure left its text
    // in errors.
    if (error.empty()) error = errors.text;
    return {};
}

enum class FileType { Png, Jpeg, Other };
// Looks at the content, whatever the file is called. It must be longer than the mark, so an empty
// file or a bare ff d8 ff counts as Other.
FileType FindType(std::span<const uint8_t> file) {
    constexpr uint8_t png[] = {0x89, 'P', 'N', 'G'}, jpeg[] = {0xff, 0xd8, 0xff};
    auto beginsWith = [&](std::span<const uint8_t> mark) {
        return file.size() > mark.size() && std::equal(mark.begin(), mark.end(), file.begin());
    };
    return beginsWith(png) ? FileType::Png : beginsWith(jpeg) ? FileType::Jpeg : FileType::Other;
}
constexpr const char* OtherType = "neither PNG nor JPEG";

uint8_t ToByte(float value) {
    // The added half rounds where the cast alone would cut off: 0.5 becomes 128, not 127. Clamping
    // comes first, as casting a float outside the range of a byte is undefined.
    return static_cast<uint8_t>(Clamp01(value) * 255.0f + 0.5f);
}

} // namespace

// Neither side may be negative. The width is widened first, so that the product isn't computed as
// an int.
Image::Image(int width, int height)
    : m_Width(width), m_Height(height), m_Pixels(static_cast<size_t>(width) * height * 4) {}

std::optional<Image> Image::Decode(std::span<const uint8_t> file, std::string& error) {
    // DecodeJpeg depends on this: it takes over libjpeg's text only while error is empty.
    error.clear();
    switch (FindType(file)) {
    case FileType::Png:
        return DecodePng(file, error);
    case FileType::Jpeg:
        return DecodeJpeg(file, error);
    case FileType::Other:
        break;
    }
    error = OtherType;
    return {};
}

// The bytes may be just the beginning of a file, as long as they reach far enough for the library
// to finish the header.
bool Image::ReadSize(std::span<const uint8_t> file, int& width, int& height, std::string& error) {
    error.clear();
    switch (FindType(file)) {
    case FileType::Png: {
        png_image png;
        if (!BeginPng(file, png, error)) return false;
        width = static_cast<int>(png.width);
        height = static_cast<int>(png.height);
        png_image_free(&png);
        return true;
    }
    case FileType::Jpeg: {
        JpegErrors errors;
        if (ReadJpeg(file, width, height, nullptr, errors, error)) return true;
        if (error.empty()) error = errors.text;
        return false;
    }
    case FileType::Other:
        break;
    }
    error = OtherType;
    return false;
}

std::vector<uint8_t> Image::EncodePng() const {
    if (IsEmpty()) return {};
    // PNG stores straight colours. The copy has its flag off after dividing, so the call goes only
    // one level deeper and this image stays as it is.
    if (m_IsPremultiplied) {
        Image straight = *this;
        straight.Unpremultiply();
        return straight.EncodePng();
    }
    png_image png = {};
    png.version = PNG_IMAGE_VERSION;
    png.width = m_Width;
    png.height = m_Height;
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST; // a photo is saved between two frames
    // An upper bound for this size and format, so one attempt is enough. The size goes in as the
    // room there is and comes out as the bytes used.
    std::vector<uint8_t> file(PNG_IMAGE_PNG_SIZE_MAX(png));
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&png, file.data(), &size, 0, m_Pixels.data(), -m_Width * 4, nullptr)) return {};
    file.resize(size);
    return file;
}

std::vector<uint8_t> Image::EncodeJpeg(int quality) const {
    if (IsEmpty()) return {};
    jpeg_compress_struct jpeg = {};
    jpeg_error_mgr errors; // nothing can go wrong in memory, with a picture that exists
    jpeg.err = jpeg_std_error(&errors);
    jpeg_create_compress(&jpeg);
    // With null and 0, libjpeg allocates the buffer itself and enlarges it as needed; it belongs
    // to this method, which frees it at the end.
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&jpeg, &bytes, &size);
    jpeg.image_width = JDIMENSION(m_Width);
    jpeg.image_height = JDIMENSION(m_Height);
    jpeg.input_components = 4;
    // The fourth byte is skipped, not blended. Premultiplied colours are written as they are,
    // which looks like the picture on black.
    jpeg.in_color_space = JCS_EXT_RGBX;
    // Needs the input colour space set before it, and resets the quality and coding options, so
    // those must follow.
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, quality, TRUE);
    jpeg.optimize_coding = TRUE;
    jpeg_start_compress(&jpeg, TRUE);
    while (jpeg.next_scanline < jpeg.image_height) {
        auto* line = const_cast<uint8_t*>(GetPixels()) + size_t(m_Height - 1 - int(jpeg.next_scanline)) * m_Width * 4;
        jpeg_write_scanlines(&jpeg, &line, 1);
    }
    jpeg_finish_compress(&jpeg);
    // Both values are final only after jpeg_finish_compress, which writes out the rest.
    std::vector<uint8_t> file(bytes, bytes + size);
    jpeg_destroy_compress(&jpeg);
    std::free(bytes);
    return file;
}

Color Image::GetPixel(int x, int y) const {
    // Without pixels the upper bound below could be -1, and std::clamp is undefined if it lies
    // under the lower one.
    if (IsEmpty()) return Color::Clear;
    x = std::clamp(x, 0, m_Width - 1);
    y = std::clamp(y, 0, m_Height - 1);
    const uint8_t* pixel = &m_Pixels[(static_cast<size_t>(y) * m_Width + x) * 4];
    return Color::FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
}

// Outside the border nothing happens, unlike in GetPixel. The colour is stored as given, so for a
// premultiplied image the caller multiplies it first.
void Image::SetPixel(int x, int y, Color color) {
    if (x < 0 || y < 0 || x >= m_Width || y >= m_Height) return;
    uint8_t* pixel = &m_Pixels[(static_cast<size_t>(y) * m_Width + x) * 4];
    pixel[0] = ToByte(color.r);
    pixel[1] = ToByte(color.g);
    pixel[2] = ToByte(color.b);
    pixel[3] = ToByte(color.a);
}

// Each new pixel is the rounded mean of a 2 x 2 block: 10, 11, 11 and 11 give (43 + 2) / 4 = 11. A
// 5 x 3 image becomes 2 x 1; one that is a single pixel wide or high becomes empty.
Image Image::Halved() const {
    Image half(m_Width / 2, m_Height / 2);
    half.m_IsPremultiplied = m_IsPremultiplied;
    const size_t rowBytes = size_t(m_Width) * 4;
    uint8_t* to = half.GetPixels();
    for (int y = 0; y < half.m_Height; ++y) {
        const uint8_t* from = GetPixels() + rowBytes * 2 * y;
        for (int x = 0; x < half.m_Width; ++x, from += 8)
            for (int i = 0; i < 4; ++i)
                *to++ = uint8_t((from[i] + from[i + 4] + from[rowBytes + i] + from[rowBytes + i + 4] + 2) / 4);
    }
    return half;
}

void Image::Premultiply() {
    if (m_IsPremultiplied) return;
    m_IsPremultiplied = true;
    uint8_t* pixel = m_Pixels.data();
    for (size_t rest = m_Pixels.size() / 4; rest > 0; --rest, pixel += 4) {
        unsigned alpha = pixel[3];
        if (alpha == 255) continue;
        for (int i = 0; i < 3; ++i) {
            // Divides by 255 with rounding, using only shifts. For 200 at alpha 128 the product is
            // 25728, and (25728 + 100) >> 8 gives 100.
            unsigned product = pixel[i] * alpha + 128;
            pixel[i] = static_cast<uint8_t>((product + (product >> 8)) >> 8);
        }
    }
}

void Image::Unpremultiply() {
    if (!m_IsPremultiplied) return;
    m_IsPremultiplied = false;
    uint8_t* pixel = m_Pixels.data();
    for (size_t rest = m_Pixels.size() / 4; rest > 0; --rest, pixel += 4) {
        unsigned alpha = pixel[3];
        // An alpha of 0 can't be divided by, and its colour is lost anyway; 255 would change
        // nothing.
        if (alpha == 0 || alpha == 255) continue;
        // Rounding loses a little: 200 at alpha 128 was stored as 100 and comes back as 199. The
        // limit catches colours brighter than their alpha: 100 at alpha 50 would give 510.
        for (int i = 0; i < 3; ++i)
            pixel[i] = static_cast<uint8_t>(std::min(255u, (pixel[i] * 255 + alpha / 2) / alpha));
    }
}

} // namespace Engine
