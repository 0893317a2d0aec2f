#pragma once
// Notes and guides of a scene's author: its object is gone as soon as the game runs.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

class EditorOnly : public Engine::Component {
protected:
    void OnCreated() override;
};
