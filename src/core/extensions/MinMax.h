#pragma once
// A range of numbers, authored as its two ends, from which one is picked by chance or by share.

#include "engine/base/Math.h"
#include "engine/base/Random.h"

template <class T>
struct MinMax {
    template <class Type>
    static void Describe(Type& type) {
        type.Field("min", &MinMax::Min).Field("max", &MinMax::Max);
    }

    T Min{}, Max{};

    // The upper end comes for floats only.
    T GetRandomValue() const { return Engine::Random::Range(Min, Max); }
    float Lerp(float ratio) const { return Engine::Lerp(float(Min), float(Max), ratio); }
};

using MinMaxFloat = MinMax<float>;
using MinMaxInt = MinMax<int>;
