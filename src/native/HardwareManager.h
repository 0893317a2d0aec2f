#pragma once
// The facts about the device to which the game fits its content: screen, memory, language, the install's id.
// Made on first use, kept for the whole run; what can't change is found out once.

#include "core/singletons/Singleton.h"
#include "engine/base/Value.h"
#include "native/DeviceType.h"

#include <string>

class HardwareManager : public Singleton<HardwareManager> {
public:
    enum class eScreenResolutionType { REZ_1X, REZ_2X, REZ_4X };

    static constexpr float TABLET_MIN_SIZE = 6.0f; // inches
    static constexpr float RATIO_16_9 = 1.7777f;
    static constexpr float RATIO_3_2 = 1.5f;
    static constexpr float RATIO_4_3 = 1.3333f;

    void Initialize() override;

    bool IsInternalDevice() const;
    // The longer side by the shorter one: 1 or more, however the device is held.
    float ScreenRatio() const { return m_ScreenRatio; }
    eScreenResolutionType ScreenResolutionType() const { return m_ScreenResolutionType; }
    const std::string& HardwareLocale() const { return m_HardwareLocale; } // "fr_CA", "zh_Hans_CN"
    std::string HardwareLanguage() const { return "EN"; }                  // whatever the locale
    // Tells this install from all others, and survives restarts.
    const std::string& UUID() const { return m_UUID; }

    bool IsRunning1xResolution() const { return m_ScreenResolutionType == eScreenResolutionType::REZ_1X; }
    bool IsRunning2xResolution() const { return m_ScreenResolutionType == eScreenResolutionType::REZ_2X; }
    bool IsRunning4xResolution() const { return m_ScreenResolutionType == eScreenResolutionType::REZ_4X; }
    // Whether this device has as much memory as that one, or less.
    bool IsWorstOrEqualtInMemoryThen(DeviceType type) const;
    bool IsWorstOrEqualInMemoryThen(int memorySize) const { return memorySize >= m_HardwareMemory; }
    bool IsLowEndDevice() const;
    bool IsPortrait() const;

    // This build is for Android alone.
    DeviceType HardwareDeviceType() const { return DeviceType::Android; }
    bool DeviceHasCamera() const { return true; }
    bool IsIPhoneOrIPod() const { return false; }
    float iOSVersion() const { return 0.0f; }

    float GetDeviceScreenSize() const; // inches from corner to corner
    bool IsTablet() const;
    std::string GetOSVersion() const;
    // For the support mail: "Model", "Operating System" …
    Engine::OrderedMap<std::string> GetDeviceInfo() const;

private:
    void DetectScreen();
    void DetectLocale();
    void DetectUniqueId();

    eScreenResolutionType m_ScreenResolutionType = eScreenResolutionType::REZ_1X;
    float m_ScreenRatio = 1.0f;
    std::string m_HardwareLocale;
    int m_HardwareMemory = 0; // MB
    std::string m_UUID;
};
