#pragma once
// For scenes that are drawn by a camera of their own: the game's main camera rests meanwhile.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

class GameScene : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;
};
