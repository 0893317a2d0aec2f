/*
 * Enters the phone's types in the given registry, each under a string equal to its C++ name; the
 * two are separate, so a renamed class keeps its old registered name until the string changes too.
 */
#include "engine/phone/RegisterPhone.h"

#include "engine/data/Describe.h"
#include "engine/phone/DeviceProfile.h"
#include "engine/phone/ExpansionSource.h"
#include "engine/phone/PermissionTexts.h"
#include "engine/phone/Reachability.h"

namespace Engine {

void RegisterPhone(ClassRegistry& registry) {
    registry.Add<DeviceProfile>("DeviceProfile");
    registry.Add<ApplicationInfo>("ApplicationInfo");
    registry.Add<PermissionTexts>("PermissionTexts");
    registry.Add<ExpansionSource>("ExpansionSource");
    registry.Add<Reachability>("Reachability");
}

} // namespace Engine
