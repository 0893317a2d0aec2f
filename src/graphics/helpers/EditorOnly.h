#pragma once
// Notes and guides of a scene's author: its object is gone the moment it is made.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

class EditorOnly : public Engine::Component {
protected:
    void OnCreated() override;
};
