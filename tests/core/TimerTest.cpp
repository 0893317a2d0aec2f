/*
 * Runs a countdown by hand with a fixed step of 0.3 seconds, so the outcome can be worked out
 * exactly. Clock supplies the step in place of real time, and Owner counts the callbacks or acts
 * on the timer from inside them. Time passes just through calls to Update.
 */
#include "core/timing/Timer.h"

#include <gtest/gtest.h>

namespace {

struct Clock : Timer {
    using Timer::Timer;
    float DeltaTime() const override { return m_Delta; }
    float m_Delta = 0.3f;
};

struct Owner : Engine::Object {
    void OnUpdate() { ++updates; }
    void OnDone() { ++dones; }
    void OnTimerDone(Timer& timer) { ++timerDones; }
    void StartAgain() { timer->Start(); }
    void DropTimer() { timer.reset(); }
    std::unique_ptr<Timer> timer;
    int updates = 0, dones = 0, timerDones = 0;
};

TEST(TimerTest, CountsDownAndReportsWhatItOvershot) {
    Clock timer(2.0f);
    Owner owner;
    timer.m_OnUpdate.Add(&owner, &Owner::OnUpdate);
    timer.m_OnDone.Add(&owner, &Owner::OnDone);
    timer.m_OnTimerDone.Add(&owner, &Owner::OnTimerDone);
    timer.Update();
    EXPECT_EQ(owner.updates, 0) << "not started";
    timer.Pause();
    // Start also lifts the pause set before it; otherwise the updates below would count nothing.
    timer.Start();
    // Six steps use 1.8 of the 2 seconds. The seventh needs 0.2 and overshoots by 0.1; it reports
    // the end but no update, hence 6. The last two steps find the timer stopped.
    for (int i = 0; i < 9; ++i)
        timer.Update();
    EXPECT_EQ(owner.updates, 6);
    EXPECT_EQ(owner.dones, 1);
    EXPECT_EQ(owner.timerDones, 1);
    EXPECT_NEAR(timer.DoneTimeOver(), 0.1f, 1e-5f);
    EXPECT_EQ(timer.TimeLeft(), 0.0f);
    EXPECT_TRUE(timer.IsDone());
    EXPECT_FALSE(timer.IsStarted());
}

TEST(TimerTest, StopKeepsThePauseAndResumeStartsFromTheFullLength) {
    Clock timer(2.0f);
    timer.Start();
    timer.Update();
    timer.Pause();
    timer.Update();
    EXPECT_FLOAT_EQ(timer.TimeSpent(), 0.3f);
    timer.SetStartTime(3.4f);
    // The 1.7 seconds left are kept when the length changes, and 1.7 of 3.4 is one half.
    EXPECT_FLOAT_EQ(timer.Ratio(), 0.5f);
    timer.Stop();
    EXPECT_TRUE(timer.IsPaused());
    // After Stop there is nothing to carry on with, so Resume begins anew with all 3.4 seconds.
    timer.Resume();
    EXPECT_TRUE(timer.IsStarted());
    EXPECT_EQ(timer.TimeLeft(), 3.4f);
}

TEST(TimerTest, ItsOwnEndMayStartItAgainOrEndIt) {
    Owner owner;
    auto clock = std::make_unique<Clock>(0.0f);
    // A length of zero would mean dividing by zero; the ratio is 1 instead.
    EXPECT_EQ(clock->Ratio(), 1.0f);
    owner.timer = std::move(clock);
    owner.timer->m_OnDone.Add(&owner, &Owner::StartAgain);
    owner.timer->m_OnTimerDone.Add(&owner, &Owner::OnTimerDone);
    owner.timer->Start();
    owner.timer->Update();
    EXPECT_TRUE(owner.timer->IsStarted());
    EXPECT_EQ(owner.timerDones, 1);
    // StartAgain still runs first, then DropTimer deletes the timer in the middle of its own
    // Update. Update must not touch its members after that, so m_OnTimerDone is not called and the
    // count stays at 1.
    owner.timer->m_OnDone.Add(&owner, &Owner::DropTimer);
    owner.timer->Update();
    EXPECT_EQ(owner.timer, nullptr);
    EXPECT_EQ(owner.timerDones, 1);
}

} // namespace
