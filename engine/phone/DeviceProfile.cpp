#include "engine/phone/DeviceProfile.h"

#include "engine/data/Describe.h"

namespace Engine {

void DeviceProfile::Describe(Class<DeviceProfile>& type) {
    type.Base<Asset>()
        .Field("name", &DeviceProfile::m_Name)
        .Field("model", &DeviceProfile::m_Model)
        .Field("operatingSystemVersion", &DeviceProfile::m_OperatingSystemVersion)
        .Field("apiLevel", &DeviceProfile::m_ApiLevel)
        .Field("memory", &DeviceProfile::m_Memory)
        .Field("locale", &DeviceProfile::m_Locale)
        .Field("size", &DeviceProfile::m_Size)
        .Field("density", &DeviceProfile::m_Density)
        .Field("unsafeMargins", &DeviceProfile::m_UnsafeMargins)
        .Field("network", &DeviceProfile::m_Network)
        .Field("installReferrer", &DeviceProfile::m_InstallReferrer);
}

void ApplicationInfo::Describe(Class<ApplicationInfo>& type) {
    type.Base<Asset>()
        .Field("name", &ApplicationInfo::m_Name)
        .Field("package", &ApplicationInfo::m_Package)
        .Field("version", &ApplicationInfo::m_Version)
        .Field("versionCode", &ApplicationInfo::m_VersionCode)
        .Field("reachabilityAddress", &ApplicationInfo::m_ReachabilityAddress)
        .Field("reachabilitySeconds", &ApplicationInfo::m_ReachabilitySeconds);
}

} // namespace Engine
