#include "engine/app/Stats.h"

#include "engine/base/Allocations.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Device.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <chrono>
#include <sys/resource.h>

namespace Engine {

namespace {

// A screen is running, not loading, when no object has come or gone for this many frames.
constexpr int64_t CalmFrames = 30;

const auto s_ProgramStart = std::chrono::steady_clock::now();

double MillisecondsSinceStart() {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - s_ProgramStart).count();
}

float At(std::vector<float> values, double share) {
    if (values.empty()) return 0.0f;
    auto place = values.begin() + std::ptrdiff_t(double(values.size() - 1) * share);
    std::nth_element(values.begin(), place, values.end());
    return *place;
}

} // namespace

void Stats::BeginFrame() {
    m_FrameStart = MillisecondsSinceStart();
    m_AllocationsBefore = CountAllocations();
}

void Stats::EndFrame() {
    const int64_t allocations = CountAllocations() - m_AllocationsBefore;
    const double now = MillisecondsSinceStart();
    if (m_FrameTimes.empty()) m_FirstFrame = now;
    m_FrameTimes.push_back(float(now - m_FrameStart));
    m_MostDrawCalls = std::max(m_MostDrawCalls, Device::GetLastFrame().drawCalls);
    if (Time::Frame() - World::GetLastChange() >= CalmFrames)
        m_MostAllocations = std::max(m_MostAllocations, allocations);
}

std::string Stats::ToJson() const {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    auto rounded = [](double value) { return Text::From(double(int64_t(value * 100 + 0.5)) / 100); };
    return "{\"first_frame_ms\": " + rounded(m_FirstFrame) +
           ", \"frame_ms_median\": " + rounded(At(m_FrameTimes, 0.5)) +
           ", \"frame_ms_p99\": " + rounded(At(m_FrameTimes, 0.99)) +
           ", \"draw_calls_max\": " + Text::From(m_MostDrawCalls) +
           ", \"allocations_per_frame_max\": " + Text::From(m_MostAllocations) +
           ", \"objects\": " + Text::From(World::CountObjects()) +
           ", \"peak_memory_mb\": " + Text::From(usage.ru_maxrss / 1024) +
           ", \"errors\": " + Text::From(Log::CountErrors()) + "}";
}

} // namespace Engine
