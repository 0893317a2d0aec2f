#pragma once
// What the folder for the files of one platform is called. Static.

#include <string_view>

class PlatformDirectoryResolver {
public:
    struct Platforms {
        static constexpr std::string_view ANDROID = "Android", IOS = "iOS", OSX = "OSX", TVOS = "tvOS",
                                          WINDOWS = "Windows";
    };
    // By the name of the platform that the game runs on. One without a folder of its own keeps its name.
    static constexpr std::string_view GetPlatformName(std::string_view platform) {
        for (const auto& [name, folder] : RUNTIME_PLATFORM_MAP)
            if (name == platform) return folder;
        return platform;
    }

private:
    static constexpr std::string_view RUNTIME_PLATFORM_MAP[][2] = {
        {"Android", Platforms::ANDROID},      {"iPhone", Platforms::IOS}, {"OSXEditor", Platforms::OSX},
        {"OSXPlayer", Platforms::OSX},        {"tvOS", Platforms::TVOS},  {"WindowsEditor", Platforms::WINDOWS},
        {"WindowsPlayer", Platforms::WINDOWS}};
};
