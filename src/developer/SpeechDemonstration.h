#pragma once
// Lets the talking friend be seen and heard: he welcomes, and each press of the space key makes him praise.
// For the scene of the same name; M switches the music, Back sends him away.

#include "engine/scene/Component.h"

class SpeechDemonstration : public Engine::Component {
protected:
    void OnStarted() override;
    void OnUpdate() override;
};
