#pragma once
// Which way round the game asks its phone to show it. Kept for the run.
// A window can't be turned: the wish is kept and answered, but the window's shape alone says how the device is held.

#include <optional>

namespace Engine::Rotation {

enum class Side { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown };

Side GetHeldSide();
Side GetShownSide();
// None lets the picture follow the device, as far as that is allowed.
void Force(std::optional<Side> side);
void Allow(Side side, bool isAllowed);

} // namespace Engine::Rotation
