#pragma once
// Where something stands inside the room that it has.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"

namespace Engine {

enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
inline EnumMembers MembersOf(Alignment) {
    return {{"UpperLeft", 0},  {"UpperCenter", 1},  {"UpperRight", 2}, {"MiddleLeft", 3}, {"MiddleCenter", 4},
            {"MiddleRight", 5}, {"LowerLeft", 6},   {"LowerCenter", 7}, {"LowerRight", 8}};
}
// The shares of the free room that lie to its left and above it.
inline Vector2 RoomBefore(Alignment alignment) {
    return {float(int(alignment) % 3) * 0.5f, float(int(alignment) / 3) * 0.5f};
}

} // namespace Engine
