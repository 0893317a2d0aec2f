/*
 * Tests how a Loader finds templates by key in its table, and how an AutoLoader uses it to fill a
 * scene. The table is an XML file named after the object and the unique id, so Table with the id A
 * reads Table_A.xml. The scenes and files are written first and then loaded, and some frames must
 * pass before the children and their notifications are there. Waiter counts the notifications
 * about finished loads.
 */
#include "core/loading/Loader.h"
#include "RegisterGame.h"
#include "core/loading/AutoLoader.h"
#include "core/observers/Observer.h"
#include "core/observers/sNotification.h"
#include "engine/platform/Files.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Waiter : public Observer {
public:
    void OnNotify(ISubject& subject, const Value& args) override {
        // The comparison adds 1 for the awaited key and 0 for another, so other notifications
        // don't disturb the count.
        m_Served += args.Get<sNotification>()->Key == AutoLoader::AUTO_LOAD_COMPLETE_KEY;
    }
    int m_Served = 0;
};

class LoaderTest : public EngineTest {
protected:
    LoaderTest() {
        RegisterGame();
        ClassRegistry().Add<Waiter>("Waiter");
    }
};

TEST_F(LoaderTest, ASceneLoadsItsTemplatesByKey) {
    WriteContent("Trays/Tray.template", "<Object name='Tray' position='5 5'/>");
    WriteContent("XML/ResourceAssetLoader/Table_A.xml", R"(<?xml version="1.0"?>
        <PathHandler><AssetPathList><sAssetKeyValuePair><key>Tray</key><AssetPath>Trays/Tray.asset</AssetPath>
        </sAssetKeyValuePair></AssetPathList><UniqueID>A</UniqueID></PathHandler>)");
    // The table stands at 10 0 and the template at 5 5, so the place shows which of them won.
    // forcePosition='false' keeps the template's place only when loadAsync isn't set; with
    // loadAsync='true' the parent's place is taken all the same.
    const std::pair<const char*, Vector3> cases[] = {
        {"loadAsync='true'", {5, 5, 0}},
        {"loadAsync='false'", {5, 5, 0}},
        {"loadAsync='true' forceTemplateToParentScaleAndPosition='true' forcePosition='false'", {10, 0, 0}},
        {"forceTemplateToParentScaleAndPosition='true'", {10, 0, 0}},
        {"forceTemplateToParentScaleAndPosition='true' forcePosition='false'", {5, 5, 0}}};
    for (const auto& [how, place] : cases) {
        WriteContent("Scenes/Room.scene", Text::Format(R"(
            <Object name="Table" position="10 0"><Loader saveToXML="true" uniqueID="A"/>
              <AutoLoader resourceToLoad="Tray" nbToLoad="3" {0}/>
              <Object name="Waiter"><Waiter subjectsList="Table"/></Object>
            </Object>)",
                                                       how));
        Scenes::Load("Room", LoadMode::Single);
        Step(4);
        SceneObject* table = Scenes::FindObject("Table");
        ASSERT_TRUE(table);
        // Three trays and the Waiter. The notification comes once for each tray, not once for the
        // whole load.
        EXPECT_EQ(table->CountChildren(), 4);
        EXPECT_EQ(table->FindChild("Tray")->GetTransform().GetPosition(), place) << how;
        EXPECT_EQ(table->GetComponentInChildren<Waiter>(Inactive::LeftOut)->m_Served, 3) << how;
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LoaderTest, AWrittenTableIsReadAgainAndLeavesNoFileUnderItsOldName) {
    WriteContent("Trays/Tray.template", "<Object name='Tray'/>");
    WriteContent("Scenes/Room.scene", R"(<Object name="Old"><Loader uniqueID="A"><assetPathList>
        <Item assetKey="Salt &amp; &lt;pepper" assetPath="Trays/Tray"/></assetPathList></Loader></Object>)");
    Scenes::Load("Room", LoadMode::Single);
    Step();
    Loader& writer = *Scenes::FindFirst<Loader>();
    // SavePaths returns true when it fails, so false is the good answer here, and the same goes
    // for CleanOldXML below.
    EXPECT_FALSE(writer.SavePaths());
    writer.GetObject().SetName("New");
    EXPECT_FALSE(writer.SavePaths());
    // Saving under the new name also removed Old_A.xml, or a table nobody reads would stay behind.
    EXPECT_EQ(Files::List(m_Folder + "/XML/ResourceAssetLoader"), std::vector<std::string>{"New_A.xml"});
    writer.GetObject().SetName("../../../Outside");
    // This name would lead out of the content folder, so the save is refused.
    EXPECT_TRUE(writer.SavePaths());

    WriteContent("Scenes/Next.scene", "<Object name='New'><Loader saveToXML='true' uniqueID='A'/></Object>");
    Scenes::Load("Next", LoadMode::Single);
    Step();
    Loader& reader = *Scenes::FindFirst<Loader>();
    // The new object has the same name and id as the writer had at its last good save, so it reads
    // that file. The key is found only if & and < survived being written and read. Here true means
    // success.
    EXPECT_TRUE(reader.LoadAndAssignAssetAsChildren("Salt & <pepper", reader.GetObject(), {}));
    EXPECT_FALSE(reader.CleanOldXML());
    EXPECT_FALSE(Files::Exists(m_Folder + "/" + reader.XMLPath()));
}

} // namespace
