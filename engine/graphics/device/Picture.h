#pragma once
// The one picture that all cameras share. It stays from frame to frame, so that a camera that clears nothing draws on
// what was there, and it is copied to the window at the end of each frame.

#include "engine/graphics/device/RenderTexture.h"

namespace Engine {

class Picture {
public:
    // As large as the screen. What was drawn before the size changed is stretched.
    static const std::shared_ptr<RenderTexture>& Get();
    // Draws it anew through a material, which gets it as its main texture.
    static void Filter(Material& material);

    // For what lies over the game: it draws into this copy, which is shown until the cameras' own picture is back.
    static RenderTexture& Cover();
    static void Uncover();

    // Off for a frame that nobody will look at: the cameras leave it as it is.
    static bool IsWanted();
    static void SetWanted(bool isWanted);

    // For the window.
    static void CopyToWindow();
};

} // namespace Engine
