/*
 * Keeps a list of number tweens and calls each running one's step with its present value once a
 * frame. Start adds to the list, Stop marks by owner, and AdvanceAll moves those that are neither
 * over nor paused and then removes what is over. Callbacks may start or stop tweens, so nothing is
 * erased while they run.
 */
#include "engine/animation/FloatTweens.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"

#include <memory>
#include <vector>

namespace Engine {

namespace {

struct FloatTween {
    Ref<Object> owner;
    float from, to, seconds;
    Ease ease;
    Callback<float> step;
    Callback<> completed;
    float passed = 0.0f;
    bool isOver = false, isPaused = false;
};
Static<std::vector<std::unique_ptr<FloatTween>>> s_Tweens;

void Advance(FloatTween& tween, float seconds) {
    tween.passed += seconds;
    // With 0 seconds this holds at once, so the division below isn't reached.
    const bool isLast = tween.passed >= tween.seconds;
    const float share = isLast ? 1.0f : ApplyEase(tween.ease, tween.passed / tween.seconds);
    tween.step(isLast ? tween.to : tween.from + (tween.to - tween.from) * share);
    // The step may have stopped its own owner's tweens; then nothing completes.
    if (!isLast || tween.isOver) return;
    tween.isOver = true; // the callback may start the next one
    tween.completed();
}

} // namespace

void FloatTweens::Start(Object& owner, float from, float to, float seconds, Ease ease, Callback<float> step,
                        Callback<> completed) {
    auto tween = std::make_unique<FloatTween>();
    *tween = {&owner, from, to, seconds, ease, std::move(step), std::move(completed)};
    s_Tweens->push_back(std::move(tween));
}

void FloatTweens::Stop(const Object& owner) {
    for (const auto& tween : *s_Tweens)
        if (tween->owner == &owner) tween->isOver = true;
}

void FloatTweens::PauseAll() {
    for (const auto& tween : *s_Tweens)
        tween->isPaused = true;
}
void FloatTweens::ResumeAll() {
    for (const auto& tween : *s_Tweens)
        tween->isPaused = false;
}

void FloatTweens::AdvanceAll(float seconds) {
    auto& tweens = *s_Tweens;
    // Tweens that a callback adds wait for the next call. Each has its own allocation, so the
    // present one stays put while the vector grows.
    for (size_t i = 0, count = tweens.size(); i < count; ++i) {
        FloatTween& tween = *tweens[i];
        if (tween.isOver || tween.isPaused) continue;
        try {
            if (tween.owner)
                Advance(tween, seconds);
            else
                tween.isOver = true;
        } catch (...) {
            // A callback that throws ends its tween but not the others.
            tween.isOver = true;
            Log::CurrentException("A tweened number");
        }
    }
    std::erase_if(tweens, [](const auto& tween) { return tween->isOver; });
}

} // namespace Engine
