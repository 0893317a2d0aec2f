#pragma once
// What the phone lets the game do only after a grown-up has allowed it. A child's tap goes through
// PermissionsAgeGateBuilder first.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"

class Permissions {
public:
    enum class eMediaType { CAMERA = 0, MIC, CONTACTS, LOCATION, PHONE, SENSORS, SMS, STORAGE, PHOTO };
    enum class eStatusType { UNRESTRICTED = -1, UNKNOWN = 0, GRANTED = 1, DENIED = 2, RESTRICTED = 3 };
    static constexpr const char *PERMISSION_CALLBACK_GRANTED = "GRANTED", *PERMISSION_CALLBACK_DENIED = "DENIED";
    static constexpr const char* PERMISSION_CALLBACK_UNRESTRICTED = "UNRESTRICTED";
    static constexpr const char* ZUVEK_STATUS_SAVE_KEY_SUFFIX = "_ZUVEK_PERMISSION_STATUS";

    // GRANTED or UNKNOWN: the phone doesn't tell what was refused.
    static eStatusType GetDeviceStatus(eMediaType mediaType);
    // The answer is the name of a status, sent to this method of the scene object of this name.
    static void RequestPermission(eMediaType mediaType, std::string_view callbackObjectName,
                                  std::string_view callbackMethodName);
    static bool AreRequiredPermissionsGranted();
    static void GoToPrivacySettings() {} // this phone has no such page

    // What the game has noted for itself; it survives a restart.
    static eStatusType GetZuvekStatus(eMediaType mediaType);
    static void SetZuvekStatus(eMediaType mediaType, eStatusType status);

    // Where the phone's question and its OK stand, as the interface's camera sees it.
    static Engine::Bounds NativePopupBounds();
    static Engine::Bounds NativeOkButtonBounds();
};

Engine::EnumMembers MembersOf(Permissions::eMediaType);
Engine::EnumMembers MembersOf(Permissions::eStatusType);
