/*
 * Feeds text reports and a fake connection state to the reachability object and checks what
 * listeners and scene objects make of them. One test counts the notices, the other destroys the
 * object and looks at its successor.
 */
#include "engine/phone/Reachability.h"
#include "RegisterGame.h"
#include "native/ToggleInternet.h"
#include "native/ZuvekInternetReachability.h"
#include "tests/support/EngineTest.h"

class ReachabilityTest : public EngineTest {
protected:
    ReachabilityTest() { RegisterGame(); }

    struct Listener : Engine::Object {
        void Hear(bool isReachable) { heard.push_back(isReachable); }
        std::vector<bool> heard;
    };
};

TEST_F(ReachabilityTest, EachChangeIsToldOnceAndObjectsFollow) {
    auto& sign = Engine::SceneObject::Create("Sign");
    sign.AddComponent<ToggleInternet>();
    EXPECT_FALSE(sign.IsActive()) << "nothing is known yet";

    auto& reachability = ZuvekInternetReachability::Instance();
    Listener listener;
    reachability.RegisterCallback({&listener, &Listener::Hear});
    reachability.RegisterCallback({&listener, &Listener::Hear});
    // The state starts as unreachable, so the first "false" is silent, "true" is heard and its
    // repeat isn't. "True" is heard as false, because case matters. Registering twice doesn't
    // double a notice.
    for (const char* report : {"false", "true", "true", "True"})
        reachability.InternetIsReachableCallback(report);
    EXPECT_EQ(listener.heard, (std::vector<bool>{true, false}));
    reachability.InternetIsReachableCallback("true");
    EXPECT_TRUE(sign.IsActive());
}

TEST_F(ReachabilityTest, ANewObjectWatchesAnew) {
    Engine::Reachability::Use("yes");
    ZuvekInternetReachability::Instance();
    Step(3);
    EXPECT_TRUE(ZuvekInternetReachability::Instance().IsInternetReachable());
    Engine::DestroyNow(&ZuvekInternetReachability::Instance().GetObject());
    EXPECT_TRUE(ZuvekInternetReachability::IsInstanceNull());
    // Instance() makes a fresh object that starts as unreachable again until its own check has
    // run.
    EXPECT_FALSE(ZuvekInternetReachability::Instance().IsInternetReachable());
    StepSeconds(4);
    EXPECT_TRUE(ZuvekInternetReachability::Instance().IsInternetReachable());
}
