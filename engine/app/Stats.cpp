#include "engine/app/Stats.h"

#include "engine/base/Allocations.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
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
// Of the present frame.
double s_MillisecondsAside = 0.0;
int64_t s_AllocationsAside = 0;

double MillisecondsSinceStart() {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - s_ProgramStart).count();
}

float At(std::vector<float> values, double share) {
    if (values.empty()) return 0.0f;
    auto place = values.begin() + std::ptrdiff_t(double(values.size() - 1) * share);
    std::nth_element(values.begin(), place, values.end());
    return *place;
}

std::string Rounded(double value) {
    return Text::From(double(int64_t(value * 100 + 0.5)) / 100);
}

std::string MakeLine(std::initializer_list<std::pair<const char*, std::string>> values) {
    std::string line;
    for (const auto& [name, value] : values)
        line += Text::Format("{0}\"{1}\": {2}", line.empty() ? "" : ", ", name, value);
    return "{" + line + "}";
}

std::string GetPercent(size_t part, size_t whole) {
    return Rounded(whole ? 100.0 * double(part) / double(whole) : 0.0);
}

} // namespace

Stats::Aside::Aside() : m_Start(MillisecondsSinceStart()), m_AllocationsBefore(CountAllocations()) {}

Stats::Aside::~Aside() {
    s_MillisecondsAside += MillisecondsSinceStart() - m_Start;
    s_AllocationsAside += CountAllocations() - m_AllocationsBefore;
}

void Stats::BeginFrame() {
    m_FrameStart = MillisecondsSinceStart();
    m_AllocationsBefore = CountAllocations();
    s_MillisecondsAside = 0.0;
    s_AllocationsAside = 0;
}

void Stats::EndFrame() {
    const int64_t allocations = CountAllocations() - m_AllocationsBefore - s_AllocationsAside;
    const double now = MillisecondsSinceStart();
    if (m_FrameTimes.empty()) m_FirstFrame = now;
    m_FrameTimes.push_back(float(now - m_FrameStart - s_MillisecondsAside));
    m_MostDrawCalls = std::max(m_MostDrawCalls, Device::GetLastFrame().drawCalls);
    if (Time::Frame() - World::GetLastChange() >= CalmFrames)
        m_MostAllocations = std::max(m_MostAllocations, allocations);
    CountForView(m_FrameTimes.back(), allocations > 0);
}

void Stats::CountForView(float milliseconds, bool hasAllocated) {
    const std::string key = Probes::Read("view");
    if (key.empty()) {
        // What has come is drawn for the first time a frame later, at the latest.
        if (Time::Frame() - World::GetLastChange() <= 1) m_Load += milliseconds;
        return;
    }
    if (m_Load > 0.0) EndLoad(key);
    View& view = GetView(key);
    view.frameTimes.push_back(milliseconds);
    view.mostDrawCalls = std::max(view.mostDrawCalls, Device::GetLastFrame().drawCalls);
    view.allocatingFrames += hasAllocated;
}

// A screen may come together with its popup: then the time counts for both.
void Stats::EndLoad(const std::string& topKey) {
    const std::string before = std::exchange(m_ShownViews, Probes::Read("views"));
    for (const std::string_view key : Text::Split(m_ShownViews, ',')) {
        if (key.empty() || (key != topKey && std::ranges::count(Text::Split(before, ','), key))) continue;
        View& view = GetView(std::string(key));
        view.longestLoad = std::max(view.longestLoad, m_Load);
    }
    m_Load = 0.0;
}

Stats::View& Stats::GetView(const std::string& key) {
    if (!m_Views.Has(key)) m_Views.Set(key, {});
    return *m_Views.Find(key);
}

std::string Stats::ToJson() const {
    std::string lines, slowestView;
    float slowestMedian = 0.0f;
    size_t frames = 0, allocatingFrames = 0;
    for (const auto& [key, view] : m_Views) {
        const float median = At(view.frameTimes, 0.5);
        lines += MakeLine({{"view", '"' + key + '"'},
                           {"frame_ms_median", Rounded(median)},
                           {"frame_ms_p99", Rounded(At(view.frameTimes, 0.99))},
                           {"draw_calls_max", Text::From(view.mostDrawCalls)},
                           {"load_ms", Rounded(view.longestLoad)},
                           {"allocating_frames_percent", GetPercent(view.allocatingFrames, view.frameTimes.size())}}) +
                 "\n";
        frames += view.frameTimes.size();
        allocatingFrames += view.allocatingFrames;
        if (median > slowestMedian) std::tie(slowestView, slowestMedian) = std::tie(key, median);
    }
    const float longestFrame =
        m_FrameTimes.size() > 1 ? *std::max_element(m_FrameTimes.begin() + 1, m_FrameTimes.end()) : 0.0f;
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return lines + MakeLine({{"first_frame_ms", Rounded(m_FirstFrame)},
                             {"frame_ms_median", Rounded(At(m_FrameTimes, 0.5))},
                             {"frame_ms_p99", Rounded(At(m_FrameTimes, 0.99))},
                             {"draw_calls_max", Text::From(m_MostDrawCalls)},
                             {"allocations_per_frame_max", Text::From(m_MostAllocations)},
                             {"objects", Text::From(World::CountObjects())},
                             {"peak_memory_mb", Text::From(usage.ru_maxrss / 1024)},
                             {"errors", Text::From(Log::CountErrors())},
                             {"slowest_view", '"' + slowestView + '"'},
                             {"slowest_view_frame_ms", Rounded(slowestMedian)},
                             {"longest_frame_ms", Rounded(longestFrame)},
                             {"allocating_frames_percent", GetPercent(allocatingFrames, frames)}});
}

} // namespace Engine
