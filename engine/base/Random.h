#pragma once
// The one source of chance of the whole game. Its state can be read and put back, so that every run can be repeated.
// Each function that asks has a sequence of its own: one more sparkle moves no berry.

#include "engine/base/Math.h"

#include <cstdint>
#include <source_location>
#include <vector>

namespace Engine {

class Random {
public:
    using Site = std::source_location;

    class State {
    public:
        friend bool operator==(const State&, const State&) = default;

    private:
        friend class Random;
        struct Sequence {
            uint64_t function = 0, place = 0;
            friend bool operator==(const Sequence&, const Sequence&) = default;
        };
        uint64_t seed = 0;
        std::vector<Sequence> sequences; // in the order in which they were first asked
    };

    static void Seed(uint64_t seed);
    static State GetState();
    static void SetState(State state);

    static uint32_t Next(Site site = Site::current());
    static float Value(Site site = Site::current());                        // both 0 and 1 can come
    static float Range(float low, float high, Site site = Site::current()); // both ends can come
    static int Range(int low, int high, Site site = Site::current()); // high never comes; an empty range gives low
    static Vector3 InsideUnitSphere(Site site = Site::current());
};

} // namespace Engine
