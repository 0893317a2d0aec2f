#pragma once
// Keeps its object upright however its parents turn: the hand that rides on a turning or tilted hint.

#include "engine/scene/Component.h"

class KeepUpright : public Engine::Component {
protected:
    void OnEnabled() override { StandUp(); } // it is seen before its first late update
    void OnLateUpdate() override { StandUp(); }

private:
    void StandUp();
};
