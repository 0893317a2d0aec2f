/*
 * Tests how subjects tell their observers, how a scene wires them by name, when notifications are
 * equal, and how services are looked up. An Ear writes its name and the argument to the shared
 * s_Heard, so that text shows who was told and in which order. An Ear can also be given an action
 * that changes the subject's list in the middle of a notification.
 */
#include "RegisterGame.h"
#include "core/observers/Observer.h"
#include "core/observers/SubjectObserver.h"
#include "core/observers/sNotification.h"
#include "core/singletons/CoreServices.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

std::string s_Heard;

class Ear : public Observer {
public:
    void OnNotify(ISubject& subject, const Value& args) override {
        s_Heard += GetObject().GetName() + args.Or<std::string>("?") + " ";
        // The action is taken out before it runs, so it happens once, and it doesn't depend on the
        // member if it destroys objects.
        if (auto act = std::exchange(m_Act, nullptr)) act(subject);
    }
    std::function<void(ISubject&)> m_Act;
};

class NotificationTest : public EngineTest {
protected:
    NotificationTest() {
        RegisterGame();
        ClassRegistry().Add<Ear>("Ear");
        s_Heard.clear();
    }
    static Ear& MakeEar(const char* name) { return SceneObject::Create(name).AddComponent<Ear>(); }
};

TEST_F(NotificationTest, ObserversMayChangeTheListWhileTheyAreTold) {
    Subject& bell = SceneObject::Create("bell").AddComponent<Subject>();
    bell.NotifyObservers("0");
    Ear &a = MakeEar("a"), &b = MakeEar("b"), &c = MakeEar("c"), &d = MakeEar("d");
    // b is registered twice but is told only once, as the second round shows.
    for (Ear* ear : {&a, &b, &b, &c})
        bell.RegisterObserver(*ear);
    a.m_Act = [&](ISubject& subject) {
        EXPECT_EQ(&subject, &bell);
        // a leaves the list while it is being told, so b moves into its place and is skipped in
        // this round. d is added at the end and is still reached.
        subject.UnregisterObserver(a);
        subject.RegisterObserver(d);
    };
    bell.NotifyObservers("1");
    EXPECT_EQ(s_Heard, "a1 c1 d1 ") << "the one behind misses it, a new one doesn't";
    s_Heard.clear();
    b.m_Act = [&](ISubject&) { DestroyNow(&c.GetObject()); };
    // The bell is destroyed by its last observer, so the notification must be able to end without
    // its subject.
    d.m_Act = [&](ISubject&) { DestroyNow(&bell.GetObject()); };
    bell.NotifyObservers("2");
    EXPECT_EQ(s_Heard, "b2 d2 ");
}

TEST_F(NotificationTest, ASceneWiresItsObservers) {
    WriteContent("Scenes/Room.scene", R"(
        <Object name="Room">
          <Object name="Bell"><SubjectObserver/></Object>
          <Object name="Ear"><Ear subjectsList="Bell, Door"/></Object>
          <Object name="Door"><Subject/></Object>
        </Object>)");
    Scenes::Load("Room", LoadMode::Additive);
    Step();
    // SubjectObserver is found as a Subject too, so it can be listened to like a plain one.
    Scenes::FindObject("Bell")->GetComponent<Subject>()->NotifyObservers("!");
    Scenes::FindObject("Door")->GetComponent<Subject>()->NotifyObservers("?");
    EXPECT_EQ(s_Heard, "Ear! Ear? ");
}

TEST_F(NotificationTest, KeyedNotificationsAreEqualWhenTheyCarryTheSameArguments) {
    const sNotification one("DONE", {1, "two"});
    EXPECT_EQ(Value(one), Value(sNotification(one)));
    // A copy equals its original, but one built anew from the same key and values doesn't, so
    // equal contents aren't enough.
    EXPECT_FALSE(one == sNotification("DONE", {1, "two"}));
}

TEST_F(NotificationTest, AServiceIsFoundByWhatItDoes) {
    struct ISing {
        virtual ~ISing() = default;
    };
    struct Bird : Object, ISing {};
    EXPECT_EQ(CoreServices::Get<ISing>(), nullptr);
    auto bird = std::make_shared<Bird>();
    CoreServices::Set<ISing>(bird);
    // An object of the wrong type is ignored and the bird stays in place; only null takes the
    // service away.
    CoreServices::Set<ISing>(std::make_shared<Object>()); // can't sing
    EXPECT_EQ(CoreServices::Get<ISing>(), bird.get());
    CoreServices::Set<ISing>(nullptr);
    EXPECT_EQ(CoreServices::Get<ISing>(), nullptr);
}

} // namespace
