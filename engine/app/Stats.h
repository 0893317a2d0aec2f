#pragma once
// What a run cost, told at its end (--stats): a line of JSON for each view that was shown, and one for the whole.
// Owned by the application.

#include "engine/base/Value.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

class Stats {
public:
    // While it lives, what is done isn't the game's cost but that of whoever plays it.
    class Aside {
    public:
        Aside();
        ~Aside();
        Aside(const Aside&) = delete;

    private:
        double m_Start;
        int64_t m_AllocationsBefore;
    };

    // Around the work of each frame, without the pause that keeps the pace.
    void BeginFrame();
    void EndFrame();
    std::string ToJson() const;

private:
    struct View {
        std::vector<float> frameTimes; // milliseconds
        int mostDrawCalls = 0;
        size_t allocatingFrames = 0;
        double longestLoad = 0.0;
    };
    void CountForView(float milliseconds, bool hasAllocated);
    void EndLoad(const std::string& topKey);
    View& GetView(const std::string& key);

    std::vector<float> m_FrameTimes;
    OrderedMap<View> m_Views;
    std::string m_ShownViews; // after the last change
    double m_FrameStart = 0.0;
    double m_FirstFrame = 0.0; // milliseconds since the program began
    double m_Load = 0.0;       // of the change of screens that goes on: its frames in which things came or went
    int m_MostDrawCalls = 0;
    int64_t m_AllocationsBefore = 0;
    int64_t m_MostAllocations = 0; // in frames that belong to no change of the scenes
};

} // namespace Engine
