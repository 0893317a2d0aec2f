/*
 * Answers questions about the application and the device, some straight from the content profiles,
 * others from the Linux system where the profile is silent. Both profiles are loaded on first use
 * and kept in s_Facts, which the getters share. UseDevice replaces the device and language there
 * and sizes the screen to match, so later calls answer for the new device.
 */
#include "engine/phone/SystemInfo.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Screen.h"
#include "engine/phone/DeviceProfile.h"

#include <cstdlib>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>
#include <thread>
#include <unistd.h>

namespace Engine {

namespace {
struct Facts {
    std::shared_ptr<DeviceProfile> device;
    std::shared_ptr<ApplicationInfo> application;
    std::string language; // the developer's choice
};
Static<Facts> s_Facts;

const DeviceProfile& GetDevice() {
    if (!s_Facts->device) s_Facts->device = Asset::LoadOrMake<DeviceProfile>("Phone/Device");
    return *s_Facts->device;
}
const ApplicationInfo& GetApplication() {
    if (!s_Facts->application) s_Facts->application = Asset::LoadOrMake<ApplicationInfo>("Phone/Application");
    return *s_Facts->application;
}

// The first value of this name in a file of "name : value" lines.
std::string ReadFact(const char* file, std::string_view name) {
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);) {
        // Only the first colon divides, so "a : b:c" has the name "a" and the value "b:c".
        const size_t colon = line.find(':');
        if (colon != std::string::npos && Text::Trimmed(line.substr(0, colon)) == name)
            return std::string(Text::Trimmed(std::string_view(line).substr(colon + 1)));
    }
    return {};
}

// "de_AT.UTF-8" and "de_AT@euro" are "de_AT"; the machine's own language, "C", is English.
std::string ReadLocaleOfMachine() {
    std::string_view locale;
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        // An empty variable counts as unset: with LC_ALL="" and LANG="fr_FR", the answer comes
        // from LANG.
        if (value && *value) {
            locale = value;
            break;
        }
    }
    // Without a "." or "@" the whole text stays. "C.UTF-8" is cut to "C" first and so becomes
    // "en_US" below.
    locale = locale.substr(0, locale.find_first_of(".@"));
    return locale.empty() || locale == "C" || locale == "POSIX" ? "en_US" : std::string(locale);
}

// "fr-CA" is "fr_CA", and "zh-Hans-CN" is "zh_CN_#Hans".
std::string ToJavaLocale(std::string_view language) {
    // An underscore anywhere makes it the separator; otherwise the text is split at hyphens.
    std::vector<std::string_view> parts = Text::Split(language, language.find('_') == language.npos ? '-' : '_');
    std::string script;
    // Four letters in second place are a script. Taking them out moves the region up to index 1:
    // "zh-Hans-CN" leaves "zh" and "CN".
    if (parts.size() > 1 && parts[1].size() == 4) {
        script = parts[1];
        parts.erase(parts.begin() + 1);
    }
    std::string locale(parts[0]);
    if (parts.size() > 1) locale += "_" + std::string(parts[1]);
    // Without a region its place stays empty between two underscores: "zh-Hans" becomes
    // "zh__#Hans".
    if (!script.empty()) locale += (parts.size() > 1 ? "_#" : "__#") + script;
    return locale;
}
} // namespace

std::string SystemInfo::GetApplicationName() {
    return GetApplication().m_Name;
}
std::string SystemInfo::GetApplicationPackage() {
    return GetApplication().m_Package;
}
std::string SystemInfo::GetApplicationVersion() {
    return GetApplication().m_Version;
}
int SystemInfo::GetApplicationVersionCode() {
    return GetApplication().m_VersionCode;
}

std::string SystemInfo::GetDeviceModel() {
    if (!GetDevice().m_Model.empty()) return GetDevice().m_Model;
    utsname system;
    return uname(&system) == 0 ? std::string(system.sysname) + " " + system.machine : "Computer";
}

std::string SystemInfo::GetDeviceName() {
    if (!GetDevice().m_Name.empty()) return GetDevice().m_Name;
    char name[256] = {};
    // One byte less than the buffer holds, so even a name that is cut off ends in a zero.
    return gethostname(name, sizeof name - 1) == 0 ? name : "Computer";
}

std::string SystemInfo::GetOperatingSystem() {
    return Text::Format("Android OS {0} / API-{1} ({2})", GetOperatingSystemVersion(), GetApiLevel(), GetDeviceModel());
}
std::string SystemInfo::GetOperatingSystemVersion() {
    return GetDevice().m_OperatingSystemVersion;
}
int SystemInfo::GetApiLevel() {
    return GetDevice().m_ApiLevel;
}

int SystemInfo::GetMemorySize() {
    if (GetDevice().m_Memory > 0) return GetDevice().m_Memory;
    struct sysinfo machine;
    // Widened before multiplying, then shifted from bytes to MB: 8589934592 bytes give 8192. If
    // the call fails, 1024 is assumed.
    return sysinfo(&machine) == 0 ? int(uint64_t(machine.totalram) * machine.mem_unit >> 20) : 1024;
}

std::string SystemInfo::GetProcessorType() {
    const std::string type = ReadFact("/proc/cpuinfo", "model name");
    return type.empty() ? "Processor" : type;
}
int SystemInfo::GetProcessorCount() {
    return int(std::thread::hardware_concurrency());
}

int64_t SystemInfo::GetUptime() {
    timespec time{};
    // This clock also counts the time that the machine was suspended.
    clock_gettime(CLOCK_BOOTTIME, &time);
    return int64_t(time.tv_sec) * 1000 + time.tv_nsec / 1'000'000;
}

std::string SystemInfo::GetInstallReferrer() {
    return GetDevice().m_InstallReferrer;
}

NetworkKind SystemInfo::GetNetworkKind() {
    // A kind named in the profile decides, and is the only way to get Mobile; the look at the
    // interfaces below gives Local or None.
    if (auto kind = ParseEnum<NetworkKind>(GetDevice().m_Network)) return *kind;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return NetworkKind::None;
    bool isConnected = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        const bool hasAddress =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        // One interface is enough, if it is running, isn't the loopback and has an IPv4 or IPv6
        // address.
        isConnected |= hasAddress && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return isConnected ? NetworkKind::Local : NetworkKind::None;
}

std::string SystemInfo::GetLocale() {
    // The developer's language goes first and is converted; the profile's locale is returned as
    // written, so it must already have Java's form.
    if (!s_Facts->language.empty()) return ToJavaLocale(s_Facts->language);
    if (!GetDevice().m_Locale.empty()) return GetDevice().m_Locale;
    return ReadLocaleOfMachine();
}

bool SystemInfo::UseDevice(std::string_view profile, std::string_view language) {
    s_Facts->language = language;
    if (!profile.empty()) {
        s_Facts->device = Resources::Load<DeviceProfile>("Phone/" + std::string(profile));
        // If the load fails, the device is left null and the screen untouched, so the next
        // GetDevice goes back to "Phone/Device". The language has changed by then.
        if (!s_Facts->device) {
            Log::Error("There is no device 'Phone/{0}'.", profile);
            return false;
        }
    }
    const DeviceProfile& device = GetDevice();
    Screen::SetSize(int(device.m_Size.x), int(device.m_Size.y));
    if (device.m_Density > 0.0f) Screen::SetDensity(device.m_Density);
    const Vector4 margins = device.m_UnsafeMargins;
    Screen::SetUnsafeMargins({margins.x, margins.y, margins.z, margins.w});
    return true;
}

} // namespace Engine
