#pragma once
// The launcher's icon in two layers, for each density of screens. Plain values.

#include <array>
#include <filesystem>
#include <string>
#include <vector>

namespace Packaging {

struct AdaptiveIcon {
    std::string Name;        // of the density
    std::array<int, 2> Size; // pixels
    std::filesystem::path Background = {}, Foreground = {};
};

struct AdaptiveIconSettings {
    bool IsEnabled = false;
    std::vector<AdaptiveIcon> Icons = {{"xxxhdpi", {432, 432}}, {"xxhdpi", {324, 324}}, {"xhdpi", {216, 216}},
                                       {"hdpi", {162, 162}},    {"mdpi", {108, 108}},   {"ldpi", {81, 81}}};
};

} // namespace Packaging
