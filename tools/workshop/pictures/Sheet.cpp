/*
 * Arranges sprites in a grid on one cairo surface and writes it as a PNG. WriteSheet works out the
 * grid and the captions; DrawPicture fits each loaded picture into its cell.
 */
#include "tools/workshop/pictures/Sheet.h"

#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/pictures/Surface.h"

#include <algorithm>
#include <cmath>

namespace Workshop {

namespace {

void DrawPicture(cairo_t* context, const Picture& picture, double x, double y, double cell) {
    const Surface surface = MakeSurface(picture);
    // Shrinks but never enlarges. A picture of 300 x 100 in a cell of 150 is halved to 150 x 50
    // and moved down by 50 to sit in the middle.
    const double scale = std::min(1.0, cell / std::max(picture.Width(), picture.Height()));
    cairo_save(context);
    cairo_translate(context, x + (cell - picture.Width() * scale) / 2, y + (cell - picture.Height() * scale) / 2);
    cairo_scale(context, scale, scale);
    cairo_set_source_surface(context, surface.get(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(context), CAIRO_FILTER_GOOD);
    cairo_paint(context);
    cairo_restore(context);
}

} // namespace

void WriteSheet(const AtlasMaker& maker, const std::vector<const SpriteSource*>& sprites, int cell,
                const std::filesystem::path& file) {
    const int gap = 12, label = cell >= 150 ? 18 : 0;
    // At least one column, even for huge cells or no sprites, as the next line divides by it. A
    // cell of 150 allows 1600 / 162 = 9 columns, and 20 sprites then take 28 / 9 = 3 rows.
    const int columns = std::max(1, std::min(int(sprites.size()), 1600 / (cell + gap)));
    const int rows = (int(sprites.size()) + columns - 1) / columns;
    cairo_surface_t* sheet =
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, columns * (cell + gap) + gap, rows * (cell + gap + label) + gap);
    cairo_t* context = cairo_create(sheet);
    cairo_set_source_rgb(context, 1, .91, .81);
    cairo_paint(context);
    for (size_t i = 0; i < sprites.size(); ++i) {
        const int x = gap + int(i) % columns * (cell + gap), y = gap + int(i) / columns * (cell + gap + label);
        DrawPicture(context, maker.Load(*sprites[i]).picture, x, y, cell);
        if (!label) continue;
        // Set anew for each caption, since DrawPicture restores the background colour as the
        // source.
        cairo_set_source_rgb(context, .48, .29, .24);
        cairo_set_font_size(context, 12);
        cairo_move_to(context, x, y + cell + 13);
        cairo_show_text(context, sprites[i]->name.c_str());
    }
    cairo_destroy(context);
    // The status is kept so that the surface can be freed before the throw.
    const cairo_status_t status = cairo_surface_write_to_png(sheet, file.c_str());
    cairo_surface_destroy(sheet);
    if (status != CAIRO_STATUS_SUCCESS) throw SourceError(file.string() + ": " + cairo_status_to_string(status));
}

} // namespace Workshop
