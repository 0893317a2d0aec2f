#pragma once
// The button that leads to the maker's other games, as screens ask for it. Whoever shows it sets itself as a service
// (see CoreServices).

#include "engine/base/Event.h"

#include <string_view>

class IMoreApps {
public:
    virtual ~IMoreApps() = default;
    // Only where that place's rules allow it.
    virtual void ShowMoreAppsButton(std::string_view location, std::string_view templatePath) = 0;
    virtual void HideMoreAppsButton() = 0;
    // Without a movement. It may also forget where the button was last shown.
    virtual void HideMoreAppsButtonImmediately(bool clearCache) = 0;
    // Asks anew which places have one.
    virtual void LoadConfiguration() = 0;

    // The page itself, for a caller that has asked the gate; and when it opens and closes, whoever asked for it.
    virtual void OpenMoreApps() = 0;
    Engine::Event<> OnMoreAppsTapped, OnMoreAppsFinished;
};
