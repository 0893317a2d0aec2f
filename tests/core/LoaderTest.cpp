#include "RegisterGame.h"
#include "core/loading/AutoLoader.h"
#include "core/loading/LegacyWebRequest.h"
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
    for (const char* how : {"loadAsync='true'", "loadAsync='false'"}) {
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
        EXPECT_EQ(table->FindChild("Tray")->GetTransform().GetPosition(), Vector3(10, 0, 0));
        EXPECT_EQ(table->GetComponentInChildren<Waiter>(Inactive::LeftOut)->m_Served, 3) << how;
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LoaderTest, OldWaysToWriteBytesAsText) {
    EXPECT_EQ(LegacyWebTranscoder::URLEncode("a b&c\xC3\xA9"), "a+b%26c%c3%a9");
    EXPECT_EQ(LegacyWebTranscoder::QPEncode("a b=c"), "a_b=3Dc");
    const char* decoded[][2] = {{"%4A%4b+x", "JK x"}, {"%4", "%4"}, {"%zz1", "?1"}};
    for (auto [text, bytes] : decoded)
        EXPECT_EQ(LegacyWebTranscoder::URLDecode(text), bytes);
}

} // namespace
