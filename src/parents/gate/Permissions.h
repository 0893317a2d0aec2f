#pragma once
// What the phone lets the game do only after a grown-up has allowed it.

#include "engine/data/FieldType.h"

class Permissions {
public:
    enum class eMediaType { CAMERA = 0, MIC, CONTACTS, LOCATION, PHONE, SENSORS, SMS, STORAGE, PHOTO };
    enum class eStatusType { UNRESTRICTED = -1, UNKNOWN = 0, GRANTED = 1, DENIED = 2, RESTRICTED = 3 };

    // GRANTED or UNKNOWN: the phone doesn't tell what was refused.
    static eStatusType GetDeviceStatus(eMediaType mediaType);
    // The answer is the name of a status, sent to this method of the scene object of this name.
    static void RequestPermission(eMediaType mediaType, std::string_view callbackObjectName,
                                  std::string_view callbackMethodName);
};

Engine::EnumMembers MembersOf(Permissions::eStatusType);
