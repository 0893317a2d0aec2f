#pragma once
// A component that hears the pause's events while it is enabled.

#include "engine/scene/Component.h"

class PausableBehaviour : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void OnPaused() = 0;
    virtual void OnResumed() = 0;
};
