#pragma once
// A player made of text: one command a line, played against the running game by touch alone. Owned by the frame loop.
// See docs/scripts.md for the commands.

#include "engine/app/PlaceFinder.h"
#include "engine/app/Stock.h"
#include "engine/base/FrameSystem.h"

namespace Engine {

class Keepsakes;
class LocalServices;

class Script final : public FrameSystem {
public:
    Script(std::vector<ScriptCommand> commands, const Guide& guide, const LocalServices* services = nullptr,
           Keepsakes* keepsakes = nullptr);

    bool IsOver() const { return m_IsOver; }
    // It has come as far as "wait for end".
    bool ExpectsEnd() const;
    // What went wrong, with file and line; empty when all of it happened.
    const std::string& GetFailure() const { return m_Failure; }

    void BeginFrame() override;
    void EndFrame() override;

private:
    enum class Progress { Done, Waiting };
    struct Repetition {
        size_t start = 0;
        int rounds = 0;
        int64_t roundFrame = 0;    // in which this round began
        bool isFulfilled = false;  // its fact has held, if only for a frame
        std::vector<bool> wasDown; // for each finger, at its beginning
    };
    using Spot = PlaceFinder::Spot;

    Progress Play(const ScriptCommand& command);
    void GoTo(size_t index);
    void Stop();
    void Fail(const ScriptCommand& command, const std::string& problem);
    bool IsAnyTrue(const std::vector<ScriptFact>& facts) const;
    void CheckStock(const ScriptCommand& command);

    void BeginRepetition();
    Progress EndRound();
    void LeaveFulfilledRepetition();

    Progress PlayTouch(const ScriptCommand& command);
    // False while its places aren't ready.
    bool PlanTouch(const ScriptCommand& command);
    void AddStrokes(const ScriptCommand& command, const Spot& spot, Vector2 destination);
    bool IsAtRest(const Spot& spot, Vector2 destination);
    // Keys and the wheel. False while the place isn't there.
    bool Feed(const ScriptCommand& command);
    Progress WaitForAnswer();
    Finger& GetFinger() { return m_Fingers[m_FingerIndex]; }

    std::vector<ScriptCommand> m_Commands;
    const Guide& m_Guide;
    const LocalServices* m_Services;
    Keepsakes* m_Keepsakes;
    PlaceFinder m_Finder;
    std::vector<Finger> m_Fingers;
    size_t m_FingerIndex = 0;
    std::vector<Repetition> m_Repetitions; // the outermost first
    double m_Limit = 60.0, m_LimitStart = 0.0;
    std::string m_PictureToSave;
    Stock m_Stock; // as it was last taken
    bool m_IsOver = false;
    std::string m_Failure;

    size_t m_Next = 0;
    struct Attempt { // at that command
        double start = 0.0;
        bool isPlanned = false;
        bool isHeard = false; // the input has passed on all that it did
        std::optional<double> firstSeen;
        Vector2 lastMiddle, lastDestination;
    } m_Attempt;
};

} // namespace Engine
