/*
 * Puts one slash between parts and skips empty ones: "a", "", "b/", "c" give "a/b/c", while "a",
 * "/b" give "/b".
 */
#include "core/extensions/PathHelper.h"

std::string PathHelper::Join(std::initializer_list<std::string_view> parts) {
    std::string path;
    for (std::string_view part : parts) {
        if (part.starts_with('/')) path.clear();
        if (!part.empty() && !path.empty() && !path.ends_with('/')) path += '/';
        path += part;
    }
    return path;
}
