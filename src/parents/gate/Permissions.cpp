#include "parents/gate/Permissions.h"

#include "engine/phone/Java.h"

static constexpr const char* JavaName = "com.Permissions.Permissions";

Engine::EnumMembers MembersOf(Permissions::eStatusType) {
    using enum Permissions::eStatusType;
    return {{"UNRESTRICTED", int(UNRESTRICTED)},
            {"UNKNOWN", int(UNKNOWN)},
            {"GRANTED", int(GRANTED)},
            {"DENIED", int(DENIED)},
            {"RESTRICTED", int(RESTRICTED)}};
}

Permissions::eStatusType Permissions::GetDeviceStatus(eMediaType mediaType) {
    const bool isGranted = Engine::JavaClass(JavaName).Call<bool>("CheckPermission", int(mediaType));
    return isGranted ? eStatusType::GRANTED : eStatusType::UNKNOWN;
}

void Permissions::RequestPermission(eMediaType mediaType, std::string_view callbackObjectName,
                                    std::string_view callbackMethodName) {
    Engine::JavaClass(JavaName).Call("RequestPermission", int(mediaType), callbackObjectName, callbackMethodName);
}
