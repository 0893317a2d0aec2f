#pragma once
// Lets fingers reach what the camera beside it shows.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

class CameraSetup : public Engine::Component {
public:
    static void Describe(Engine::Class<CameraSetup>& type);

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    bool m_AddToTouchManager = false;
};
