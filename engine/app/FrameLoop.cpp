#include "engine/app/FrameLoop.h"

#include "engine/app/RegisterEngine.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"
#include "engine/base/Time.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

// The parts of a frame guard the game's code that they call. What gets through all the same ends only that part's work.
template <class Work>
void Guard(const char* part, Work work) {
    try {
        work();
    } catch (...) {
        Log::CurrentException(part);
    }
}

} // namespace

FrameLoop::FrameLoop() {
    RegisterEngine();
}

FrameLoop::~FrameLoop() {
    World::Quit();
    Jobs::Finish();
    while (!m_Systems.empty())
        m_Systems.pop_back();
    ForgetStatics();
}

void FrameLoop::Step(double seconds) {
    auto tellSystems = [this](const char* part, void (FrameSystem::*work)()) {
        for (const auto& system : m_Systems)
            Guard(part, [&] { (system.get()->*work)(); });
    };
    Time::Advance(seconds);
    Guard("The log's listeners", Log::DeliverFromOtherThreads);
    Jobs::DeliverAnswers();
    Guard("A scene's loading", Scenes::FinishLoads);
    World::RunStarts();
    tellSystems("The frame's beginning", &FrameSystem::BeginFrame);
    World::RunPhysicsSteps();
    World::RunUpdates();
    World::RunRoutines(WaitPhase::Frame);
    tellSystems("Clips and tweens", &FrameSystem::AfterRoutines);
    World::RunLateUpdates();
    Guard("A scene's unloading", Scenes::FinishUnloads);
    World::DestroyGoing();
    tellSystems("The layout", &FrameSystem::Layout);
    tellSystems("Drawing", &FrameSystem::Render);
    World::RunRoutines(WaitPhase::EndOfFrame);
    tellSystems("The frame's end", &FrameSystem::EndFrame);
}

} // namespace Engine
