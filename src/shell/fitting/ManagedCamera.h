#pragma once
// Registers the camera beside it under a name, as long as it is there.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

#include <string>

class ManagedCamera : public Engine::Component {
public:
    static void Describe(Engine::Class<ManagedCamera>& type);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    std::string m_CameraName;
};
