#pragma once
// The authored facts behind SystemInfo. Whatever is left out is the machine's own.

#include "engine/base/Math.h"
#include "engine/data/Asset.h"

#include <string>

namespace Engine {

template <class T>
class Class;

class DeviceProfile final : public Asset {
public:
    static void Describe(Class<DeviceProfile>& type);

    std::string m_Name;
    std::string m_Model;
    std::string m_OperatingSystemVersion = "13";
    int m_ApiLevel = 33;
    int m_Memory = 0;              // MB
    std::string m_Locale;          // "fr_CA"
    Vector2 m_Size;                // of the screen, in pixels
    float m_Density = 0.0f;        // pixels in an inch
    Vector4 m_UnsafeMargins;       // pixels: left, bottom, right, top
    std::string m_Network;         // a NetworkKind
    std::string m_InstallReferrer; // what the store tells of the install, as JSON; empty without a store
};

class ApplicationInfo final : public Asset {
public:
    static void Describe(Class<ApplicationInfo>& type);

    std::string m_Name = "Application";
    std::string m_Package = "application";
    std::string m_Version = "0.0.0";
    int m_VersionCode = 0;

    // Whether the internet can be reached is found out by asking here, with this pause.
    std::string m_ReachabilityAddress;
    float m_ReachabilitySeconds = 3.0f;
};

} // namespace Engine
