#pragma once
// The one source of chance of the whole game. Its state can be read and put back, so that every run can be repeated.

#include "engine/base/Math.h"

#include <cstdint>

namespace Engine {

class Random {
public:
    using State = uint64_t;

    static void Seed(uint64_t seed);
    static State GetState();
    static void SetState(State state);

    static uint32_t Next();
    static float Value();                      // both 0 and 1 can come
    static float Range(float low, float high); // both ends can come
    static int Range(int low, int high);       // high never comes; an empty range gives low
    static Vector3 InsideUnitSphere();
};

} // namespace Engine
