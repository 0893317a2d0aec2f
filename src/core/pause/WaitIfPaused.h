#pragma once
// A wait for routines that have to stand still during the pause: co_await WaitIfPaused(false).

#include "engine/scene/Routine.h"

class WaitIfPaused final : public Engine::Wait {
public:
    explicit WaitIfPaused(bool waitForEndOfFrame) : m_WaitForEndOfFrame(waitForEndOfFrame) {}

    bool IsOver() override;
    Engine::WaitPhase GetPhase() const override {
        return m_WaitForEndOfFrame ? Engine::WaitPhase::EndOfFrame : Engine::WaitPhase::Frame;
    }

private:
    bool m_WaitForEndOfFrame;
};
