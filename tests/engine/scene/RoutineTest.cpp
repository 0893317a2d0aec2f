/*
 * Checks when a component's routine runs on, waits and ends. Cook's coroutines append words to
 * m_Log, or to a string they are handed, and the tests step the clock and compare the text, so the
 * order of the words shows the order in which things resumed. ADD_FAILURE() stands behind waits
 * that must not come back. Each test gets a fresh Cook from the fixture.
 */
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Cook : public Component {
public:
    std::string m_Log;

    Routine Stir(int times) {
        m_Log += "begin ";
        for (int i = 0; i < times; ++i) {
            co_await Seconds(0.1f);
            m_Log += Text::Format("stir{0} ", i);
        }
        m_Log += "end ";
    }
    Routine CookAll() {
        co_await Stir(1);
        co_await Stir(2);
        co_await NextFrame();
        m_Log += "served";
    }
    Routine Leave() {
        DestroyNow(&GetObject());
        m_Log += "gone"; // the frame it runs on must still be there
        co_await NextFrame();
        ADD_FAILURE() << "a routine outlived its owner";
    }
    Routine WaitForOwnEnd() {
        const std::string kept(100, 'x'); // lies with what it waits for
        co_await Until([this, text = kept] {
            // The stop comes from inside the condition that is being waited for. The lines after
            // it still use this and the captured text, so both must outlive the stop until the
            // condition has returned. 100 characters are too many for the usual in-place string
            // buffer, so the text lies on the heap.
            StopAllRoutines();
            m_Log += text.size() == 100 ? "stopped" : "overwritten";
            return true;
        });
        ADD_FAILURE() << "a stopped routine went on";
    }
    Routine Fail() {
        co_await NextFrame();
        throw std::runtime_error("burnt");
    }
    Routine FailInside() {
        co_await Fail();
        ADD_FAILURE() << "went on after an exception";
    }
    Routine Wait(std::string* log) {
        co_await EndOfFrame();
        *log += "e";
        co_await Engine::PhysicsStep();
        *log += "p";
        co_await RealSeconds(0.05f);
        *log += "r";
    }
};

class RoutineTest : public EngineTest {
protected:
    RoutineTest() { ClassRegistry().Add<Cook>("Cook"); }
    // This initializer runs before the constructor's body, so the comma expression registers Cook
    // first and only then adds one to the object.
    Cook& m_Cook = (ClassRegistry().Add<Cook>("Cook"), SceneObject::Create("cook").AddComponent<Cook>());
};

TEST_F(RoutineTest, RunsToItsFirstWaitAtOnceAndThenByTheClock) {
    RoutineHandle handle = m_Cook.StartRoutine(m_Cook.CookAll());
    EXPECT_EQ(m_Cook.m_Log, "begin ");
    // One wait of 0.1 s is over: Stir(1) ends and CookAll() goes straight on into Stir(2), hence
    // the second begin.
    StepSeconds(0.11f);
    EXPECT_EQ(m_Cook.m_Log, "begin stir0 end begin ");
    EXPECT_TRUE(handle.IsRunning());
    StepSeconds(0.3f);
    EXPECT_EQ(m_Cook.m_Log, "begin stir0 end begin stir0 stir1 end served");
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(RoutineTest, StopsByHandleByNameAndWithItsObject) {
    RoutineHandle byHandle = m_Cook.StartRoutine(m_Cook.Stir(5));
    RoutineHandle byName = m_Cook.StartRoutine(m_Cook.Stir(5), "Stir");
    RoutineHandle left = m_Cook.StartRoutine(m_Cook.Stir(5));
    m_Cook.StopRoutine(byHandle);
    m_Cook.StopRoutines("Stir");
    EXPECT_FALSE(byName.IsRunning());
    m_Cook.SetEnabled(false);
    EXPECT_TRUE(left.IsRunning()) << "disabling the component alone lets it run";
    m_Cook.GetObject().SetActive(false);
    EXPECT_FALSE(left.IsRunning());
    EXPECT_TRUE(TakeProblems().empty());
    m_Cook.StartRoutine(m_Cook.Stir(1));
    EXPECT_EQ(TakeProblems().size(), 1u) << "no start on an inactive object";
}

TEST_F(RoutineTest, MayDestroyItsOwner) {
    m_Cook.StartRoutine(m_Cook.Leave());
    Step(3);
}

TEST_F(RoutineTest, MayBeStoppedByWhatItWaitsFor) {
    RoutineHandle handle = m_Cook.StartRoutine(m_Cook.WaitForOwnEnd());
    Step(2);
    EXPECT_EQ(m_Cook.m_Log, "stopped");
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(RoutineTest, AnExceptionEndsItAlone) {
    m_Cook.StartRoutine(m_Cook.FailInside());
    m_Cook.StartRoutine(m_Cook.Stir(1));
    StepSeconds(0.2f);
    // The exception passes from Fail() through FailInside() and is reported once; the routine
    // started after it still reaches its end.
    auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("burnt"), std::string::npos);
    EXPECT_EQ(m_Cook.m_Log, "begin stir0 end ");
}

TEST_F(RoutineTest, WaitsForThePhasesOfAFrame) {
    std::string log;
    m_Cook.StartRoutine(m_Cook.Wait(&log));
    EXPECT_EQ(log, "");
    Step();
    EXPECT_EQ(log, "e");
    Step(2);
    EXPECT_EQ(log, "ep");
    Step(5);
    EXPECT_EQ(log, "epr");
}

} // namespace
