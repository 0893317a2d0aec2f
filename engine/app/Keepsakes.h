#pragma once
// Watches a scripted run: takes small pictures of the food and the tools, while one is at work and at the end of each
// step, and of what the script looks at, and notes all that is heard and moves. What was kept so beside the script is
// compared or renewed (--kept). Owned by the frame loop.

#include "engine/app/RunRecord.h"
#include "engine/base/FrameSystem.h"
#include "engine/base/Happenings.h"

#include <unordered_map>

namespace Engine {

class Guide;
class SceneObject;

class Keepsakes final : public FrameSystem {
public:
    static constexpr std::string_view Tasks[] = {"compare", "renew", "allow"};

    Keepsakes(const Guide& guide, const std::string& script);

    // Keeps the picture of this frame, which isn't drawn yet, as the player sees it.
    void Look(std::string name);

    // The script is over. What a toddler or a person does afterwards isn't kept.
    void Stop();
    // At the run's end. "compare" tells what has changed since it was kept; "renew" keeps the run if anything has;
    // "allow" takes what is different now for uncertain. The answer is what is wrong; empty if nothing is.
    std::string Finish(std::string_view task) const;

    void BeginFrame() override;
    void EndFrame() override;

private:
    // How a thing moved to and fro since its chapter began.
    struct Trembling {
        Vector2 place, way;
        int turns = 0;
    };
    // A tool whose picture is taken as soon as one sees what it does.
    struct Work {
        std::string name; // of the picture
        double time = 0.0;
    };

    void Note(Happening kind, std::string_view name, std::string_view owner);
    void NoteTrembling(RunRecord::Chapter& chapter);
    void ExpectWork(std::string_view clip, double secondsUntilSeen);
    void KeepStill(std::string_view chapter, const std::string& name);
    void Keep(std::string_view chapter, const std::string& name, const Image& image);

    const Guide& m_Guide;
    std::string m_Stem; // of the files
    RunRecord m_Record;
    bool m_IsWatching = true;
    size_t m_SeededChapters = 0;
    std::string m_Wanted; // the picture that the script asked for in this frame
    std::string m_Played; // the chapter that was played in the frame before; empty between two
    std::optional<Work> m_Work;
    std::string m_ChapterAtWork; // the last one with a tool at work
    std::unordered_map<const SceneObject*, Trembling> m_Tremblings;
};

} // namespace Engine
