/*
 * Runs the success callback at once if the phone has granted the permission, and otherwise shows
 * an age gate that is handed both callbacks.
 */
#include "parents/gate/PermissionsAgeGateBuilder.h"

#include "parents/gate/AgeGateBuilder.h"

PermissionsAgeGateBuilder::PermissionsAgeGateBuilder(Engine::Callback<> onAgeGateSuccess,
                                                     Engine::Callback<> onAgeGateFailure,
                                                     Permissions::eMediaType permissionType)
    : m_Permissions(permissionType), m_OnAgeGateSuccess(std::move(onAgeGateSuccess)),
      m_OnAgeGateFailure(std::move(onAgeGateFailure)) {}

void PermissionsAgeGateBuilder::TryGetPermissions() {
    // Moved into locals first, so that the builder holds neither callback when one of them runs.
    // It also makes a builder good for one call.
    const auto onSuccess = std::exchange(m_OnAgeGateSuccess, nullptr);
    const auto onFailure = std::exchange(m_OnAgeGateFailure, nullptr);
    if (Permissions::GetDeviceStatus(m_Permissions) != Permissions::eStatusType::UNKNOWN) return onSuccess();
    AgeGateBuilder gate;
    gate.NoteMessage = m_Permissions == Permissions::eMediaType::PHOTO ? LocalizationKeys::PHOTOS_RESTRICTED : "";
    gate.Succeeded().Add(onSuccess);
    gate.Failed().Add(onFailure);
    gate.ShowAgeGate();
}
