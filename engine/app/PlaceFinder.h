#pragma once
// A script's eyes: finds its places on the screen, once they are ready for a finger, and tells whether its facts hold.
// Owned by the script.

#include "engine/app/OnScreen.h"
#include "engine/app/ScriptFile.h"
#include "engine/app/Stroke.h"

namespace Engine {

class PlaceFinder {
public:
    // What a command needs of its place.
    enum class Need {
        Seen,  // a finger that is down goes there
        Open,  // a finger comes down there, on whatever takes it
        Touch, // a finger comes down and must get this very thing
    };
    struct Spot {
        Vector2 point;
        Sighting sighting;
        Vector2 wayOut; // for an entry of a tray: the way by which it is pulled out
    };

    explicit PlaceFinder(const Guide& guide) : m_Guide(guide) {}

    // None while it isn't ready. For an entry that is out of sight, the finger is given a swipe over its tray.
    std::optional<Spot> Find(const ScriptPlace& place, Need need, Finger& finger);
    // Where a drag ends. "Here" is where it begins.
    std::optional<Spot> FindFrom(Vector2 start, const ScriptPlace& place, Finger& finger);
    // Why the last place wasn't found.
    const char* GetObstacle() const { return m_Obstacle; }
    void ForgetObstacle() { m_Obstacle = ""; }
    bool IsTrue(const ScriptFact& fact) const;

private:
    std::optional<Spot> FindNamed(const ScriptPlace& place, Need need);
    std::optional<Spot> FindEntry(const ScriptPlace& place, Need need, Finger& finger);
    std::optional<Spot> Examine(const SceneObject& object, const ScriptPlace& place, Need need);
    bool IsGameOpen() const;

    const Guide& m_Guide;
    const char* m_Obstacle = "";
};

} // namespace Engine
