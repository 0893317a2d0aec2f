/*
 * Runs the game's telemetry against a collector on the same machine and checks which events get
 * there, in which order and with which fields. Launch starts a game, Answer plays the server's
 * configuration, without which the client sends nothing, and Send steps the game until the queue
 * is empty. What the collector wrote is then read back through ReadLines or ReadNames. Calling
 * Launch again ends the running game and starts the next one on what the first has stored.
 */
#include "RegisterGame.h"
#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "engine/scene/World.h"
#include "telemetry/ZuvekTelemetry.h"
#include "telemetry/amplitude/AmplitudeClient.h"
#include "telemetry/amplitude/AmplitudeConfiguration.h"
#include "telemetry/amplitude/AmplitudeWrapper.h"
#include "tests/support/GameRun.h"
#include "tests/support/LoopbackService.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The real client and the real collector.
class AnalyticsTest : public testing::Test {
protected:
    void Launch() {
        m_Game.reset();
        m_Game.emplace();
        ZuvekTelemetry::Initialize();
        AmplitudeWrapper::Load();
    }
    // As from the server.
    void Answer(const std::string& members = "") {
        AmplitudeConfiguration& configuration = AmplitudeWrapper::Configuration();
        // The given members come after the defaults, so a name repeated there has to win over its
        // default. FirstLaunch and NewInstall are barred by default, so that they don't mix with
        // the events a test logs itself.
        configuration.LoadFromJsonString(
            Text::Replaced("{'Enabled': true, 'TelemetryEnabled': true, 'ApiKey': 'key', 'ServerUrlOverride': '" +
                               m_Services.Address() +
                               "collect', 'TelemetryBlacklist': ['FirstLaunch', 'NewInstall'], " + members + "}",
                           "'", "\""));
        // Loading the text only fills the configuration; this tells the listeners that an answer
        // has come.
        configuration.ServerResponseReceived.Raise(&configuration);
    }
    // Without waiting out the pauses between attempts.
    void Send() {
        // A failed ASSERT leaves only Send, and the calling test goes on. The condition itself
        // steps the game further at each check.
        ASSERT_TRUE(m_Game->StepUntil([&] {
            m_Game->Step(10);
            return AmplitudeClient::Instance().CountWaiting() == 0;
        }));
    }
    std::vector<Table> ReadLines() const {
        std::vector<Table> lines;
        // A file that isn't there yet means that nothing has arrived, and gives no lines.
        const std::string all = Files::Read(m_Services.GetFolder() + "/events.jsonl").value_or("");
        for (const std::string_view line : Text::Split(Text::Trimmed(all), '\n'))
            if (!line.empty()) lines.push_back(ZuvekJsonExtensions::hashtableFromJson(line));
        return lines;
    }
    // Keeps the order of arrival and puts a space after each name, the last one too.
    std::string ReadNames() const {
        std::string names;
        for (Table line : ReadLines())
            names += line["event"].Or<std::string>("") + " ";
        return names;
    }

    // The order of these members matters: the service works inside the folder, and the game,
    // declared last, is destroyed first, while both still exist.
    TemporaryFolder m_Folder;
    LoopbackService m_Services{m_Folder / "services", {}};
    std::optional<GameRun> m_Game;
};

} // namespace

TEST_F(AnalyticsTest, EventsOutliveAnOutageLostAnswersAndARestartAndArriveOnceInOrder) {
    std::string logged;
    const auto log = [&](int count) {
        while (count-- > 0) {
            // The length of the text so far makes each name unique: E0 and its space are three
            // characters, so E3 follows, then E6.
            const std::string name = Text::Format("E{0}", logged.size());
            ZuvekTelemetry::LogEvent(name);
            logged += name + " ";
        }
    };
    Launch();
    log(3);
    m_Services.Control("collector=lost");
    Answer();
    log(40);
    // Waits until the collector has written something, so that some events have arrived before the
    // outage begins.
    ASSERT_TRUE(m_Game->StepUntil([&] { return !ReadNames().empty(); }));
    m_Services.Control("collector=status");
    log(5);
    m_Game->StepSeconds(3.0);

    Launch();
    log(2);
    m_Services.Control("collector=none");
    Answer();
    Send();
    // These are 50 events, 3 + 40 + 5 from the first run and 2 from the second. One sent twice or
    // out of turn would make the texts differ.
    EXPECT_EQ(ReadNames(), logged);
    EXPECT_EQ(ReadLines().back()["user"].Or(Table())["TOTAL_NB_SESSIONS"].Or(0.0), 2.0);
}

TEST_F(AnalyticsTest, AStoredQueueIsCutToItsNewestEvents) {
    List stored;
    // The <= makes one record more than may wait, so at least the oldest has to go.
    for (int i = 0; i <= int(AmplitudeClient::MostWaiting); ++i)
        stored.push_back(Table{{"event", Text::Format("E{0}", i)}, {"id", Text::From(i)}});
    // Written before Launch, so the client finds it as if an earlier run had left it.
    Files::Write(Folders::Persistent() + "/Analytics.json", *ZuvekJsonExtensions::toJson(Table{{"records", stored}}));
    Launch();
    Answer();
    EXPECT_LE(AmplitudeClient::Instance().CountWaiting(), AmplitudeClient::MostWaiting);
    Send();
    EXPECT_NE(ReadNames().find(Text::Format("E{0} ", AmplitudeClient::MostWaiting)), std::string::npos);
}

TEST_F(AnalyticsTest, NothingLeavesWithoutAnAnswerThatSaysYesAndWhere) {
    for (const char* members : {"'Enabled': false", "'TelemetryEnabled': false", "'ServerUrlOverride': ''"}) {
        Launch();
        ZuvekTelemetry::LogEvent("Early");
        Answer(members);
        ZuvekTelemetry::LogEvent("Late");
        m_Game->StepSeconds(3.0);
        // The condition never holds, so this runs for its whole limit and gives a request that is
        // under way the time to show up.
        m_Game->StepUntil([] { return false; }, 0.1);
        EXPECT_EQ(ReadNames(), "") << members;
    }
}

TEST_F(AnalyticsTest, BlackAndWhiteListsHold) {
    Launch();
    Answer("'TelemetryWhitelist': ['White', 'Both'], 'TelemetryBlacklist': ['Both']");
    // Both is on both lists, and the blacklist wins. The last name fails because case counts.
    for (const char* name : {"Both", "Neither", "White", "white"})
        ZuvekTelemetry::LogEvent(name);
    Send();
    EXPECT_EQ(ReadNames(), "White ");
}

TEST_F(AnalyticsTest, FactsAreSetOnceAddedAndAppendedAndTrackingOptionsRemoveTheirFields) {
    Launch();
    ZuvekTelemetry::AddUserProperty("Baked", {{"pies", "2"}}); // before the client has started
    Answer("'TrackingOptions': {'disableDeviceModel': true, 'disableIPAddress': false}");
    // The 2 from before the start and this 3 arrive as one number, 5, though both are given as
    // text.
    ZuvekTelemetry::AddUserProperty("Baked", {{"pies", "3"}});
    ZuvekTelemetry::AppendUserProperty("Seen", {{"booth", "Pie"}});
    AmplitudeClient::Instance().SetOnceUserProperty("INSTALL_DATE", "later");
    ZuvekTelemetry::LogEvent("Event", {{"result", "Yes"}});
    Send();

    Table line = ReadLines().at(0), user = line["user"].Or(Table()), device = line["device"].Or(Table());
    EXPECT_EQ(line["properties"], Value(Table{{"result", "Yes"}}));
    EXPECT_EQ(user["Baked"], Value(Table{{"pies", 5.0}}));
    EXPECT_EQ(user["Seen"], Value(List{Table{{"booth", "Pie"}}}));
    EXPECT_EQ(user["PLATFORM"], Value("Google"));
    // The text later has no slash, so a slash at index 2 shows that the date set before it was
    // kept.
    EXPECT_EQ(user["INSTALL_DATE"].Or<std::string>("").find('/'), 2u);
    EXPECT_TRUE(device.Has("language"));
    // Of these fields only model is switched off by an option here. The others must be absent as
    // well, address even though its option is false.
    for (const char* field : {"model", "region", "address", "userId"})
        EXPECT_FALSE(device.Has(field)) << field;
}

TEST_F(AnalyticsTest, ASessionsEndsAreToldThoughTheCollectorKeptSilentUntilTheNext) {
    m_Services.Control("collector=silent");
    Launch();
    Answer("'TrackSession': true");
    ZuvekTelemetry::LogEvent("Cooked");
    m_Game->StepSeconds(3.0);
    // The collector is still silent while the first game ends, so that game's session_end has to
    // be delivered by the second.
    Launch();
    m_Services.Control("collector=none");
    Answer("'TrackSession': true");
    Send();
    EXPECT_EQ(ReadNames(), "session_start Cooked session_end session_start ");
}
