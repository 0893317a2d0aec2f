#pragma once
// Leads from a scene that came before the game into its start scene. Stands in the scene of its name.

#include "engine/scene/Component.h"

class AppLauncher : public Engine::Component {
protected:
    void OnStarted() override;
};
