#pragma once
// Puts the gate before the phone's question for a permission, unless that is granted already. It asks the phone
// nothing itself: that is left to whoever is told of the success. It may be gone before the gate is.

#include "engine/base/Callback.h"
#include "parents/gate/Permissions.h"

class PermissionsAgeGateBuilder {
public:
    struct LocalizationKeys {
        static constexpr const char* PHOTOS_RESTRICTED = "PHOTOS_RESTRICTION_TEXT_ANDROID";
    };

    // A gate that is cancelled tells neither.
    PermissionsAgeGateBuilder(Engine::Callback<> onAgeGateSuccess, Engine::Callback<> onAgeGateFailure,
                              Permissions::eMediaType permissionType);
    void TryGetPermissions();

private:
    Permissions::eMediaType m_Permissions;
    Engine::Callback<> m_OnAgeGateSuccess, m_OnAgeGateFailure;
};
