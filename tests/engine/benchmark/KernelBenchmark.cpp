// Prints what the kernel costs; never fails for being slow. Run it alone: build/play/test_engine_benchmark

#include "tests/support/EngineTest.h"

#include <chrono>
#include <cstdio>

using namespace Engine;

namespace {

// Its x follows game time, so the frames that are measured include the cost of changing
// transforms.
class Busy : public Component {
protected:
    void OnUpdate() override { GetTransform().SetLocalPosition({float(Time::Game()), 0, 0}); }
};

template <class Work>
double MillisecondsOf(Work work) {
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

class Benchmark : public EngineTest {};

TEST_F(Benchmark, TwoThousandObjects) {
    ClassRegistry().Add<Busy>("Busy");
    std::string file = "<Object name='Many'>";
    for (int i = 0; i < 2000; ++i)
        file += "<Object name='One' position='" + Text::From(i) + " 2 3'><Busy/></Object>\n";
    WriteContent("Scenes/Many.scene", file + "</Object>");
    Scenes::Load("Many", LoadMode::Additive);
    // Load was called outside the timing; what is measured is the step that follows it.
    double load = MillisecondsOf([&] { Step(); });
    // Ten frames go by unmeasured, so work left over from loading doesn't weigh on the average.
    Step(10);
    double frames = MillisecondsOf([&] { Step(1000); });
    // The total covers 1000 frames: 250 ms in all is printed as 0.250 ms a frame.
    std::printf("2000 objects: %.1f ms to load, %.3f ms a frame\n", load, frames / 1000);
    EXPECT_EQ(Scenes::FindAll<Busy>().size(), 2000u);
}

} // namespace
