/*
 * Checks calls that are put off by one frame or by seconds: their order, what a throwing or
 * destroyed target does to the others, cancelling by id or tag, and how ids are handed out. The
 * Caller's methods add letters to the shared s_Called, and Next clears that text, steps the frames
 * and returns what they added. The fixture creates the runner and steps once, so a test starts
 * with a runner that is already up.
 */
#include "core/timing/DelayCall.h"
#include "RegisterGame.h"
#include "core/timing/UpdateRunner.h"
#include "engine/base/Time.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

std::string s_Called;

struct Caller : Object {
    void A() { s_Called += 'A'; }
    void B() { s_Called += 'B'; }
    void Fail() { throw std::runtime_error("oops"); }
    void QueueB() { DelayCall::ByOneFrame({this, &Caller::B}); }
};

class DelayCallTest : public EngineTest {
protected:
    DelayCallTest() {
        RegisterGame();
        s_Called.clear();
        UpdateRunner::CreateInstance();
        Step();
    }
    std::string Next(int frames = 1) {
        s_Called.clear();
        Step(frames);
        return s_Called;
    }
    Caller m_Caller;
};

TEST_F(DelayCallTest, ByOneFrameNeverRunsInTheSameFrame) {
    // QueueB runs in the second frame and queues B from inside the batch, so B has to wait for the
    // third and doesn't join the two A calls.
    DelayCall::ByOneFrame({&m_Caller, &Caller::QueueB});
    DelayCall::ByOneFrame({&m_Caller, &Caller::A});
    DelayCall::ByOneFrame({&m_Caller, &Caller::A});
    EXPECT_EQ(Next(), "") << "queued before the runner's update of this frame";
    EXPECT_EQ(Next(), "AA");
    EXPECT_EQ(Next(), "B");
    EXPECT_EQ(Next(), "");
}

TEST_F(DelayCallTest, AFailureEndsItsBatchOnly) {
    auto gone = std::make_unique<Caller>();
    DelayCall::ByOneFrame({gone.get(), &Caller::B});
    DelayCall::ByOneFrame({&m_Caller, &Caller::A});
    DelayCall::ByOneFrame({&m_Caller, &Caller::Fail});
    DelayCall::ByOneFrame({&m_Caller, &Caller::B});
    gone.reset();
    // The destroyed target is passed over and A still runs. Fail then throws, which drops the B
    // behind it but not a batch queued afterwards.
    EXPECT_EQ(Next(2), "A");
    EXPECT_EQ(TakeProblems().size(), 2u);
    DelayCall::ByOneFrame({&m_Caller, &Caller::B});
    EXPECT_EQ(Next(2), "B");
}

TEST_F(DelayCallTest, TimedCallsFireOnceOrAreCancelled) {
    const int a = DelayCall::BySeconds(0.5f, {&m_Caller, &Caller::A});
    const int b = DelayCall::BySeconds(0.5f, {&m_Caller, &Caller::B}, "later");
    DelayCall::BySeconds(0.5f, {&m_Caller, &Caller::B}, "later");
    DelayCall::BySeconds(0.0f, {&m_Caller, &Caller::Fail});
    EXPECT_FALSE(DelayCall::CancelWithTag(""));
    EXPECT_TRUE(DelayCall::CancelWithTag("later"));
    // Cancelling by tag took both calls named "later", so the id of the first one no longer finds
    // anything.
    EXPECT_FALSE(DelayCall::CancelWithID(b));
    EXPECT_EQ(Next(29), "");
    EXPECT_EQ(TakeProblems().size(), 2u);
    EXPECT_EQ(Next(60), "A");
    EXPECT_FALSE(DelayCall::CancelWithID(a));
    EXPECT_NE(DelayCall::BySeconds(0.1f, {&m_Caller, &Caller::B}), a) << "the place is used again, the id isn't";
    // 0.1 seconds are six frames of a sixtieth, so five bring nothing and the next five bring B.
    EXPECT_EQ(Next(5), "") << "a later round takes as long as the first";
    EXPECT_EQ(Next(5), "B");
}

TEST_F(DelayCallTest, IdsAreNeverZero) {
    int last = 0;
    for (int i = 0; i < 70000; ++i) {
        last = DelayCall::BySeconds(1.0f, {&m_Caller, &Caller::A});
        ASSERT_NE(last, 0);
        ASSERT_TRUE(DelayCall::CancelWithID(last));
    }
    // Ids run from 1 to 65535 and then start at 1 again, so call number 70000 gets 4465.
    EXPECT_EQ(last, 70000 - 65535);
}

TEST_F(DelayCallTest, TheRunnerComesBackAfterItWasDestroyed) {
    DestroyNow(&UpdateRunner::Instance().GetObject());
    EXPECT_EQ(UpdateRunner::Instance().GetObject().GetName(), "Update Runner");
}

} // namespace
