/*
 * Tests the life of objects and components: the order of their hooks, changes made inside hooks,
 * copies, messages, scenes, templates and the errors for broken files. Witness notes each hook as
 * "name.hook" in a shared list and can run one armed action when a given note is made. A test
 * builds objects, moves the world on with Step and compares the list, which Seen empties on
 * reading. Creating and enabling happen at once on an active object, while starting, updating and
 * delayed destruction need a Step.
 */
#include "tests/support/EngineTest.h"

#include "engine/base/AsyncOperation.h"
#include "engine/data/Template.h"

using namespace Engine;

namespace {

// Writes down which of its hooks ran, and does something inside one of them.
class Witness : public Component {
public:
    // These names are what scene files use for attributes and what SendMessage looks up, so
    // renaming one here breaks the files and messages in the tests below.
    static void Describe(Class<Witness>& type) {
        type.Field("friend", &Witness::m_Friend).Field("friends", &Witness::m_Friends);
        type.Field("number", &Witness::m_Number);
        type.Method("Hear", &Witness::Hear);
    }
    static inline std::vector<std::string> s_Seen;
    static inline std::string s_When; // "name.hook"
    static inline std::function<void(Witness&)> s_Do;

    void Hear(std::string text) { Note("hears " + text); }

    Ref<Witness> m_Friend;
    std::vector<Ref<SceneObject>> m_Friends;
    int m_Number = 0;

protected:
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStarted() override { Note("started"); }
    void OnUpdate() override { Note("update"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }

private:
    // The note is made before the action runs, so whatever the action causes stands after it in
    // the list. The action is moved out before the call and therefore runs once. If the same note
    // comes again while s_When still names it, the empty function throws.
    void Note(const std::string& hook) {
        std::string what = GetObject().GetName() + "." + hook;
        s_Seen.push_back(what);
        if (what == s_When) std::exchange(s_Do, nullptr)(*this);
    }
};

class LifeTest : public EngineTest {
protected:
    // The list and the armed name are static and outlive a test, so they are cleared before each
    // one.
    LifeTest() {
        ClassRegistry().Add<Witness>("Witness");
        Witness::s_Seen.clear();
        Witness::s_When.clear();
    }
    static Witness& Make(const char* name, SceneObject* parent = nullptr) {
        return SceneObject::Create(name, parent).AddComponent<Witness>();
    }
    static void When(const char* what, std::function<void(Witness&)> act) {
        Witness::s_When = what;
        Witness::s_Do = std::move(act);
    }
    // Gives the notes since the last call, joined by spaces, and leaves the list empty. A bare
    // call therefore serves to drop what the preparation noted.
    static std::string Seen() {
        std::string all;
        for (const std::string& one : std::exchange(Witness::s_Seen, {}))
            all += (all.empty() ? "" : " ") + one;
        return all;
    }
};

TEST_F(LifeTest, HooksComeInOrder) {
    Witness& a = Make("a");
    EXPECT_EQ(Seen(), "a.created a.enabled");
    Step();
    EXPECT_EQ(Seen(), "a.started a.update");
    a.GetObject().SetActive(false);
    a.GetObject().SetActive(true);
    Step();
    EXPECT_EQ(Seen(), "a.disabled a.enabled a.update") << "started comes once";
    // Destroy only marks the object, and a second call changes nothing. It still gets its update
    // in the next Step, then is disabled and destroyed once.
    Destroy(&a.GetObject());
    Destroy(&a.GetObject());
    EXPECT_EQ(Seen(), "");
    EXPECT_TRUE(a.IsGoing());
    Ref<Witness> reference = &a;
    Step();
    EXPECT_EQ(Seen(), "a.update a.disabled a.destroyed");
    EXPECT_FALSE(reference);
}

TEST_F(LifeTest, AnInactiveTreeWakesParentsFirst) {
    SceneObject& top = SceneObject::Create("top");
    top.SetActive(false);
    Witness& parent = Make("parent", &top);
    Make("child", &parent.GetObject()).SetEnabled(false);
    SceneObject::Create("off", &parent.GetObject()).SetActive(false);
    // Child 1 is "off", since "child" was added first. Its component lies below an inactive object
    // of its own and stays asleep when the top wakes.
    parent.GetObject().GetChild(1)->AddComponent<Witness>();
    EXPECT_EQ(Seen(), "");
    size_t found = 0;
    When("parent.created", [&](Witness& one) {
        found = one.GetComponentsInChildren<Witness>(Inactive::LeftOut).size();
        EXPECT_EQ(one.GetComponentInChildren<Witness>(Inactive::LeftOut), &one);
    });
    top.SetActive(true);
    // The child is created because its object wakes, but not enabled, because its component is
    // switched off. Nothing comes from "off".
    EXPECT_EQ(Seen(), "parent.created parent.enabled child.created");
    EXPECT_EQ(found, 2u) << "children that are about to wake count, others don't";
}

// A bowl that needs its mixtures ready.
class Bowl : public Witness {
public:
    static void Describe(Class<Bowl>& type) { type.Base<Witness>().StartOrder(1); }
};

TEST_F(LifeTest, ClassesMayStartAfterOthers) {
    ClassRegistry().Add<Bowl>("Bowl");
    SceneObject::Create("bowl").AddComponent<Bowl>();
    Make("mixture");
    Seen();
    Step();
    // The bowl was made first, but its start order puts it behind the mixture. Updates still
    // follow the order of making.
    EXPECT_EQ(Seen(), "mixture.started bowl.started bowl.update mixture.update");
}

TEST_F(LifeTest, ObjectsChangedInsideOneAnothersHooks) {
    struct Case {
        const char* when;
        std::function<void(Witness&)> act;
        const char* seen;
    };
    // Each action runs inside one hook while a and b are made and one Step follows. An object
    // switched off in its created hook is neither enabled nor started, one destroyed in its
    // enabled hook ends right there, and one made while others start still starts in the same
    // Step. An exception in one update doesn't keep the next object from its own.
    const Case cases[] = {
        {"a.created", [](Witness& a) { a.GetObject().SetActive(false); },
         "a.created b.created b.enabled b.started b.update"},
        {"a.enabled", [](Witness& a) { DestroyNow(&a.GetObject()); },
         "a.created a.enabled a.disabled a.destroyed b.created b.enabled b.started b.update"},
        {"a.started", [](Witness& a) { Make("c", &a.GetObject()); },
         "a.created a.enabled b.created b.enabled a.started c.created c.enabled b.started c.started a.update b.update "
         "c.update"},
        {"a.update", [](Witness&) { DestroyNow(Scenes::FindObject("b")); },
         "a.created a.enabled b.created b.enabled a.started b.started a.update b.disabled b.destroyed"},
        {"b.update",
         [](Witness& b) {
             // Made during the updates, c is created and enabled at once but neither started nor
             // updated in this Step. The end of b waits until the updates are over.
             Make("c");
             Destroy(&b.GetObject());
         },
         "a.created a.enabled b.created b.enabled a.started b.started a.update b.update c.created c.enabled b.disabled "
         "b.destroyed"},
        {"a.update", [](Witness&) { throw std::runtime_error("oops"); },
         "a.created a.enabled b.created b.enabled a.started b.started a.update b.update"},
    };
    for (const Case& one : cases) {
        When(one.when, one.act);
        Make("a");
        Make("b");
        Step();
        EXPECT_EQ(Seen(), one.seen) << one.when;
        for (const char* name : {"a", "b", "c"}) {
            DestroyNow(Scenes::FindObject(name));
        }
        Step();
        Seen();
        // Disarms the action so that the hooks of the clean-up below can't set it off.
        Witness::s_When.clear();
        for (Witness* left : Scenes::FindAll<Witness>())
            DestroyNow(&left->GetObject());
    }
}

// A tree is first disabled as a whole and then destroyed, parents before children in both passes.
// What a hook adds below the dying tree goes with it, and what it makes outside stays.
TEST_F(LifeTest, DestroyingAParentEndsWhatItsHooksAdd) {
    Witness& parent = Make("parent");
    Make("child", &parent.GetObject());
    When("child.destroyed", [](Witness& child) {
        EXPECT_TRUE(child.GetObject().GetParent()) << "still whole";
        Make("late", &child.GetObject());
        SceneObject::Create("free");
    });
    Step();
    Seen();
    DestroyNow(&parent.GetObject());
    EXPECT_EQ(Seen(), "parent.disabled child.disabled parent.destroyed child.destroyed");
    EXPECT_TRUE(Scenes::FindObject("free"));
    EXPECT_FALSE(Scenes::FindObject("late"));
}

TEST_F(LifeTest, HooksMoveObjectsOutOfWhatIsDestroyedAndInto) {
    Witness& parent = Make("parent");
    Witness& saved = Make("saved", &parent.GetObject());
    Witness& last = Make("last", &parent.GetObject());
    Witness& lost = Make("lost");
    Step();
    Seen();
    // Runs when the whole tree is already disabled but only the parent has had its destroyed hook.
    // Moving "saved" out enables it again and spares it, while "lost" is disabled on entering the
    // tree and destroyed after its new parent "last".
    When("parent.destroyed", [&](Witness&) {
        saved.GetObject().SetParent(nullptr, Keep::World);
        lost.GetObject().SetParent(&last.GetObject(), Keep::World);
    });
    const Ref<Witness> kept = &saved, gone = &lost;
    DestroyNow(&parent.GetObject());
    EXPECT_EQ(Seen(), "parent.disabled saved.disabled last.disabled parent.destroyed saved.enabled lost.disabled "
                      "last.destroyed lost.destroyed");
    EXPECT_TRUE(kept);
    EXPECT_FALSE(gone);
    saved.GetObject().SetParent(&parent.GetObject(), Keep::World);
    EXPECT_EQ(TakeProblems().size(), 1u) << "the parent is gone";
    Step(2);
    // There is no second started: leaving the tree enables the component again but doesn't begin
    // its life anew.
    EXPECT_EQ(Seen(), "saved.update saved.update");
}

// As managers do that are asked for by others at their end.
class Phoenix : public Component {
protected:
    void OnDestroyed() override { SceneObject::Create("Phoenix").AddComponent<Phoenix>(); }
};

// Each Phoenix that is destroyed makes another, so destroying until none is left would never end.
// Quit has to stop all the same and leave none behind.
TEST_F(LifeTest, ARunEndsAlthoughObjectsAreMadeAnew) {
    ClassRegistry().Add<Phoenix>("Phoenix");
    DestroyNow(&SceneObject::Create("Phoenix").AddComponent<Phoenix>().GetObject());
    EXPECT_TRUE(Scenes::FindFirst<Phoenix>());
    World::Quit();
    EXPECT_FALSE(Scenes::FindFirst<Phoenix>());
}

TEST_F(LifeTest, ACopyPointsIntoItself) {
    SceneObject& tree = SceneObject::Create("tree");
    Witness& inner = Make("inner", &tree);
    Witness& outer = Make("outer");
    Witness& root = tree.AddComponent<Witness>();
    root.m_Friend = &inner;
    // One reference into the tree, one out of it and one empty. In the copy the first must lead to
    // the copy itself, while the second still leads to the same outer object.
    root.m_Friends = {&tree, &outer.GetObject(), nullptr};
    root.m_Number = 7;
    Seen();

    SceneObject& copy = tree.Copy();
    EXPECT_EQ(copy.GetName(), "tree(Clone)");
    // Only the root gets the added "(Clone)". Its hooks come before those of the child, although
    // its component was added later.
    EXPECT_EQ(Seen(), "tree(Clone).created tree(Clone).enabled inner.created inner.enabled");
    Witness& copied = *copy.GetComponent<Witness>();
    EXPECT_EQ(copied.m_Friend, copy.GetChild(0)->GetComponent<Witness>());
    EXPECT_EQ(copied.m_Friends[0], &copy);
    EXPECT_EQ(copied.m_Friends[1], &outer.GetObject());
    EXPECT_EQ(copied.m_Number, 7);
}

TEST_F(LifeTest, MessagesFindMethodsByName) {
    Witness& a = Make("a");
    Seen();
    EXPECT_TRUE(a.GetObject().SendMessage("Hear", "you"));
    EXPECT_EQ(Seen(), "a.hears you");
    EXPECT_FALSE(a.GetObject().SendMessage("Listen", "you"));
    EXPECT_EQ(TakeProblems().size(), 1u);

    Witness& b = a.GetObject().AddComponent<Witness>();
    When("a.hears you", [](Witness&) {
        // Both components sit on the object "a" and make the same note. Were the name still armed,
        // the second would call the emptied action and fail too.
        Witness::s_When.clear();
        throw std::runtime_error("oops");
    });
    Seen();
    // The call counts as received even though one of the two receivers threw.
    EXPECT_TRUE(b.GetObject().SendMessage("Hear", "you"));
    EXPECT_EQ(Seen(), "a.hears you a.hears you") << "a failing one doesn't keep it from the others";
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(LifeTest, ScenesComeAndGoWithTheirObjects) {
    WriteContent("Scenes/Pot.scene", R"(
        <Object name="Pot" position="10 20 -1">
          <Witness number="3" friend="Lid" friends="Lid, Pot"/>
          <Object name="Lid" rotation="-10" scale="2"><Witness/></Object>
        </Object>)");
    EXPECT_FALSE(Scenes::Load("Pan", LoadMode::Additive));
    EXPECT_EQ(TakeProblems().size(), 1u);

    auto loading = Scenes::LoadAsync("Pot", LoadMode::Additive);
    // Nothing of the scene exists until the next Step, which then creates, starts and updates its
    // objects in one go.
    EXPECT_EQ(Seen(), "");
    Step();
    EXPECT_TRUE(loading->IsDone());
    EXPECT_EQ(Seen(), "Pot.created Pot.enabled Lid.created Lid.enabled Pot.started Lid.started Pot.update Lid.update");
    Witness& pot = *Scenes::FindObject("Pot")->GetComponent<Witness>();
    Transform& lid = Scenes::FindObject("Pot/Lid")->GetTransform();
    EXPECT_EQ(pot.m_Friend->GetObject().GetName(), "Lid");
    EXPECT_EQ(pot.m_Friends[1], &pot.GetObject());
    // Lid has no position of its own and so stands where its parent does.
    EXPECT_EQ(lid.GetPosition(), Vector3(10, 20, -1));
    // A single number turns about z, and -10 reads back as 350.
    EXPECT_EQ(lid.GetLocalAngles(), Vector3(0, 0, 350));

    // Once out of its parent, Lid no longer goes with Pot's scene and keeps being updated below.
    lid.GetObject().SetParent(nullptr, Keep::World);
    auto unloading = Scenes::Unload(*pot.GetObject().GetScene());
    EXPECT_EQ(Seen(), "Pot.disabled");
    Step(2);
    // Unload disables at once, but the destruction falls at the end of the first of these two
    // Steps, after the updates.
    EXPECT_EQ(Seen(), "Lid.update Pot.destroyed Lid.update");
    EXPECT_TRUE(unloading->IsDone());
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LifeTest, ASceneComesAnewBesideItsFormerSelf) {
    WriteContent("Scenes/Pot.scene", "<Object name='Pot'><Witness/></Object>");
    WriteContent("Scenes/Pan.scene", "<Object name='Pan'><Witness/></Object>");
    Scenes::Load("Pot", LoadMode::Additive);
    Step();
    Scene& first = *Scenes::Find("Pot");
    Scenes::Load("Pot", LoadMode::Additive);
    Step();
    Seen();
    // While both are loaded, the name leads to the newer one. After the first is unloaded it must
    // still be found.
    EXPECT_NE(Scenes::Find("Pot"), &first);
    Scenes::Unload(first);
    EXPECT_TRUE(Scenes::Find("Pot"));
    Step();
    EXPECT_EQ(Seen(), "Pot.disabled Pot.update Pot.destroyed");

    Scenes::KeepAcrossLoads(Make("kept").GetObject());
    Seen();
    Scenes::Load("Pan", LoadMode::Single);
    Step();
    // The old scene is disabled before the new one wakes. The kept object was made earlier and so
    // starts and updates ahead of Pan.
    EXPECT_EQ(Seen(), "Pot.disabled Pan.created Pan.enabled kept.started Pan.started kept.update Pan.update");
    EXPECT_EQ(Scenes::GetActive().GetName(), "Pan");
    EXPECT_FALSE(Scenes::Find("Pot"));
}

TEST_F(LifeTest, ASceneOfAnEarlierFolderTakesThePlaceOfTheGames) {
    WriteContent("Scenes/Mine/MainMenu.scene", "<Object name='Mine'/>");
    Scenes::Load("MainMenu", LoadMode::Additive);
    Step();
    EXPECT_TRUE(Scenes::FindObject("Mine"));
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LifeTest, TemplatesAreChangedWhereTheyAreUsed) {
    WriteContent("Templates/Pot.template", R"(
        <Object name="Pot"><Witness number="1"/><Object name="Lid"><Witness number="2" friend="Pot"/></Object></Object>)");
    WriteContent("Scenes/Kitchen.scene", R"(
        <Object name="Kitchen">
          <Use template="Templates/Pot" name="Small" position="5 0"><Set object="Lid"><Witness number="9"/></Set></Use>
          <Use template="Templates/Pot"/>
        </Object>)");
    Scenes::Load("Kitchen", LoadMode::Additive);
    Step();
    EXPECT_TRUE(TakeProblems().empty());
    Witness& lid = *Scenes::FindObject("Small/Lid")->GetComponent<Witness>();
    EXPECT_EQ(lid.m_Number, 9);
    // The reference is written as "Pot" in the template but belongs to the copy, so it follows the
    // object even when the copy is named "Small".
    EXPECT_EQ(lid.m_Friend->GetObject().GetName(), "Small");
    EXPECT_EQ(Scenes::FindObject("Pot/Lid")->GetComponent<Witness>()->m_Number, 2);
    // The change made for Small reaches neither the second copy nor the template itself.
    EXPECT_EQ(Resources::Load<Template>("Templates/Pot")->GetRoot().GetChild(0)->GetComponent<Witness>()->m_Number, 2);
}

TEST_F(LifeTest, BrokenFilesAreExplained) {
    struct Case {
        const char* file;
        const char* error;
    };
    // Line breaks in the files push the fault to a later line, so that the reported number is
    // tested as well. The list of known fields follows the order in which Describe adds them.
    const Case cases[] = {
        {"<Object name='A'>\n<Witnes/></Object>", "A.scene:2: <Witnes> - there is no component of this name"},
        {"<Object name='A'>\n<Witness numbr='3'/></Object>",
         "A.scene:2: field 'numbr' \"3\" - Witness has no such field; it has: friend"},
        {"<Object name='A'><Witness number='three'/></Object>",
         "A.scene:1: field 'number' \"three\" - expected a whole number"},
        {"<Object name='A'><Witness friend='B'/></Object>", "there is no object 'B' in this file"},
        {"<Object name='A'><Witness friend='B'/><Object name='B'/></Object>", "'B' has no component that fits"},
        {"<Object name='A'><Use template='../secret'/></Object>", "there is no template '../secret'"},
        {"<Object name='A' colour='red'/>", "an object has no attribute 'colour'"},
        {"<Object name='A'>\n\n<Witness></Object>", "A.scene:3: - broken XML"},
    };
    for (const Case& one : cases) {
        // Every case overwrites the same file, so each load has to read it afresh.
        WriteContent("Scenes/A.scene", one.file);
        Scenes::Load("A", LoadMode::Additive);
        Step();
        std::string problems;
        for (const std::string& problem : TakeProblems())
            problems += problem + "\n";
        // Looks for the expected piece anywhere in the joined problems, since one broken file may
        // report more than one.
        EXPECT_NE(problems.find(one.error), std::string::npos) << one.file << "\ngave: " << problems;
    }
}

} // namespace
