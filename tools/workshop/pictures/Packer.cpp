/*
 * Spreads rectangles over pages with stb_rect_pack and picks for each page the width that gives
 * the smallest area. What finds no room waits for the next page, and the places are answered in
 * the order of the sizes.
 */
#include "tools/workshop/pictures/Packer.h"

#include <algorithm>
#include <climits>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-function"
#include <stb/stb_rect_pack.h>
#pragma clang diagnostic pop

namespace Workshop {

namespace {

constexpr int WidthStep = 64;

/** Places what fits of the waiting rectangles and marks it as packed. Answers the height that they take. */
int PackPage(std::vector<stbrp_rect>& waiting, int width, int height, bool& isAllPacked) {
    // With at least as many nodes as the page has columns, stb_rect_pack needn't round widths up.
    std::vector<stbrp_node> nodes(size_t(width) + 1);
    stbrp_context context;
    stbrp_init_target(&context, width, height, nodes.data(), int(nodes.size()));
    isAllPacked = stbrp_pack_rects(&context, waiting.data(), int(waiting.size())) != 0;
    int used = 0;
    for (const stbrp_rect& rect : waiting)
        if (rect.was_packed) used = std::max(used, rect.y + rect.h);
    // Rounded up to a multiple of 4: 61 becomes 64.
    return (used + 3) / 4 * 4;
}

/** The width that leaves the smallest page for everything; the largest one when a single page isn't enough. */
int FindWidth(std::vector<stbrp_rect> waiting, int largestPage) {
    int best = largestPage;
    long smallest = LONG_MAX;
    for (int width = WidthStep; width <= largestPage; width += WidthStep) {
        bool isAllPacked = false;
        // Each trial overwrites the marks and positions, which is why this function works on a
        // copy.
        const int height = PackPage(waiting, width, largestPage, isAllPacked);
        const long area = long(width) * height;
        // Of equal areas the narrower page stays, as it was tried first.
        if (!isAllPacked || area >= smallest) continue;
        smallest = area;
        best = width;
    }
    return best;
}

} // namespace

PackedPages PackRects(const std::vector<Rect>& sizes, int largestPage, int padding) {
    std::vector<stbrp_rect> waiting;
    for (size_t i = 0; i < sizes.size(); ++i) {
        const int width = sizes[i].width + 2 * padding, height = sizes[i].height + 2 * padding;
        // Without this check the loop below would never end, as such a picture would be left over
        // on every page.
        if (width > largestPage || height > largestPage)
            throw std::invalid_argument("a picture exceeds the largest page");
        waiting.push_back({int(i), width, height, 0, 0, 0});
    }

    PackedPages result{std::vector<PackedRect>(sizes.size()), {}};
    while (!waiting.empty()) {
        const int width = FindWidth(waiting, largestPage);
        bool isAllPacked = false;
        const int height = PackPage(waiting, width, largestPage, isAllPacked);
        std::vector<stbrp_rect> left;
        for (const stbrp_rect& rect : waiting) {
            // The id is the index in sizes, which still holds when only some rectangles are left.
            // The place skips the padding: 0 becomes 2 with a padding of 2.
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
