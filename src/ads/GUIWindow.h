#pragma once
// The base of a window in the developers' overlay (F1). While the pointer is inside it the game takes no touches.
// Owned by its scene object.

#include "engine/scene/Component.h"

class GUIWindow : public Engine::Component {
protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { EnableTouches(); }

    // None while there is to be no window.
    virtual const char* GetWindowTitle() const = 0;
    virtual void DrawConsoleWindow() = 0;

private:
    void Draw();
    void EnableTouches();
    void DisableTouches();

    bool m_IsPointerInside = false;       // as of the last drawing
    bool m_ConsoleTouchesEnabled = false; // it has taken them from the game
};
