#pragma once
// Plays like a very small child: many fingers, anywhere, all the time. Chance is the run's own, so a seed repeats it.
// Owned by the frame loop.

#include "engine/app/FrameLoop.h"
#include "engine/base/Math.h"
#include "engine/base/Time.h"

#include <string>

namespace Engine {

class Toddler final : public FrameSystem {
public:
    explicit Toddler(double seconds) : m_Seconds(Time::Real() + seconds) {}

    bool IsOver() const { return m_IsOver; }
    // An error in the log, or a game that no touch moves any more. Empty when all went well.
    const std::string& GetFailure() const { return m_Failure; }

    void BeginFrame() override;

private:
    static constexpr int Fingers = 5;
    struct Finger {
        Vector2 position, speed; // pixels, pixels a second
        double end = 0.0;        // when it lifts
        bool isDown = false;
    };

    void MoveFingers();
    void WatchForStandstill();

    double m_Seconds;
    Finger m_Fingers[Fingers];
    std::string m_LastFacts;
    double m_LastChange = 0.0;
    bool m_IsOver = false;
    std::string m_Failure;
};

} // namespace Engine
