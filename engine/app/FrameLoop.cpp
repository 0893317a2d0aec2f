#include "engine/app/FrameLoop.h"

#include "engine/app/RegisterEngine.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"
#include "engine/base/Time.h"
#include "engine/scene/World.h"

namespace Engine {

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
    Time::Advance(seconds);
    Log::DeliverFromOtherThreads();
    Jobs::DeliverAnswers();
    Scenes::FinishLoads();
    World::RunStarts();
    for (const auto& system : m_Systems)
        system->BeginFrame();
    World::RunPhysicsSteps();
    World::RunUpdates();
    World::RunRoutines(WaitPhase::Frame);
    for (const auto& system : m_Systems)
        system->AfterRoutines();
    World::RunLateUpdates();
    Scenes::FinishUnloads();
    World::DestroyGoing();
    for (const auto& system : m_Systems)
        system->Layout();
    for (const auto& system : m_Systems)
        system->Render();
    World::RunRoutines(WaitPhase::EndOfFrame);
    for (const auto& system : m_Systems)
        system->EndFrame();
}

} // namespace Engine
