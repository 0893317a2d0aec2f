#pragma once
// The corner with the pause button that step screens slide in and out. It lives below the recipe manager while a recipe
// is played.

#include "core/InterpolationAnimation.h"

#include <vector>

class LocalizedText;
namespace Engine {
class BoxCollider;
}

class PausePanelController : public Engine::Component {
public:
    static PausePanelController& Instance();
    static bool IsInstanceNull(); // never makes one

    bool IsHidden() const;
    void Show();
    void Hide();
    void HideImmediately();
    void UpdateLocalizedText();
    // Its next Show makes a new one.
    void UnloadPausePanel();
};
