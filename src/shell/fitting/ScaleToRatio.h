#pragma once
// Gives a flat object, which lies in x and z, the proportions of the picture that it shows.

#include "engine/scene/Component.h"

class ScaleToRatio : public Engine::Component {
protected:
    void OnStarted() override;
};
