#pragma once
// What the system says of the application and the device it runs on. Both are told in content: "Phone/Application",
// and "Phone/Device" or the device that a developer tries out; what isn't told there is the machine's own truth.

#include "engine/data/FieldType.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// The engine's own view: whether there is a network at all, not whether anybody answers.
enum class NetworkKind { None = 0, Mobile = 1, Local = 2 };
inline EnumMembers MembersOf(NetworkKind) {
    return {{"None", int(NetworkKind::None)}, {"Mobile", int(NetworkKind::Mobile)}, {"Local", int(NetworkKind::Local)}};
}

class SystemInfo {
public:
    static constexpr int Platform = 11; // Android, by which settings choose their styles

    static std::string GetApplicationName();
    static std::string GetApplicationPackage();
    static std::string GetApplicationVersion(); // "1.0.0"
    static int GetApplicationVersionCode();

    static std::string GetDeviceModel();
    static std::string GetDeviceName();
    static std::string GetOperatingSystem(); // "Android OS 13 / API-33 (…)"
    static std::string GetOperatingSystemVersion();
    static int GetApiLevel();
    static int GetMemorySize(); // MB
    static std::string GetProcessorType();
    static int GetProcessorCount();
    static int64_t GetUptime(); // milliseconds
    static NetworkKind GetNetworkKind();
    static std::string GetInstallReferrer(); // JSON; empty without a store
    // As Java writes it: "fr_CA", "zh_CN_#Hans".
    static std::string GetLocale();

    // Takes the place of "Phone/Device": the name of another profile below "Phone/", and another language ("fr-CA").
    // Empty for what stays. Comes before the window, which opens as large as the screen. False, with an error in the
    // log, if there is no such profile.
    static bool UseDevice(std::string_view profile, std::string_view language);
};

} // namespace Engine
