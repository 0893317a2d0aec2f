/*
 * Compares three kinds of single instance: a plain object, a component in a scene and an asset
 * read from a file. They share the calls Instance and IsInstanceNull but differ in where the
 * instance comes from and what ends it. The fixture registers Cook and Menu by name, which has to
 * happen before a scene or an asset file can name them. Oven needs no registration.
 */
#include "core/singletons/Singleton.h"
#include "RegisterGame.h"
#include "core/singletons/ScriptableSingleton.h"
#include "core/singletons/SingletonComponent.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Oven : public Singleton<Oven> {
public:
    // Instance() is called while the instance is still being set up, so it must already be known
    // by then, or this would ask for another one without end.
    void Initialize() override { m_Self = &Instance(); }
    void Clear() override {
        Singleton::Clear();
        m_Self = nullptr; // still there to write to
    }
    Oven* m_Self = nullptr;
};

class Cook : public SingletonComponent<Cook> {};

class Menu : public ScriptableSingleton<Menu> {
public:
    // The path starts with a slash and has no extension; it leads to Settings/Menu.asset in the
    // content folder.
    static constexpr const char* ResourcePath = "/Settings/Menu";
    static void Describe(Class<Menu>& type) { type.Base<Asset>().Field("dish", &Menu::m_Dish); }
    std::string m_Dish;
};

class SingletonTest : public EngineTest {
protected:
    SingletonTest() {
        RegisterGame();
        ClassRegistry registry;
        registry.Add<Cook>("Cook");
        registry.Add<Menu>("Menu");
    }
};

TEST_F(SingletonTest, APlainOneIsMadeAgainAfterItWasCleared) {
    EXPECT_TRUE(Oven::IsInstanceNull());
    Oven& first = Oven::Instance();
    EXPECT_EQ(first.m_Self, &first);
    first.Clear();
    EXPECT_TRUE(Oven::IsInstanceNull());
    Oven& second = Oven::Instance();
    first.Clear(); // the old one leaves the new one alone
    EXPECT_EQ(&Oven::Instance(), &second);
    // Clearing the first again set its own m_Self to null, so this also shows that the second is a
    // different object.
    EXPECT_EQ(second.m_Self, &second);
}

TEST_F(SingletonTest, OfTwoInScenesTheLastToWakeCounts) {
    Cook& first = SceneObject::Create("a").AddComponent<Cook>();
    Cook& second = SceneObject::Create("b").AddComponent<Cook>();
    EXPECT_EQ(&Cook::Instance(), &second);
    // The first has already been replaced, so its end must not take the second's place away.
    DestroyNow(&first.GetObject());
    EXPECT_EQ(&Cook::Instance(), &second);
    DestroyNow(&second.GetObject());
    EXPECT_TRUE(Cook::IsInstanceNull());
}

TEST_F(SingletonTest, OneMadeOnRequestTakesTheObjectOfItsNameAndSurvivesScenes) {
    WriteContent("Scenes/Kitchen.scene", "<Object name='Cook'/>");
    WriteContent("Scenes/Hall.scene", "<Object name='Hall'/>");
    Scenes::Load("Kitchen", LoadMode::Additive);
    Step();
    SceneObject* named = Scenes::FindObject("Cook");
    // No Cook component exists yet. The request puts one on the object that the scene named "Cook"
    // instead of making a new object.
    EXPECT_EQ(&Cook::Instance().GetObject(), named);
    // A single load would take Kitchen's objects with it, but the one that carries the instance
    // stays.
    Scenes::Load("Hall", LoadMode::Single);
    Step(3);
    ASSERT_FALSE(Cook::IsInstanceNull());
    named->SetActive(false);
    // Just the component goes here. The object keeps its name but is inactive, so the next request
    // has to make another.
    DestroyNow(&Cook::Instance());
    EXPECT_NE(&Cook::Instance().GetObject(), named) << "objects that are switched off are never found";
}

TEST_F(SingletonTest, SettingsAreLookedForUntilTheyAreThere) {
    WriteContent("Settings/Other.asset", "<Menu/>");
    // A Menu under another path does not count. The failed search is not remembered either, so the
    // file written next is found without a reset.
    EXPECT_EQ(Menu::Instance(), nullptr);
    WriteContent("Settings/Menu.asset", "<Menu dish='Pie'/>");
    ASSERT_NE(Menu::Instance(), nullptr);
    EXPECT_EQ(Menu::Instance()->m_Dish, "Pie");
    // The singleton itself holds on to the asset, so clearing out unused resources leaves it
    // loaded until End.
    Resources::ReleaseUnused();
    EXPECT_FALSE(Menu::IsInstanceNull());
    Menu::Instance()->End();
    EXPECT_TRUE(Menu::IsInstanceNull());
}

} // namespace
