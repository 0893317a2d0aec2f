#include "parents/gate/Permissions.h"

#include "engine/phone/Java.h"
#include "save/SaveManager.h"

static constexpr const char* JavaName = "com.Permissions.Permissions";
static constexpr Engine::Bounds IPAD_WINDOW_BOUNDS{{0.55f, 0.2f, 0.0f}, Engine::Vector3(269.99f, 126.3f, 1.0f) * 0.5f};
static constexpr Engine::Bounds IPAD_BUTTON_BOUNDS{{68.2f, -40.4f, 0.0f}, Engine::Vector3(135.4f, 44.6f, 1.0f) * 0.5f};

Engine::EnumMembers MembersOf(Permissions::eMediaType) {
    return {{"CAMERA", 0},  {"MIC", 1}, {"CONTACTS", 2}, {"LOCATION", 3}, {"PHONE", 4},
            {"SENSORS", 5}, {"SMS", 6}, {"STORAGE", 7},  {"PHOTO", 8}};
}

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

bool Permissions::AreRequiredPermissionsGranted() {
    return Engine::JavaClass(JavaName).Call<bool>("AreRequiredPermissionsGranted");
}

Permissions::eStatusType Permissions::GetZuvekStatus(eMediaType mediaType) {
    const std::string key = Engine::EnumToText(mediaType) + ZUVEK_STATUS_SAVE_KEY_SUFFIX;
    return eStatusType(SaveManager::Instance().Load(key, int(eStatusType::UNKNOWN)));
}

void Permissions::SetZuvekStatus(eMediaType mediaType, eStatusType status) {
    SaveManager::Instance().Save(Engine::EnumToText(mediaType) + ZUVEK_STATUS_SAVE_KEY_SUFFIX, int(status));
}

Engine::Bounds Permissions::NativePopupBounds() {
    return IPAD_WINDOW_BOUNDS;
}

Engine::Bounds Permissions::NativeOkButtonBounds() {
    return IPAD_BUTTON_BOUNDS;
}
