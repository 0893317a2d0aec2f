#pragma once
// For fixtures that show real web pages: frames by the clock, and a finger on the page's links.

#include "engine/base/Time.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/NativeLayer.h"
#include "tests/support/EngineTest.h"

#include <chrono>
#include <thread>

class WebPageTest : public EngineTest {
protected:
    // False if it didn't come true in time.
    bool StepUntil(const std::function<bool()>& condition, double seconds = 70.0) {
        using Clock = std::chrono::steady_clock;
        const auto end = Clock::now() + std::chrono::duration<double>(seconds);
        while (!condition()) {
            if (Clock::now() > end) return false;
            std::this_thread::sleep_for(std::chrono::microseconds(16667));
            Step();
        }
        return true;
    }
    bool WaitForText(const std::string& words) {
        return StepUntil([&] { return Engine::NativeLayer::HasText(words); });
    }
    void TapLink(const std::string& words) {
        ASSERT_TRUE(WaitForText(words)) << words;
        Engine::InputFeed::PressFinger(1, Engine::NativeLayer::FindButton(words).value());
        Engine::InputFeed::LiftFinger(1);
        Step(4);
    }
};
