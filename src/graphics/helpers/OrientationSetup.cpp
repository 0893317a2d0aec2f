/*
 * Limits the sides to which a phone's screen may turn. UpdateOrientation passes the allowed sides
 * to the engine's rotation and, if the shown side isn't one of them, forces the first allowed one.
 * The routine lifts that force two seconds later, which leaves the screen free among the allowed
 * sides.
 */
#include "graphics/helpers/OrientationSetup.h"

#include "engine/data/Describe.h"
#include "engine/phone/Java.h"
#include "engine/phone/Rotation.h"

#include <algorithm>

namespace Rotation = Engine::Rotation;
using Rotation::Side;

static constexpr float SecondsUntilAutoRotation = 2.0f;

// The one to turn to comes first.
static std::vector<Side> GetSides(OrientationSetup::Orientation allowed) {
    using enum OrientationSetup::Orientation;
    switch (allowed) {
    case LandscapeBoth:
        return {Side::LandscapeLeft, Side::LandscapeRight};
    case PortraitBoth:
        return {Side::Portrait, Side::PortraitUpsideDown};
    case LandscapeLeft:
        return {Side::LandscapeLeft};
    case LandscapeRight:
        return {Side::LandscapeRight};
    case Portrait:
        return {Side::Portrait};
    case PortraitUpsideDown:
        return {Side::PortraitUpsideDown};
    case All:
        break;
    }
    // Reached for All and for a value outside the enum, so the list is never empty and
    // UpdateOrientation can rely on its front().
    return {Side::LandscapeLeft, Side::LandscapeRight, Side::Portrait, Side::PortraitUpsideDown};
}

void OrientationSetup::Describe(Engine::Class<OrientationSetup>& type) {
    type.Field("allowedOrientation", &OrientationSetup::m_AllowedOrientation);
}

int OrientationSetup::GetScreenOrientation() {
    return Engine::JavaClass("com.Core.OrientationInfo")
        .Call<int>("GetScreenOrientation", Engine::JavaObject::GetCurrentActivity());
}

void OrientationSetup::SetAllowedOrientation(Orientation allowedOrientation) {
    m_AllowedOrientation = allowedOrientation;
    UpdateOrientation();
}

void OrientationSetup::UpdateOrientation() {
    // Without this, the routine of a call 1.5 seconds ago would lift the new force after half a
    // second.
    StopRoutines("AutoRotateTimeout");
    Rotation::Force(std::nullopt);
    const std::vector<Side> sides = GetSides(m_AllowedOrientation);
    const auto isAllowed = [&](Side side) { return std::ranges::find(sides, side) != sides.end(); };
    // All four are set, so a side that an earlier call allowed is taken back.
    for (const Side side : GetSides(Orientation::All))
        Rotation::Allow(side, isAllowed(side));
    // A device that is held in an allowed way is followed already.
    if (!isAllowed(Rotation::GetShownSide())) Rotation::Force(sides.front());
    StartRoutine(AutoRotateTimeout(), "AutoRotateTimeout");
}

Engine::Routine OrientationSetup::AutoRotateTimeout() {
    co_await Engine::Seconds(SecondsUntilAutoRotation);
    Rotation::Force(std::nullopt);
}
