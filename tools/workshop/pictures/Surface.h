// Pictures as cairo knows them, for drawing one onto another with scale, turn and transparency.
#pragma once

#include "tools/workshop/pictures/Picture.h"

#include <cairo.h>
#include <memory>

namespace Workshop {

using Surface = std::shared_ptr<cairo_surface_t>;

Surface MakeSurface(const Picture& picture);
Picture ReadSurface(cairo_surface_t* surface);

} // namespace Workshop
