/*
 * Draws numbers from separate sequences, one for each name of an asking function. Next finds the
 * sequence by a hash of that name, or starts one, and advances it. The other draws are built on
 * Next and hand the caller's site on; without that they would all use sequences of their own
 * instead of the caller's.
 */
#include "engine/base/Random.h"

#include "engine/base/Static.h"

#include <algorithm>
#include <string_view>

namespace Engine {

namespace {

Static<Random::State> s_State;

// Spreads what differs in a few bits over all of them.
uint64_t Mix(uint64_t value) {
    value = (value ^ (value >> 30)) * 0xbf58476d1ce4e5b9ULL;
    value = (value ^ (value >> 27)) * 0x94d049bb133111ebULL;
    return value ^ (value >> 31);
}

// The same on every machine. Names are compiled in, so a pointer that was seen is known.
uint64_t FindFunction(const char* name) {
    thread_local const char* s_LastName = nullptr;
    thread_local uint64_t s_LastFunction = 0;
    if (name == s_LastName) return s_LastFunction;
    uint64_t function = 0xcbf29ce484222325ULL;
    for (const char c : std::string_view(name))
        function = (function ^ uint8_t(c)) * 0x100000001b3ULL;
    s_LastName = name;
    return s_LastFunction = function;
}

} // namespace

void Random::Seed(uint64_t seed) {
    s_State->seed = seed;
    s_State->sequences.clear();
}
Random::State Random::GetState() {
    return *s_State;
}
void Random::SetState(State state) {
    *s_State = std::move(state);
}

uint32_t Random::Next(Site site) {
    const uint64_t function = FindFunction(site.function_name());
    auto& sequences = s_State->sequences;
    auto sequence = std::ranges::find(sequences, function, &State::Sequence::function);
    if (sequence == sequences.end()) {
        constexpr size_t UsualNumber = 64;
        sequences.reserve(UsualNumber);
        // The start depends on seed and name alone, not on who asked first.
        sequences.push_back({function, Mix(s_State->seed + Mix(function))});
        sequence = std::prev(sequences.end());
    }
    const uint64_t old = sequence->place;
    sequence->place = old * 6364136223846793005ULL + 1442695040888963407ULL;
    const uint32_t mixed = uint32_t(((old >> 18) ^ old) >> 27);
    const uint32_t turn = uint32_t(old >> 59);
    // With turn 0 the mask makes the left shift 0, since shifting 32 bits by 32 is undefined.
    return mixed >> turn | mixed << ((32 - turn) & 31);
}

float Random::Value(Site site) {
    return float(Next(site) >> 8) / float((1u << 24) - 1);
}
float Random::Range(float low, float high, Site site) {
    return low + (high - low) * Value(site);
}
int Random::Range(int low, int high, Site site) {
    if (high <= low) return low;
    // In 64 bits, because high - low can exceed an int. From 3 to 7 the span is 4, and a draw of
    // 0x80000000 gives 3 + 2 = 5.
    uint64_t span = uint64_t(int64_t(high) - low);
    return int(low + int64_t(Next(site) * span >> 32));
}
Vector3 Random::InsideUnitSphere(Site site) {
    // Points in the cube's corners are drawn again, so one call may use several triples.
    while (true) {
        Vector3 point(Range(-1.0f, 1.0f, site), Range(-1.0f, 1.0f, site), Range(-1.0f, 1.0f, site));
        if (point.SquareLength() <= 1.0f) return point;
    }
}

} // namespace Engine
