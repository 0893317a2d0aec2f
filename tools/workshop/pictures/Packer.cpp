#include "tools/workshop/pictures/Packer.h"

#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-function"
#include <stb/stb_rect_pack.h>
#pragma clang diagnostic pop

namespace Workshop {

namespace {

/** Places what fits of the waiting rectangles, marks it as packed, and answers how many they are. */
size_t PackPage(std::vector<stbrp_rect>& waiting, int width, int height) {
    std::vector<stbrp_node> nodes(size_t(width) + 1);
    stbrp_context context;
    stbrp_init_target(&context, width, height, nodes.data(), int(nodes.size()));
    stbrp_pack_rects(&context, waiting.data(), int(waiting.size()));
    size_t packed = 0;
    for (const stbrp_rect& rect : waiting)
        packed += rect.was_packed != 0;
    return packed;
}

} // namespace

PackedPages PackRects(const std::vector<Rect>& sizes, int largestPage, int padding) {
    std::vector<stbrp_rect> waiting;
    for (size_t i = 0; i < sizes.size(); ++i) {
        const int width = sizes[i].width + 2 * padding, height = sizes[i].height + 2 * padding;
        if (width > largestPage || height > largestPage) throw std::invalid_argument("a picture exceeds the largest page");
        waiting.push_back({int(i), width, height, 0, 0, 0});
    }

    PackedPages result{std::vector<PackedRect>(sizes.size()), {}};
    while (!waiting.empty()) {
        // The smallest page that takes everything; else a full one for as much as possible.
        int width = 64, height = 64;
        while (PackPage(waiting, width, height) < waiting.size() && (width < largestPage || height < largestPage))
            (width <= height && width < largestPage ? width : height) *= 2;
        std::vector<stbrp_rect> left;
        for (const stbrp_rect& rect : waiting) {
            if (rect.was_packed)
                result.places[size_t(rect.id)] = {int(result.pages.size()), rect.x + padding, rect.y + padding};
            else
                left.push_back(rect);
        }
        result.pages.push_back({0, 0, width, height});
        waiting = std::move(left);
    }
    return result;
}

} // namespace Workshop
