#pragma once
// The question whether the player's parents like the game, as screens ask for it. Whoever asks it sets itself as a
// service (see CoreServices).

class IRateThisApp {
public:
    virtual ~IRateThisApp() = default;
    // Another recipe was played to its end. True if that was the moment to ask.
    virtual bool TriggerPopup() = 0;
};
