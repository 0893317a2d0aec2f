#pragma once
// Joins the parts of a path with "/". A part that starts at the root replaces what stands before it.

#include <initializer_list>
#include <string>
#include <string_view>

class PathHelper {
public:
    template <class... Parts>
    static std::string Combine(const Parts&... parts) {
        return Join({std::string_view(parts)...});
    }

private:
    static std::string Join(std::initializer_list<std::string_view> parts);
};
