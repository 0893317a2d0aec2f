#pragma once
// Shows the picture that bears the name of its object's template: one template for each picture, all alike.

#include "engine/scene/Component.h"

class SpriteSelector : public Engine::Component {
protected:
    void OnStarted() override;
};
