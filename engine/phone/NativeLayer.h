#pragma once
// The phone's own layer, above everything that the game draws: questions, the busy spinner, films, web pages. It works
// before any scene, font or language of the game is loaded. While something lies here, the game sees no touches and no
// keys.

#include "engine/base/FrameSystem.h"
#include "engine/phone/NativeSurface.h"

#include <memory>
#include <optional>
#include <string_view>

namespace Engine {

class NativeLayer final : public FrameSystem {
public:
    // The latest lies on top, unless it is to stay below one that is shown.
    static void Show(std::shared_ptr<NativeSurface> surface, const NativeSurface* below = nullptr);
    static void Close(const NativeSurface* surface);
    static bool IsShown(const NativeSurface* surface);
    // None when the game has the screen for itself.
    static std::shared_ptr<NativeSurface> GetTop();

    // For scripts and tests: whether these words are on top, and the middle of the button that bears them.
    static bool HasText(std::string_view words);
    static std::optional<Vector2> FindButton(std::string_view words);
    static bool Press(std::string_view button);

    void BeginFrame() override;
    void Layout() override;
    void Render() override;
};

} // namespace Engine
