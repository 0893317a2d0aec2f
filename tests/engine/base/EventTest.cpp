/*
 * Checks who is told when an event is raised, and how callbacks, values and text conversions
 * behave at their edges. Each Ear adds its letter to a shared string, so that string shows both
 * who was called and in which order. An Ear can also carry one action that runs during the call,
 * which is how listeners change, raise, break or destroy the event while it is being raised.
 * Listeners and callbacks are tied to an Object and fall silent once it is gone.
 */
#include "engine/base/Event.h"
#include "engine/base/Text.h"
#include "engine/base/Value.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct Ear : Object {
    explicit Ear(std::string& heard, char name) : heard(heard), name(name) {}
    void Hear(int number) {
        heard += name;
        // Empties then before calling it, so it runs only once. Without this, an action that
        // raises the event again would call itself without end.
        if (then) std::exchange(then, nullptr)(number);
    }
    std::string& heard;
    char name;
    std::function<void(int)> then;
};

TEST(Event, RemovingBehindAListenerThatIsGoneTakesTheRightOne) {
    std::string heard;
    Event<int> event;
    auto a = std::make_unique<Ear>(heard, 'a');
    Ear b(heard, 'b'), c(heard, 'c');
    for (Ear* ear : {a.get(), &b, &c})
        event.Add(ear, &Ear::Hear);
    // Gone without being removed from the event. Its leftover entry must not shift the removal of
    // b on to c.
    a.reset();
    event.Remove(&b, &Ear::Hear);
    event.Raise(1);
    EXPECT_EQ(heard, "c");
}

TEST(Event, ListenersChangedWhileItIsRaised) {
    std::string heard;
    Event<int> event;
    Ear a(heard, 'a'), b(heard, 'b');
    auto c = std::make_unique<Ear>(heard, 'c');
    for (Ear* ear : {&a, &b, c.get()})
        event.Add(ear, &Ear::Hear);
    a.then = [&](int) {
        event.Remove(&b, &Ear::Hear); // still told this time
        event.Add(&a, &Ear::Hear);    // from next time on
        c.reset();                    // never again
    };
    event.Raise(1);
    // The pass keeps to the listeners it began with: b is still told, the second a waits for the
    // next raise, and c is skipped because its object is gone.
    EXPECT_EQ(heard, "ab");
    heard.clear();
    event.Raise(2);
    EXPECT_EQ(heard, "aa") << "added twice, told twice";
    event.Remove(&a, &Ear::Hear);
    heard.clear();
    event.Raise(3);
    EXPECT_EQ(heard, "a") << "removing takes one away";
}

TEST(Event, AnExceptionReachesWhoRaisedItAndEndsThePass) {
    std::string heard;
    Event<int> event;
    Ear a(heard, 'a'), b(heard, 'b');
    event.Add(&a, &Ear::Hear);
    event.Add(&b, &Ear::Hear);
    a.then = [](int) { throw std::runtime_error("no"); };
    EXPECT_THROW(event.Raise(1), std::runtime_error);
    // b is missing because the exception left the pass before its turn.
    EXPECT_EQ(heard, "a");
}

TEST(Event, AListenerMayRaiseItAgainAndDestroyTheEvent) {
    std::string heard;
    auto event = std::make_unique<Event<int>>();
    Ear a(heard, 'a'), b(heard, 'b');
    event->Add(&a, &Ear::Hear);
    event->Add(&b, &Ear::Hear);
    a.then = [&](int) {
        event->Raise(2);
        event.reset();
    };
    event->Raise(1);
    // The outer pass calls a, whose action raises again and so calls a and b, then destroys the
    // event. The outer pass still goes on to b, which gives a, a, b, b.
    EXPECT_EQ(heard, "aabb");
}

TEST(Callback, EndsWithItsOwner) {
    int calls = 0;
    auto owner = std::make_unique<Object>();
    Callback<int> callback(owner.get(), [&calls](int by) { calls += by; });
    // A copy equals its original, while a callback made separately is a different one even with
    // the same owner.
    Callback<int> same = callback, other(owner.get(), [&calls](int) { ++calls; });
    callback(2);
    EXPECT_TRUE(callback == same);
    EXPECT_FALSE(callback == other);
    owner.reset();
    callback(2);
    EXPECT_EQ(calls, 2);
    // It still holds a function after its owner is gone, so only IsAlive tells that calling it
    // does nothing.
    EXPECT_TRUE(bool(callback));
    EXPECT_FALSE(callback.IsAlive());
}

enum class Taste { Sweet, Sour };

TEST(Value, KeepsItsExactType) {
    EXPECT_TRUE(Value(Taste::Sour).Is<Taste>());
    EXPECT_FALSE(Value(Taste::Sour).Is<int>());
    EXPECT_FALSE(Value(1) == Value(Taste::Sour));
    // A literal is kept as a string, so equality goes by content and not by pointer.
    EXPECT_TRUE(Value("long enough to need memory of its own") ==
                Value(std::string("long enough to need memory of its own")));
    EXPECT_TRUE(Value() == Value(nullptr));
    EXPECT_FALSE(Value() == Value(0));

    Table table{{"b", 1}, {"a", List{Value(2.5f), Value()}}};
    // The copy has its own table: the later change to b isn't seen in it. Entries also keep the
    // order they were given in, so b comes before a.
    Value copy = table;
    table.Set("b", "changed");
    EXPECT_EQ(copy.Get<Table>()->begin()->first, "b");
    EXPECT_EQ(*copy.Get<Table>()->Find("b")->Get<int>(), 1);

    auto object = std::make_unique<Object>();
    Value reference = object.get();
    EXPECT_EQ(reference.AsObject<Object>(), object.get());
    object.reset();
    // A Value doesn't keep its object alive, and gives null once it is destroyed.
    EXPECT_EQ(reference.AsObject<Object>(), nullptr);
}

TEST(Text, NumbersReadAndWriteTheSameEverywhere) {
    // Three arguments fill {0} to {2}. The unknown {x} and the {3} without an argument stay as
    // written.
    EXPECT_EQ(Text::Format("{0}/{1} {2} {x} {3}", 1.0, 0.1f, true), "1/0.1 True {x} {3}");
    EXPECT_EQ(Text::From(1e20), "1e+20");
    EXPECT_EQ(Text::ToFloat("+2.5"), 2.5f);
    EXPECT_FALSE(Text::ToInt("12 "));
    EXPECT_FALSE(Text::ToFloat("1,5"));
    // C3 A9 is a whole character, C0 can't begin one and becomes the replacement character U+FFFD,
    // and the four bytes after it are read correctly again.
    EXPECT_EQ(Text::ToCodePoints("\xC3\xA9\xC0\xF0\x9F\x98\x80"), (std::vector<char32_t>{U'é', 0xFFFD, U'😀'}));
}

} // namespace
