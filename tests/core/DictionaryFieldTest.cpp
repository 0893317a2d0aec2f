/*
 * Loads a scene whose component has three dictionary fields and checks how the written lists
 * become tables. Describe ties the names used in the scene to the fields. The tables are then
 * changed at run time and the object is copied, which shows what a copy takes along.
 */
#include "tests/support/EngineTest.h"

#include "core/extensions/EditableSerializableDictionary.h"

using namespace Engine;

namespace {

struct Shelf : Component {
    static void Describe(Class<Shelf>& type) {
        type.Field("jars", &Shelf::jars).Field("things", &Shelf::things).Field("prices", &Shelf::prices);
    }
    EditableSerializableDictionary<std::string, int> jars;
    StringSceneObjectDictionary things;
    SerializableDictionary<std::string, int> prices;
};

using DictionaryFieldTest = EngineTest;

TEST_F(DictionaryFieldTest, AuthoredListsBecomeTablesAndCopiesKeepLaterChanges) {
    ClassRegistry().Add<Shelf>("Shelf");
    WriteContent("Scenes/Pantry.scene", R"(<Object name='Pantry'><Shelf>
        <jars><pairs><Item id='a' value='1'/><Item id='b' value='2'/><Item id='a' value='3'/></pairs></jars>
        <things><pairs><Item id='k' value='X'/><Item id='k' value='Y'/><Item id='' value='X'/></pairs></things>
        <prices keys='a, b, c' values='1, 2'/></Shelf><Object name='X'/><Object name='Y'/></Object>)");
    Scenes::Load("Pantry", LoadMode::Additive);
    Step(2);
    const auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("There are 3 keys and 2 values"), std::string::npos);

    Shelf& shelf = *Scenes::FindObject("Pantry")->GetComponent<Shelf>();
    // A repeated key isn't lost here: the second k becomes k1, and the third entry is listed as 2.
    EXPECT_EQ(shelf.things.Keys(), (std::vector<std::string>{"k", "k1", "2"}));
    shelf.jars.Add("c", 4);
    EXPECT_THROW(shelf.jars.Add("a", 5), std::invalid_argument);
    const SceneObject& copy = shelf.GetObject().Copy();
    // Of the two entries for a the first one, 1, was kept; 4 was added after loading and is copied
    // too.
    EXPECT_EQ(copy.GetComponent<Shelf>()->jars.Values(), (std::vector{1, 2, 4}));
    // A reference to an object inside the copied tree leads to the copy's own child, not to the
    // original Y.
    EXPECT_EQ(copy.GetComponent<Shelf>()->things["k1"], copy.FindChild("Y"));
}

} // namespace
