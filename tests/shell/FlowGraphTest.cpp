/*
 * Writes flow graphs as XML files, loads them and checks what the views, actions and parameters
 * hold afterwards. Correct graphs show how a view is completed from its base, faulty ones that a
 * problem is reported and nothing of the graph is kept. Settings live in the fixture and are
 * handed to each load, so they carry over from one graph to the next within a test.
 */
#include "shell/flow/FlowGraph.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class FlowGraphTest : public EngineTest {
protected:
    // Each load gets a file of its own. Counting starts anew with each test, so the first file is
    // Graph1, which one of the expected messages relies on.
    FlowGraph Load(const std::string& text) {
        WriteContent("XML/Graph" + std::to_string(++m_Count) + ".xml", text);
        return FlowGraph::Load("XML/Graph" + std::to_string(m_Count), m_Settings);
    }
    FlowGraph::Settings m_Settings;
    int m_Count = 0;
};

TEST_F(FlowGraphTest, AViewTakesWhatItDoesntSayFromItsBase) {
    // PIE and CAKE come before their base STEP, so the order of views in the file must not matter.
    const FlowGraph graph = Load(R"(<flow loadingDepth="-10">
        <view key="PIE" base="STEP" exitsOnBack="True"><action key="NEXT" view="PIE"/></view>
        <view key="CAKE" base="STEP" name="Cake" defaultAction=""/>
        <view key="STEP" name="Step" contextName="Cooking" defaultAction="BACK" exitsOnBack="true" overlayOffset="2">
          <action key="NEXT" view="CAKE" popup=" TRUE "><parameter key="ACTION" type="string">x</parameter></action>
          <action key="BACK"/><parameter key="size" type="int">3,000.0</parameter>
          <parameter key="note" type="string"/></view></flow>)");
    const auto pie = graph.FindView("PIE"), cake = graph.FindView("CAKE");
    ASSERT_TRUE(pie && cake);
    EXPECT_EQ(pie->Name, "Step");
    EXPECT_EQ(pie->ContextName, "Cooking");
    EXPECT_EQ(pie->DefaultAction, "BACK");
    EXPECT_FALSE(pie->ExitsOnBack) << "only lower case counts";
    // The base says 2, yet PIE has 1: this offset is not taken from the base.
    EXPECT_EQ(pie->OverlayOffset, 1.0f);
    EXPECT_EQ(pie->GetAction("NEXT")->View, "PIE");
    EXPECT_EQ(*pie->Parameters.Find("size"), Value(3000));
    EXPECT_TRUE(pie->Parameters.Find("note")->IsNone()) << "no text is none, not an empty one";
    // CAKE has a name of its own but no context name. Its own name then wins over the "Cooking" of
    // the base, while PIE, which has neither, takes both from STEP.
    EXPECT_EQ(cake->ContextName, "Cake");
    EXPECT_EQ(cake->DefaultAction, "");
    EXPECT_TRUE(cake->ExitsOnBack);
    // Unlike exitsOnBack, popup is read without regard to case or to spaces around it.
    EXPECT_TRUE(cake->GetAction("NEXT")->Popup);
    // The key of the action replaces a parameter called ACTION, so the "x" in the file is lost.
    EXPECT_EQ(*cake->GetAction("NEXT")->Parameters.Find("ACTION"), Value("NEXT"));
    EXPECT_EQ(graph.GetViewKeyForSceneName("Cake"), "CAKE");
    EXPECT_TRUE(TakeProblems().empty());

    Load("<flow><view key='A'/></flow>");
    EXPECT_EQ(m_Settings.LoadingDepth, -10.0f) << "a later graph keeps what it doesn't say";
}

TEST_F(FlowGraphTest, FaultsNameTheirPlace) {
    // An int may be written as 3,000.0, as above, but 1.5 has a fraction and is refused. The first
    // case must stay first, because its message names Graph1.
    const char* cases[][2] = {
        {"<flow>\n<view key='A' trackTelemetry='yes'/></flow>", "Graph1.xml:2: trackTelemetry of <view>"},
        {"<flow><action key='A'><parameter key='b' type='int'>1.5</parameter></action></flow>", "of <parameter>"},
        {"<flow popupDepth='deep'/>", "popupDepth of <flow>"},
        {"<flow><view", "can't be read"},
        {"<flow><view key='A' base='B'/></flow>", "Fix your inheritance"},
    };
    for (auto [text, problem] : cases) {
        const FlowGraph graph = Load(text);
        EXPECT_TRUE(graph.Views.IsEmpty() && graph.Actions.IsEmpty());
        std::string problems;
        // A graph may report several problems, so they are joined and the expected text may be in
        // any of them.
        for (const std::string& one : TakeProblems())
            problems += one + "\n";
        EXPECT_NE(problems.find(problem), std::string::npos) << text << "\ngave: " << problems;
    }
}

} // namespace
