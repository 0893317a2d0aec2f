/*
 * Copies pixels between a Picture, whose bytes run red, green, blue, alpha, and a cairo image
 * surface, in both directions. Rows are found by the surface's stride, since cairo may pad them
 * beyond four bytes a pixel. The colour bytes move unchanged: neither direction multiplies or
 * divides them by alpha.
 */
#include "tools/workshop/pictures/Surface.h"

#include <cstring>

namespace Workshop {

// cairo keeps a pixel as one number of 32 bits: alpha, red, green, blue.

Surface MakeSurface(const Picture& picture) {
    const Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.Width(), picture.Height()),
                          &cairo_surface_destroy);
    unsigned char* data = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            const uint8_t* pixel = picture.At(x, y);
            const uint32_t argb =
                uint32_t(pixel[3]) << 24 | uint32_t(pixel[0]) << 16 | uint32_t(pixel[1]) << 8 | pixel[2];
            // The number goes in whole, in the machine's own byte order, as cairo expects it.
            std::memcpy(data + size_t(y) * stride + size_t(x) * 4, &argb, 4);
        }
    // cairo has to be told that its pixels were changed without it, before anything draws from
    // them.
    cairo_surface_mark_dirty(surface.get());
    return surface;
}

Picture ReadSurface(cairo_surface_t* surface) {
    // Finishes pending drawing, so that the bytes read below are up to date.
    cairo_surface_flush(surface);
    Picture picture(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    const unsigned char* data = cairo_image_surface_get_data(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < picture.Height(); ++y)
        for (int x = 0; x < picture.Width(); ++x) {
            uint32_t argb;
            std::memcpy(&argb, data + size_t(y) * stride + size_t(x) * 4, 4);
            uint8_t* pixel = picture.At(x, y);
            pixel[0] = uint8_t(argb >> 16);
            pixel[1] = uint8_t(argb >> 8);
            pixel[2] = uint8_t(argb);
            pixel[3] = uint8_t(argb >> 24);
        }
    return picture;
}

} // namespace Workshop
