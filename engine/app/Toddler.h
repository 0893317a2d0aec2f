#pragma once
// Plays like a very small child: taps, drags, circles and holds with many fingers, tilts the device, presses the back
// key, leaves the application, and sometimes only looks on. When it gets nowhere, and at its end, it takes the visible
// way home, which must exist. Chance is the run's own, so a seed repeats it. Owned by the frame loop.

#include "engine/app/FrameLoop.h"
#include "engine/app/Stroke.h"

#include <optional>
#include <string>

namespace Engine {

class Guide;

class Toddler final : public FrameSystem {
public:
    Toddler(double seconds, const Guide& guide);

    bool IsOver() const { return m_IsOver; }
    // An error in the log, or a dead end. Empty when all went well.
    const std::string& GetFailure() const { return m_Failure; }

    void BeginFrame() override;

    // --- For other players, too

    // On average, as likely at any frame rate.
    static bool HappensEvery(float seconds);
    // Another program comes to the front, or this one again.
    static void SetAway(bool isAway);
    static void PressBack();

private:
    void Play();
    void PlayWithDevice();
    void LookOn();
    void LetGo();
    void WatchProgress();
    void SetOutForHome();
    void GoHome();
    std::optional<Vector2> ChooseButton(bool isSure) const;
    void End(std::string failure);

    const Guide& m_Guide;
    double m_End;
    std::vector<Finger> m_Fingers;
    std::string m_Progress;
    double m_LastProgress;
    std::optional<double> m_HomewardSince;
    double m_NextTap = 0.0, m_LooksOnUntil = 0.0;
    bool m_IsAway = false;
    bool m_IsOver = false;
    std::string m_Failure;
};

} // namespace Engine
