/*
 * Answers which side is held, from the window's shape, and which is shown, from that and the
 * game's wishes in one static record.
 */
#include "engine/phone/Rotation.h"

#include "engine/base/Static.h"
#include "engine/graphics/device/Screen.h"

namespace Engine::Rotation {

namespace {

struct Wishes {
    std::optional<Side> lastForced;
    bool isForced = false;
    bool isForbidden[4] = {};
};
Static<Wishes> s_Wishes;

} // namespace

Side GetHeldSide() {
    return Screen::GetOrientation() == Orientation::Portrait ? Side::Portrait : Side::LandscapeLeft;
}

Side GetShownSide() {
    const Side held = GetHeldSide();
    // With nothing ever forced, even a forbidden held side is the answer.
    return s_Wishes->isForced || s_Wishes->isForbidden[int(held)] ? s_Wishes->lastForced.value_or(held) : held;
}

void Force(std::optional<Side> side) {
    s_Wishes->isForced = side.has_value();
    // Kept when forcing ends: it is still the fallback for a forbidden side.
    if (side) s_Wishes->lastForced = side;
}

void Allow(Side side, bool isAllowed) {
    s_Wishes->isForbidden[int(side)] = !isAllowed;
}

} // namespace Engine::Rotation
