/*
 * Passes questions about permissions to a Java class, keeps the game's own note of each status in
 * the save, and tells where the phone's popup stands. The two records are separate: nothing here
 * copies the phone's answer into the saved status. The popup's place isn't measured but worked out
 * from fixed sizes and the view of the interface's camera.
 */
#include "parents/gate/Permissions.h"

#include "engine/graphics/renderers/Camera.h"
#include "engine/phone/Java.h"
#include "save/SaveManager.h"
#include "shell/cameras/CameraManager.h"

#include <algorithm>

static constexpr const char* JavaName = "com.Permissions.Permissions";
// With three lines of text, for a screen whose shorter side has 768 units. The button's bounds are wider than the
// window, so that what points at it stays beside that.
static constexpr Engine::Bounds WINDOW_BOUNDS{{}, Engine::Vector3(600.0f, 370.0f, 1.0f) * 0.5f};
static constexpr Engine::Bounds BUTTON_BOUNDS{{0.0f, -18.0f, 0.0f}, Engine::Vector3(640.0f, 74.0f, 1.0f) * 0.5f};

// Scales by the shorter side of the view, so that landscape and portrait give the same window. A
// view of 1024 by 768 gives a unit of 1 and a window of 600 by 370; a shorter side of 384 gives
// 0.5 and 300 by 185. The center is scaled too, which keeps the button at its place within the
// window.
static Engine::Bounds AsSeenByCamera(Engine::Bounds bounds) {
    const Engine::Camera* camera = CameraManager::Instance().GUICamera();
    const Engine::Vector3 size = camera->ViewportToWorld({1, 1, 0}) - camera->ViewportToWorld({0, 0, 0});
    const float unit = std::min(size.x, size.y) / 768.0f;
    return {bounds.center * unit, bounds.extents * unit};
}

// The numbers repeat the order of eMediaType by hand and must follow it. The names become part of
// the save keys, so a renamed member would lose its saved status.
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
    // For MIC the key is MIC_ZUVEK_PERMISSION_STATUS. SetZuvekStatus must build it the same way,
    // or a saved status would read as UNKNOWN.
    const std::string key = Engine::EnumToText(mediaType) + ZUVEK_STATUS_SAVE_KEY_SUFFIX;
    return eStatusType(SaveManager::Instance().Load(key, int(eStatusType::UNKNOWN)));
}

void Permissions::SetZuvekStatus(eMediaType mediaType, eStatusType status) {
    // Saved as a bare number, so the values of eStatusType must stay as they are.
    SaveManager::Instance().Save(Engine::EnumToText(mediaType) + ZUVEK_STATUS_SAVE_KEY_SUFFIX, int(status));
}

Engine::Bounds Permissions::NativePopupBounds() {
    return AsSeenByCamera(WINDOW_BOUNDS);
}

Engine::Bounds Permissions::NativeOkButtonBounds() {
    return AsSeenByCamera(BUTTON_BOUNDS);
}
