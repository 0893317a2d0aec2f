#pragma once
// Lets one of the game's two cameras show the canvas beside it.
// Owned by the object that it stands on.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

enum class eCameraTypes { MAIN, GUI };
inline Engine::EnumMembers MembersOf(eCameraTypes) {
    return {{"MAIN", 0}, {"GUI", 1}};
}

class ZuvekUICanvasSetup : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekUICanvasSetup>& type);

protected:
    void OnEnabled() override;

private:
    eCameraTypes m_CameraToAttachTo = eCameraTypes::MAIN;
};
