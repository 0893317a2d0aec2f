#include "engine/base/Random.h"

#include "engine/base/Static.h"

namespace Engine {

namespace {
struct Generator {
    uint64_t state = 0x853c49e6748fea9bULL;
};
Static<Generator> s_Generator;
} // namespace

void Random::Seed(uint64_t seed) {
    s_Generator->state = seed * 6364136223846793005ULL + 1442695040888963407ULL;
    Next();
}
Random::State Random::GetState() {
    return s_Generator->state;
}
void Random::SetState(State state) {
    s_Generator->state = state;
}

uint32_t Random::Next() {
    uint64_t old = s_Generator->state;
    s_Generator->state = old * 6364136223846793005ULL + 1442695040888963407ULL;
    uint32_t mixed = uint32_t(((old >> 18) ^ old) >> 27);
    uint32_t turn = uint32_t(old >> 59);
    return mixed >> turn | mixed << ((32 - turn) & 31);
}

float Random::Value() {
    return float(Next() >> 8) / float((1u << 24) - 1);
}
float Random::Range(float low, float high) {
    return low + (high - low) * Value();
}
int Random::Range(int low, int high) {
    if (high <= low) return low;
    uint64_t span = uint64_t(int64_t(high) - low);
    return int(low + int64_t(Next() * span >> 32));
}
Vector3 Random::InsideUnitSphere() {
    while (true) {
        Vector3 point(Range(-1.0f, 1.0f), Range(-1.0f, 1.0f), Range(-1.0f, 1.0f));
        if (point.SquareLength() <= 1.0f) return point;
    }
}

} // namespace Engine
