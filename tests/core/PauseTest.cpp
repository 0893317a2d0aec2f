/*
 * Checks who is told of a pause, in which order, and what stands still meanwhile. Listeners come
 * in two kinds, a PausableBehaviour and a plain IPausable behind a PausableComponent, and both
 * write to s_Heard through Note. Note adds the state of the PauseManager at that moment, so the
 * text shows whether the flag had changed before or after the call.
 */
#include "core/pause/PausableBehaviour.h"
#include "core/pause/PausableComponent.h"
#include "core/pause/PauseManager.h"
#include "core/pause/WaitIfPaused.h"
#include "core/timing/Timer.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

std::string s_Heard;

void Note(const char* what) {
    s_Heard += std::string(what) + (PauseManager::Instance().IsPaused() ? ":paused " : ":running ");
}

struct Pot : Object, IPausable {
    void OnPause() override { Note("pot stops"); }
    void OnResume() override { Note("pot goes on"); }
};

class Spoon : public PausableBehaviour {
public:
    Routine Stir() {
        while (true) {
            co_await NextFrame();
            // This lets the routine through at once when nothing is paused, so the wait for the
            // next frame above is what keeps the loop from spinning forever within one frame.
            co_await WaitIfPaused(false);
            ++m_Turns;
        }
    }
    int m_Turns = 0;

protected:
    void OnPaused() override { Note("spoon stops"); }
    void OnResumed() override { Note("spoon goes on"); }
};

class PauseTest : public EngineTest {
protected:
    PauseTest() {
        ClassRegistry().Add<Spoon>("Spoon");
        s_Heard.clear();
    }
};

TEST_F(PauseTest, EachListenerSeesTheFlagThatItReliesOn) {
    Spoon& spoon = SceneObject::Create("spoon").AddComponent<Spoon>();
    // Switching it off and on must not register it twice, or it would be heard twice below.
    spoon.SetEnabled(false);
    spoon.SetEnabled(true);
    Pot pot;
    PausableComponent wrapper(pot);
    PauseManager& pause = PauseManager::Instance();
    pause.Pause();
    pause.Pause();
    // The behaviour is told before the flag is set and the wrapped object after it. Resuming goes
    // the other way round, and the second Pause changes nothing.
    EXPECT_EQ(s_Heard, "spoon stops:running pot stops:paused ");
    s_Heard.clear();
    pause.Resume();
    EXPECT_EQ(s_Heard, "pot goes on:paused spoon goes on:running ");

    s_Heard.clear();
    spoon.SetEnabled(false);
    pause.Clear();
    // The manager is fetched anew, because Clear ends the one that the reference above stands for.
    EXPECT_FALSE(PauseManager::Instance().IsPaused());
    PauseManager::Instance().Pause();
    EXPECT_EQ(s_Heard, "") << "a new manager knows no wrappers";
}

TEST_F(PauseTest, AListenerThatIsGoneIsNeverCalled) {
    auto pot = std::make_unique<Pot>();
    // There are two ways to be gone: this wrapper outlives its pot, while the next one is
    // destroyed before it.
    PausableComponent left(*pot);
    auto gone = std::make_unique<PausableComponent>(*pot);
    gone.reset();
    pot.reset();
    PauseManager::Instance().Pause();
    EXPECT_EQ(s_Heard, "");
}

TEST_F(PauseTest, TheWayToTheBackgroundKeepsAnEarlierPause) {
    PauseManager& pause = PauseManager::Instance();
    for (bool wasPaused : {false, true}) {
        if (wasPaused) pause.Pause();
        pause.ApplicationPause(true);
        EXPECT_TRUE(pause.IsPaused());
        pause.ApplicationPause(false);
        // Coming back restores the state from before, so a pause that the player had already set
        // isn't lifted.
        EXPECT_EQ(pause.IsPaused(), wasPaused);
    }
}

TEST_F(PauseTest, RoutinesAndTimersStandStill) {
    Spoon& spoon = SceneObject::Create("spoon").AddComponent<Spoon>();
    spoon.StartRoutine(spoon.Stir());
    Step(4);
    const int turns = spoon.m_Turns;
    // Without this a routine that never ran would pass the comparison during the pause.
    EXPECT_GT(turns, 0);

    Timer timer(1.0f);
    timer.SetHandlingPauseManager(true);
    timer.Start();
    PauseManager::Instance().Pause();
    Step(10);
    timer.Update();
    // No frame passed between Start and Pause, so the full second must be left, exactly and not
    // just nearly.
    EXPECT_EQ(timer.TimeLeft(), 1.0f);
    EXPECT_EQ(spoon.m_Turns, turns);
    PauseManager::Instance().Resume();
    Step(4);
    timer.Update();
    EXPECT_LT(timer.TimeLeft(), 1.0f);
    EXPECT_GT(spoon.m_Turns, turns);
}

} // namespace
