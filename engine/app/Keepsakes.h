#pragma once
// Watches a scripted run: takes a small picture of the food and the tools at the end of each step, and of what the
// script looks at, and notes all that is heard and moves. What was kept so beside the script is compared or renewed
// (--kept). Owned by the frame loop.

#include "engine/app/RunRecord.h"
#include "engine/base/FrameSystem.h"
#include "engine/base/Happenings.h"

#include <unordered_map>

namespace Engine {

class Guide;
class SceneObject;

class Keepsakes final : public FrameSystem {
public:
    Keepsakes(const Guide& guide, const std::string& script);

    // Keeps the picture of this frame, which isn't drawn yet, as the player sees it.
    void Look(std::string name);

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

    void Note(Happening kind, std::string_view name, std::string_view owner);
    void NoteTrembling(RunRecord::Chapter& chapter);
    void Keep(std::string_view chapter, const std::string& name, const Image& image);

    const Guide& m_Guide;
    std::string m_Stem; // of the files
    RunRecord m_Record;
    size_t m_SeededChapters = 0;
    std::string m_Wanted; // the picture that the script asked for in this frame
    std::string m_Played; // the chapter that was played in the frame before; empty between two
    std::string m_Ended;  // the one that ended in this frame
    std::unordered_map<const SceneObject*, Trembling> m_Tremblings;
};

} // namespace Engine
