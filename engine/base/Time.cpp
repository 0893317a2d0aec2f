/*
 * Keeps one set of clock values for all callers: Advance writes a frame's times in one go, and the
 * getters return them unchanged until its next call.
 */
#include "engine/base/Time.h"

#include "engine/base/Static.h"

#include <algorithm>

namespace Engine {

namespace {
constexpr double LongestFrame = 0.33;

struct Clock {
    double delta = 0.0, unscaledDelta = 0.0, game = 0.0, real = 0.0;
    int64_t frame = 0;
    float scale = 1.0f;
};
Static<Clock> s_Clock;
} // namespace

float Time::Delta() {
    return float(s_Clock->delta);
}
float Time::UnscaledDelta() {
    return float(s_Clock->unscaledDelta);
}
double Time::Game() {
    return s_Clock->game;
}
double Time::Real() {
    return s_Clock->real;
}
int64_t Time::Frame() {
    return s_Clock->frame;
}
float Time::Scale() {
    return s_Clock->scale;
}
void Time::SetScale(float scale) {
    // A scale below 0 would make game time run backwards.
    s_Clock->scale = std::max(scale, 0.0f);
}

void Time::Advance(double seconds) {
    Clock& clock = *s_Clock;
    clock.unscaledDelta = seconds;
    // The limit comes before the scale: a frame of 0.5 s at scale 0.5 gives 0.33 * 0.5 = 0.165,
    // while real time grows by 0.5.
    clock.delta = std::min(seconds, LongestFrame) * clock.scale;
    clock.game += clock.delta;
    clock.real += seconds;
    ++clock.frame;
}

} // namespace Engine
