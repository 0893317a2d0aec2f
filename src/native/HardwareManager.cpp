/*
 * Collects the facts about screen, locale, memory and install once, in Initialize, and answers
 * from them later. Orientation, screen size and the support details are read from the engine at
 * each call instead. Initialize ends by asking for the network status, whose answer Device keeps,
 * so IsInternalDevice may change its answer during the run.
 */
#include "native/HardwareManager.h"

#include "engine/base/Text.h"
#include "engine/graphics/device/Screen.h"
#include "engine/phone/Java.h"
#include "engine/phone/SystemInfo.h"
#include "native/Device.h"
#include "native/NativeLocale.h"
#include "save/SaveManager.h"

#include <algorithm>
#include <cmath>
#include <random>

using Engine::Screen;
using Engine::SystemInfo;
namespace Text = Engine::Text;

namespace {

constexpr const char* ZUUID_KEY = "ZUVEK_UNIQUE_USER_ID";
constexpr int RESOLUTION_BASE_1X = 480;
constexpr int RESOLUTION_BASE_2X = 1536;

// In MB.
int GetMemoryOf(DeviceType type) {
    // For Android this is the present device's own memory, so such a comparison sets the device
    // against itself.
    if (type == DeviceType::Android) return SystemInfo::GetMemorySize();
    if (type >= DeviceType::iOSUnknown) return 1024;
    // Each line ends at the last model that has so much.
    constexpr std::pair<DeviceType, int> Steps[] = {
        {DeviceType::iPodTouch2Gen, 128},  {DeviceType::iPad1Gen, 256},           {DeviceType::iPadMini1Gen, 512},
        {DeviceType::iPhoneUnknown, 1024}, {DeviceType::iPadPro10Inch1Gen, 2048}, {DeviceType::iPhoneX, 3072},
        {DeviceType::iPadPro2Gen, 4096}};
    // Takes the first step whose model isn't before the type, so the steps must stay in the enum's
    // order.
    return std::find_if(std::begin(Steps), std::end(Steps), [&](auto step) { return type <= step.first; })->second;
}

// Java's older forms: "in_ID" for Indonesian, and the script behind the country.
std::string RewriteLocale(std::string locale) {
    // Only a whole "in" is changed; a longer code such as "inh" stays.
    if (locale == "in" || locale.starts_with("in_")) locale.replace(0, 2, "id");
    // "zh_CN_#Hans" loses its sign here, then has its last two parts swapped below: "zh_Hans_CN".
    std::erase(locale, '#');
    const std::string upper = Text::Upper(locale);
    if (upper.ends_with("HANS") || upper.ends_with("HANT")) {
        const auto parts = Text::Split(locale, '_');
        if (parts.size() == 3) return Text::Format("{0}_{1}_{2}", parts[0], parts[2], parts[1]);
    }
    return locale;
}

// 32 random digits in groups, of the fourth kind: "f81d4fae-7dec-4a11-9b0c-00a0c91e6bf6".
std::string MakeUniqueId() {
    std::random_device chance;
    std::string id = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& digit : id) {
        if (digit == 'x') digit = "0123456789abcdef"[chance() % 16];
        // The standard fixes the top two bits of this digit, which leaves 8, 9, a or b. The 4 in
        // the pattern is the version and stays.
        if (digit == 'y') digit = "89ab"[chance() % 4];
    }
    return id;
}

} // namespace

void HardwareManager::Initialize() {
    DetectScreen();
    DetectLocale();
    m_HardwareMemory = SystemInfo::GetMemorySize();
    DetectUniqueId();
    Device::UpdateStatus();
}

void HardwareManager::DetectScreen() {
    const int longSide = std::max(Screen::GetWidth(), Screen::GetHeight());
    // The limits belong to the lower class: 480 is still 1X, 1536 still 2X, and 1920 is 4X. Going
    // by the longer side makes turning the device irrelevant.
    m_ScreenResolutionType = longSide <= RESOLUTION_BASE_1X   ? eScreenResolutionType::REZ_1X
                             : longSide <= RESOLUTION_BASE_2X ? eScreenResolutionType::REZ_2X
                                                              : eScreenResolutionType::REZ_4X;
    const float aspect = Screen::GetAspect();
    m_ScreenRatio = aspect > 1.0f ? aspect : 1.0f / aspect;
}

void HardwareManager::DetectLocale() {
    m_HardwareLocale = RewriteLocale(
        Engine::JavaClass("com.HardwareManager.ZuvekHardwareManager").Call<std::string>("GetHardwareLocale"));
}

void HardwareManager::DetectUniqueId() {
    SaveManager& saves = SaveManager::Instance();
    // The key is registered as encrypted before it is first read or written, so that both treat it
    // alike.
    saves.AddEncryptedKey(ZUUID_KEY);
    m_UUID = saves.Load(ZUUID_KEY, "");
    // A stored id is never replaced; a new one is made only when loading gives an empty text.
    if (!m_UUID.empty()) return;
    m_UUID = MakeUniqueId();
    saves.Save(ZUUID_KEY, m_UUID);
    saves.Save();
}

bool HardwareManager::IsInternalDevice() const {
    return Device::IsInternal();
}

bool HardwareManager::IsWorstOrEqualtInMemoryThen(DeviceType type) const {
    // Equal memory counts as worse or equal. Until Initialize has run the device's memory is 0, so
    // every model's amount passes.
    return IsWorstOrEqualInMemoryThen(GetMemoryOf(type));
}
bool HardwareManager::IsLowEndDevice() const {
    return IsWorstOrEqualtInMemoryThen(DeviceType::iPhone4S);
}
bool HardwareManager::IsPortrait() const {
    return Screen::GetOrientation() == Engine::Orientation::Portrait;
}

float HardwareManager::GetDeviceScreenSize() const {
    const float density = Screen::GetDensity();
    // Without a density the size is taken as 1 inch, which makes the device a phone for IsTablet.
    // Otherwise 1600 by 1200 pixels at 200 per inch give 2000 / 200 = 10 inches, a tablet.
    return density == 0.0f ? 1.0f : std::hypot(float(Screen::GetWidth()), float(Screen::GetHeight())) / density;
}
bool HardwareManager::IsTablet() const {
    return GetDeviceScreenSize() > TABLET_MIN_SIZE;
}

std::string HardwareManager::GetOSVersion() const {
    const std::string system = SystemInfo::GetOperatingSystem();
    const std::string version = Text::Replaced(system, "Android OS ", "");
    // "Android OS 9 / API-28" becomes "9 / API-28", then "9". If nothing was replaced, the
    // system's text comes back whole.
    return version == system ? system : version.substr(0, version.find(' '));
}

Engine::OrderedMap<std::string> HardwareManager::GetDeviceInfo() const {
    // An unknown country is given as an empty text, so its entry is there in any case.
    return {{"Model", SystemInfo::GetDeviceModel()},
            {"Operating System", SystemInfo::GetOperatingSystem()},
            {"Processor Count", Text::From(SystemInfo::GetProcessorCount())},
            {"Processor Type", SystemInfo::GetProcessorType()},
            {"Approximate Memory (MB)", Text::From(SystemInfo::GetMemorySize())},
            {"Country Code", NativeLocale::GetCountryCode().value_or("")}};
}
