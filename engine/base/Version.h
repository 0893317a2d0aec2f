#pragma once
// A version of two to four numbers with dots: 2.1, 2.1.0 or 2.1.0.7. Numbers that aren't written count as lower than 0.

#include <array>
#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

class Version {
public:
    Version() : Version(0, 0) {}
    Version(int major, int minor, int build = -1, int revision = -1) : m_Numbers{major, minor, build, revision} {}

    static std::optional<Version> Parse(std::string_view text);
    std::string ToString() const;

    auto operator<=>(const Version&) const = default;

private:
    std::array<int, 4> m_Numbers;
};

} // namespace Engine
