#include "RegisterGame.h"
#include "core/loading/AutoLoader.h"
#include "core/observers/Observer.h"
#include "core/observers/sNotification.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Waiter : public Observer {
public:
    void OnNotify(ISubject& subject, const Value& args) override {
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
        EXPECT_EQ(table->CountChildren(), 4);
        EXPECT_EQ(table->FindChild("Tray")->GetTransform().GetPosition(), place) << how;
        EXPECT_EQ(table->GetComponentInChildren<Waiter>(Inactive::LeftOut)->m_Served, 3) << how;
    }
    EXPECT_TRUE(TakeProblems().empty());
}

} // namespace
