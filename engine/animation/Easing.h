#pragma once
// How a movement gathers speed and loses it, by name.

#include "engine/data/FieldType.h"

namespace Engine {

enum class Ease { Linear, QuadIn, QuadOut, QuadInOut, ExpoIn, ExpoOut };
EnumMembers MembersOf(Ease);

// From the share of the time that has passed to the share of the way, both 0 to 1.
float ApplyEase(Ease ease, float share);

} // namespace Engine
