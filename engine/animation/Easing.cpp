/*
 * Maps names to eases and bends a share of time into a share of the way; both ends come out
 * exactly 0 and 1.
 */
#include "engine/animation/Easing.h"

namespace Engine {

EnumMembers MembersOf(Ease) {
    return {{"Linear", int(Ease::Linear)},       {"QuadIn", int(Ease::QuadIn)}, {"QuadOut", int(Ease::QuadOut)},
            {"QuadInOut", int(Ease::QuadInOut)}, {"ExpoIn", int(Ease::ExpoIn)}, {"ExpoOut", int(Ease::ExpoOut)}};
}

float ApplyEase(Ease ease, float share) {
    share = Clamp01(share);
    const float left = 1.0f - share;
    switch (ease) {
    case Ease::Linear:
        return share;
    case Ease::QuadIn:
        return share * share;
    case Ease::QuadOut:
        return 1.0f - left * left;
    case Ease::QuadInOut:
        // Two halves that meet at 0.5; 0.75 gives 1 - 2 * 0.0625 = 0.875.
        return share < 0.5f ? 2.0f * share * share : 1.0f - 2.0f * left * left;
    case Ease::ExpoIn:
        // At 0 the power would still be about 0.001.
        return share > 0.0f ? std::exp2(-10.0f * left) : 0.0f;
    case Ease::ExpoOut:
        return share < 1.0f ? 1.0f - std::exp2(-10.0f * share) : 1.0f;
    }
    return share;
}

} // namespace Engine
