/*
 * Wraps SVG elements in a document of their own, lets librsvg draw it onto a cairo surface and
 * returns the pixels as a Picture. The GLib and cairo objects are released by hand, so a failure
 * is kept until they are gone and only then thrown.
 */
#include "tools/workshop/pictures/SvgRenderer.h"

#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/pictures/Surface.h"

#include <cmath>
#include <fontconfig/fontconfig.h>
#include <librsvg/rsvg.h>

namespace Workshop {

void AddFontsForDrawing(const std::filesystem::path& folder) {
    FcConfigAppFontAddDir(nullptr, reinterpret_cast<const FcChar8*>(folder.c_str()));
}

Picture DrawSvg(const std::string& elements, double x, double y, double width, double height, double scale) {
    char head[300];
    std::snprintf(head, sizeof head, "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"%g %g %g %g\">", x, y, width,
                  height);
    const std::string text = head + elements + "</svg>";

    GError* failure = nullptr;
    // The stream only borrows the text, which therefore has to outlive it.
    GInputStream* stream = g_memory_input_stream_new_from_data(text.data(), gssize(text.size()), nullptr);
    RsvgHandle* handle =
        rsvg_handle_new_from_stream_sync(stream, nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &failure);
    g_object_unref(stream);

    // Whole pixels: 10.3 units at a scale of 2 are 20.6, so 21 columns.
    const int columns = int(std::lround(width * scale)), rows = int(std::lround(height * scale));
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, columns, rows);
    cairo_t* context = cairo_create(surface);
    const RsvgRectangle window = {0, 0, double(columns), double(rows)};
    // Without a handle the failure is already set, and the empty picture read below is dropped.
    if (handle) rsvg_handle_render_document(handle, context, &window, &failure);
    if (handle) g_object_unref(handle);
    cairo_destroy(context);
    Picture picture = ReadSurface(surface);
    cairo_surface_destroy(surface);
    if (failure) {
        // Copied, because freeing the error frees its message.
        const std::string message = failure->message;
        g_error_free(failure);
        throw SourceError("can't be drawn: " + message);
    }
    return picture;
}

} // namespace Workshop
