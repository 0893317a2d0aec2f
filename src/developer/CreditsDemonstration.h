#pragma once
// Starts the roll of credits beside it, and counts its rounds for scripts: the probe "rounds".
// Stands in the scene of its name.

#include "engine/scene/Component.h"

class CreditsDemonstration : public Engine::Component {
protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    int m_Rounds = 0;
};
