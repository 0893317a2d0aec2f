#pragma once
// What a script or a toddler can see of a game only with the game's help. It is asked and never acts for them: they
// play by touch alone. The game makes one for a run; the frame loop owns it.

#include "engine/base/FrameSystem.h"
#include "engine/base/Math.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Camera;
class SceneObject;

class Guide : public FrameSystem {
public:
    enum class Reach {
        None,
        Perhaps, // something before it may take the finger, or decline it
        Sure
    };
    struct TrayEntry {
        const SceneObject* tray = nullptr;
        Vector3 begin, end;                // of the band in which entries are seen, in the world
        const SceneObject* cell = nullptr; // if it lies well inside the band
        bool liesTowardsEnd = false;       // if it doesn't
    };

    // With which the run begins, unless the command line names one.
    virtual std::string GetFirstScene() const = 0;
    // False while screens change.
    virtual bool IsTakingTouches() const = 0;
    // Whether a finger there would come to the object, or to something that it is made of.
    virtual Reach GetReach(const SceneObject& object, Vector2 pixel) const = 0;
    // None while no tray that stands still has this entry.
    virtual std::optional<TrayEntry> FindInTray(std::string_view id) const = 0;

    // What was wrong in any frame although no error tells it, such as a step that ended during the pause.
    virtual std::string GetFault() const { return {}; }
    // Whether the game has a player of its own, who ends the run. A script only interrupts him.
    virtual bool HasPlayer() const { return false; }

    // Changes when the player gets somewhere. What is only heard doesn't count.
    virtual std::string GetProgress() const = 0;
    // The part of the game that is played, such as a recipe's step; what is kept of a run is ordered by them.
    virtual std::string GetChapter() const = 0;
    // Until the player is done with it. One that is only passed through is never played.
    virtual bool IsChapterPlayed() const = 0;
    struct Still {
        const Camera* camera = nullptr;
        uint32_t layers = 0;
    };
    // What shows how far the player has come: the food and the tools, without stage and hints.
    virtual Still GetStill() const = 0;

    // What the player works with. It is noted when it trembles.
    virtual std::vector<const SceneObject*> FindThings() const = 0;
    // How a sound is noted: whether a friend says it, and what stands for those among which chance picks one.
    virtual std::string DescribeSound(std::string_view clip) const = 0;
    // Whether a tool makes this sound, or whatever else the player works with; buttons, panels and music don't count.
    virtual bool IsSoundOfWork(std::string_view clip) const = 0;

    // From everywhere a way must lead to this screen, by buttons that can be seen.
    virtual bool IsAtHome() const = 0;
    virtual std::vector<const SceneObject*> FindButtons() const = 0;   // but those of canvases
    virtual int GetRankOnWayHome(const SceneObject& button) const = 0; // the lowest is tried first

    // Whether the run's script is to be played only up to some point, and whether that has come.
    virtual bool HasHandover() const = 0;
    virtual bool IsAtHandover() const = 0;
};

} // namespace Engine
