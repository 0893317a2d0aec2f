/*
 * Covers the small helpers of the core: enums looked up by text, names, paths, lists, dates,
 * vectors, searches in the object tree, stoppable routines and versions. Most tests call static
 * functions and compare the results, and TakeProblems shows which inputs were also reported. The
 * routine test differs, because it moves time forward and switches the PauseManager between the
 * steps.
 */
#include "RegisterGame.h"
#include "core/extensions/DateTimeExtensions.h"
#include "core/extensions/ListExtensions.h"
#include "core/extensions/PathHelper.h"
#include "core/extensions/StringExtensions.h"
#include "core/extensions/TransformExtensions.h"
#include "core/extensions/TypeSafeEnum.h"
#include "core/extensions/VectorExtensions.h"
#include "core/observers/Subject.h"
#include "core/pause/BehaviourExtensions.h"
#include "core/pause/PauseManager.h"
#include "core/project/ProjectMetadata.h"
#include "core/project/UniqueProjectIdentifier.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Fruit : public TypeSafeEnumOf<Fruit> {
public:
    using TypeSafeEnumOf::TypeSafeEnumOf;
    static const Fruit Apple, Start;
};
const Fruit Fruit::Apple("Apple"), Fruit::Start("Start");

class Race : public TypeSafeEnumOf<Race> {
public:
    using TypeSafeEnumOf::TypeSafeEnumOf;
    // Fruit has a member with this same text, which tells a search within one type from a search
    // over all types.
    static const Race Start;
};
const Race Race::Start("Start");

class ExtensionsTest : public EngineTest {
protected:
    ExtensionsTest() { RegisterGame(); }
};

TEST_F(ExtensionsTest, MembersAreFoundByTheirTexts) {
    EXPECT_EQ(&Fruit::CastedImplicitOperator("Start"), &Fruit::Start);
    // Asked without a type, the member that was defined last under a text wins, and Race::Start is
    // defined after Fruit::Start in this file.
    EXPECT_EQ(TypeSafeEnum::TryGetValue("Start"), &Race::Start);
    EXPECT_THROW(Race::CastedImplicitOperator("Apple"), std::invalid_argument);
    const Fruit again("Apple");
    // A new member takes over the text of an older one of its type, so the first Apple is no
    // longer listed.
    EXPECT_EQ(Fruit::Values(), (std::vector<const Fruit*>{&Fruit::Start, &again}));
}

TEST_F(ExtensionsTest, NamesOfTheDataAndNamesOfFiles) {
    const char* pairs[][2] = {{"GO_TO_MAIN_MENU", "GoToMainMenu"}, {"STEP_2", "Step2"}, {"", ""}};
    for (auto [member, file] : pairs) {
        EXPECT_EQ(EnumExtensions::EnumToAssetName(member), file);
        EXPECT_EQ(EnumExtensions::AssetNameToEnum(file), member);
    }
    // A doubled underscore leaves no trace in the file name, so this name can't be turned back
    // into the member it came from.
    EXPECT_EQ(EnumExtensions::EnumToAssetName("FOOD__COLORING"), "FoodColoring");
    // A capital letter starts a new word, so a run of capitals is split into single letters.
    EXPECT_EQ(EnumExtensions::AssetNameToEnum("ABC"), "A_B_C");
    EXPECT_EQ(StringExtensions::ToTitleCaseInvariant("LATN", ' '), "Latn");
    EXPECT_EQ(StringExtensions::ToTitleCaseInvariant("HELLO_WORLD", '_'), "Hello_World");
    EXPECT_EQ(PathHelper::Combine("a", "", "b/", "c"), "a/b/c");
    // A part that starts with a slash drops what stands before it.
    EXPECT_EQ(PathHelper::Combine("a", "/b"), "/b");
}

TEST_F(ExtensionsTest, ListsAndDates) {
    std::vector<int> list = {7};
    ListExtensions::AddRangeReverse(list, std::vector{1, 2, 3});
    EXPECT_EQ(list, (std::vector{7, 3, 2, 1}));
    // The last two numbers are a start and a count. 1 + 3 just reaches the end of the four items,
    // while 3 + 3 and 1 + 4 go past it and give false, though the list does hold a 1.
    EXPECT_TRUE(ListExtensions::ContainsWithin(list, 1, 1, 3));
    EXPECT_FALSE(ListExtensions::ContainsWithin(list, 1, 3, 3));
    EXPECT_FALSE(ListExtensions::ContainsWithin(list, 1, 1, 4));
    ListExtensions::Shuffle(list);
    // The order after shuffling is random, so sorting first leaves only the question whether an
    // item was lost or doubled.
    std::ranges::sort(list);
    EXPECT_EQ(list, (std::vector{1, 2, 3, 7}));
    EXPECT_EQ(DateTimeExtensions::FromUnixTimeMilli(1500).Format("yyyy-MM-dd ss"), "1970-01-01 01");
    EXPECT_EQ(DateTimeExtensions::ToUnixTime(DateTimeExtensions::FromUnixTime(1766729183)), 1766729183);
    // Only complete months count, and the first one takes 31 days.
    EXPECT_EQ(TimeSpanExtensions::GetTotalMonths(30 * 86400.0), 0);
    EXPECT_EQ(TimeSpanExtensions::GetTotalMonths(31 * 86400.0), 1);
    EXPECT_EQ(TimeSpanExtensions::GetTotalYears(366 * 86400.0), 1);
}

TEST_F(ExtensionsTest, VectorsAsText) {
    EXPECT_EQ(VectorExtensions::ToInvariantString(Vector3(1.5f, 2, -0.1f)), "(1.5, 2, -0.1)");
    // Spaces don't matter and a fourth number is ignored, but fewer than three give a zero vector
    // and a problem. ParseInts is stricter and wants exactly two.
    EXPECT_EQ(VectorExtensions::Parse("(1.5, 2,3, 4)"), Vector3(1.5f, 2, 3));
    EXPECT_EQ(VectorExtensions::ParseInts("(4, 5)"), (std::array{4, 5}));
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_EQ(VectorExtensions::Parse("1,2"), Vector3());
    EXPECT_EQ(VectorExtensions::ParseInts("4,5,6"), (std::array{0, 0}));
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(ExtensionsTest, SearchesUpAndDown) {
    SceneObject& top = SceneObject::Create("OKBUTTON");
    SceneObject& middle = SceneObject::Create("panel", &top);
    SceneObject& bottom = SceneObject::Create("button1", &middle);
    Subject& above = top.AddComponent<Subject>();
    Subject& near = middle.AddComponent<Subject>();
    EXPECT_EQ(BehaviourExtensions::GetComponentInParent<Subject>(bottom.GetTransform()), &near);
    near.SetEnabled(false);
    // An enabled component further up is preferred to a disabled one that is nearer.
    EXPECT_EQ(BehaviourExtensions::GetComponentInParent<Subject>(bottom.GetTransform()), &above);
    above.SetEnabled(false);
    // With none enabled the search still returns a disabled one, here the topmost.
    EXPECT_EQ(BehaviourExtensions::GetComponentInParent<Subject>(bottom.GetTransform()), &above);
    // The search begins at the parent, so the Subject on top itself isn't found.
    EXPECT_EQ(BehaviourExtensions::GetComponentInParent<Subject>(top.GetTransform()), nullptr);
    std::vector<Transform*> found;
    TransformExtensions::FindChildrenByName(top.GetTransform(), found, "Button", true);
    // The start object is searched as well, upper and lower case are the same, and the text may be
    // just a part of the name.
    EXPECT_EQ(found, (std::vector{&top.GetTransform(), &bottom.GetTransform()}));
}

class Stirrer : public Component {
public:
    Routine Stir() {
        while (true) {
            co_await Seconds(0.5f);
            ++m_Turns;
        }
    }
    int m_Turns = 0;
};

TEST_F(ExtensionsTest, APausedRoutineWaitsItsSecondsOnceMore) {
    ClassRegistry().Add<Stirrer>("Stirrer");
    Stirrer &held = SceneObject::Create("held").AddComponent<Stirrer>(),
            &free = SceneObject::Create("free").AddComponent<Stirrer>();
    // This routine obeys the pause, while the one below is started with false and goes on through
    // it.
    auto stirring = BehaviourExtensions::StartStoppableRoutine(held, held.Stir());
    BehaviourExtensions::StartStoppableRoutine(free, free.Stir(), false);
    StepSeconds(0.2f);
    PauseManager::Instance().Pause();
    StepSeconds(0.6f);
    EXPECT_EQ(held.m_Turns, 0);
    EXPECT_EQ(free.m_Turns, 1);
    PauseManager::Instance().Resume();
    StepSeconds(0.1f);
    // The wait of held ran out at 0.5 during the pause and began anew, so it ends at 1.0. The time
    // is now 0.9, and the next step leads to 1.1.
    EXPECT_EQ(held.m_Turns, 0) << "half a second from 0.5 on";
    StepSeconds(0.2f);
    EXPECT_EQ(held.m_Turns, 1);
    PauseManager::Instance().Pause();
    // Stopping has to work during a pause too, and no turn may follow from the wait that was held.
    stirring.Stop();
    StepSeconds(0.6f);
    EXPECT_FALSE(stirring.IsRunning());
    EXPECT_EQ(held.m_Turns, 1);
}

TEST_F(ExtensionsTest, VersionsOfModules) {
    // With an underscore only the number behind it is used, as the major part. A text without a
    // dot gives 0.0.
    const char* parsed[][2] = {
        {"2.1.0", "2.1.0"}, {"2.1.0-dev", "2.1.0-dev"}, {"1.4.2_7", "7.0"}, {"beta", "0.0"}, {"3", "0.0"}, {"", "0.0"}};
    for (auto [text, version] : parsed)
        EXPECT_EQ(SerializableVersion::Parse(text).ToString(), version);
    // Parts are compared as numbers, so 10 is more than 9, and a missing part counts as 0.
    EXPECT_EQ(ModuleUtility::CompareVersion("1.10", "1.9"), 1);
    EXPECT_EQ(ModuleUtility::CompareVersion("1.2.3", "1.2.4"), -1);
    EXPECT_EQ(ModuleUtility::CompareVersion("1.2", "1.2.0"), 0);
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_EQ(ModuleUtility::CompareVersion("1.a", "1.b"), 0);
    EXPECT_EQ(TakeProblems().size(), 1u);
    ASSERT_TRUE(ProjectMetadata::Instance());
    EXPECT_TRUE(ProjectMetadata::Instance()->GetModuleMetadata("localization"));
    EXPECT_NE(UniqueProjectIdentifier::GlobalIdentifier(), "");
}

} // namespace
