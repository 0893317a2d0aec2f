#pragma once
// What a run cost, told as one line of JSON at its end (--stats). Owned by the application.

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

class Stats {
public:
    // Around the work of each frame, without the pause that keeps the pace.
    void BeginFrame();
    void EndFrame();
    std::string ToJson() const;

private:
    std::vector<float> m_FrameTimes; // milliseconds
    double m_FrameStart = 0.0;
    double m_FirstFrame = 0.0; // milliseconds since the program began
    int m_MostDrawCalls = 0;
    int64_t m_AllocationsBefore = 0;
    int64_t m_MostAllocations = 0; // in frames that belong to no change of the scenes
};

} // namespace Engine
