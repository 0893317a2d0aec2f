/*
 * Checks where an install is said to come from, how long timed events ran and which event names
 * are recorded. Attribution arrives through a client's callback or as a message to a listener, and
 * the tests look at what is told or kept as user properties. Timers count the frames that a test
 * steps, and TimedEventsManager reports them to a file that ReadTimers turns into a short text. A
 * new client or manager within one test stands for the next start of the game.
 */
#include "RegisterGame.h"
#include "core/timing/UpdateRunner.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Preferences.h"
#include "save/SaveManager.h"
#include "telemetry/TelemetryServiceManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"
#include "telemetry/attribution/GooglePlayInstallReferrerClient.h"
#include "telemetry/attribution/SearchAdAttributionDetailsListener.h"
#include "telemetry/timed/TimedEventsManager.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

#include <cmath>

using namespace Engine;

namespace {

// The folder is the first base, so it exists before EngineTest is constructed and outlasts it.
class AttributionAndTimersTest : TemporaryFolder, public EngineTest {
protected:
    AttributionAndTimersTest() {
        RegisterGame();
        UpdateRunner::CreateInstance();
    }
    // Each reported timer's name and whole seconds, with its parameters.
    static std::string ReadTimers() {
        const std::string all = Files::Read(Folders::Persistent() + "/TimedTelemetryEvents.csv").value_or("");
        std::string told;
        for (const std::string_view line : Text::Split(all, '\n')) {
            // Lines without exactly six fields are skipped, such as an empty one at the end. The
            // split knows nothing of quotes, so a parameter with a comma in it would make its
            // whole line vanish from the result.
            const auto fields = Text::Split(line, ',');
            if (fields.size() != 6) continue;
            // The seconds stand in quotes, which are cut off here; the name and the parameters
            // keep theirs.
            const float seconds = *Text::ToFloat(fields[3].substr(1, fields[3].size() - 2));
            told += Text::Format("{0}{1}{2} ", fields[2], int(std::lround(seconds)), fields[5]);
        }
        return told;
    }
};

} // namespace

TEST_F(AttributionAndTimersTest, TheReferrerIsAskedOnceAndToldAtEveryStart) {
    const auto ask = [&](int frames) {
        GooglePlayInstallReferrerClient client;
        std::string told;
        // Answers are joined without a gap, so a second one would show as a doubled text.
        client.DetailsReceived.Add({&client, [&](const GooglePlayInstallReferrerDetails& details) {
                                        told += Text::Format("{0} {1}", details.InstallReferrer,
                                                             details.InstallBeginTimestampSeconds);
                                    }});
        client.RequestDetails();
        // Asking again before a frame has passed must not bring a second answer.
        if (frames > 0) client.RequestDetails();
        Step(frames);
        EXPECT_FALSE(client.IsConnected());
        return told;
    };
    // Stored details that can't be read must count as none and not stop the request.
    Preferences::SetText("ReferrerDetailsJson", "{\"broken\": 1.2.3");
    EXPECT_EQ(ask(2), ""); // no store
    SystemInfo::UseDevice("NotchedPhone", "");
    EXPECT_EQ(ask(2), "source=sample 1700000060");
    // No frame passes here, so the answer has to come from what the call before has stored.
    EXPECT_EQ(ask(0), "source=sample 1700000060");
}

TEST_F(AttributionAndTimersTest, ALaterAnswerOfTheServerLeavesDeliveredAttributionAlone) {
    auto& configuration = ZuvekTelemetry::Configuration();
    SceneObject& listener = SearchAdAttributionDetailsListener::Instance().GetObject();
    const auto deliver = [&](const char* json) { listener.SendMessage("AdAttributionDetailsJson", json); };
    const auto read = [](const char* key) { return TelemetryServiceManager::GetUserProperty(key).value_or("none"); };
    const char* details = R"({"3.1": {"iad-campaign-id": "42", "iad-keyword": "", "iad-org-name": null}})";
    deliver(details); // not wanted yet
    configuration.LoadFromJsonString(R"({"EnableSearchAdsAttributes": true})");
    // Text that isn't JSON, a wrong shape and two versions at once are all refused, so the
    // campaign 1 must not get through. The details delivered before the setting was on don't turn
    // up later either.
    for (const char* bad : {"", "no json", "[1.2.3]", R"({"a": {"iad-campaign-id": "1"}, "b": {}})", R"({"a": 1})"})
        deliver(bad);
    EXPECT_EQ(read("iad-campaign-id"), "none");

    deliver(details);
    // Raised after the delivery, because a late answer must not undo it. The text below is
    // campaign 42, version 3.1, taken from the outer key, and Unknown for the keyword.
    configuration.ServerResponseReceived.Raise(&configuration);
    EXPECT_EQ(read("iad-campaign-id") + read("iad-attributes-version") + read("iad-keyword"), "423.1Unknown");
}

TEST_F(AttributionAndTimersTest, TimersReportWhenTheyEndAndThoseLeftOpenAtTheNextStart) {
    {
        TimedEventsManager timers;
        // Given as b and a, but reported as a and b. Quotes within a value are doubled, as usual
        // in CSV.
        timers.StartTimedEvent("A", {{"b", "say \"y\""}, {"a", "x"}});
        timers.StartTimedEvent("Open");
        StepSeconds(3.0f);
        m_Loop.Step(1.5); // isn't play
        timers.EndTimedEvent("A");
        StepSeconds(2.0f);
    }
    // Destroying the manager doesn't report a timer that is still open; the next manager does so
    // when it is constructed. Open gets 3 + 2 = 5 seconds, as the one long frame of 1.5 seconds
    // counts for neither timer.
    EXPECT_EQ(ReadTimers(), R"("A"3"a: x; b: say ""y""" )");
    TimedEventsManager next;
    EXPECT_EQ(ReadTimers(), R"("A"3"a: x; b: say ""y""" "Open"5"" )");
}

TEST_F(AttributionAndTimersTest, AThresholdGathersShortTimesAndEditedTimersAreDropped) {
    TimedEventsManager timers;
    // A timer that ends below 4 seconds is kept back. The 3 seconds of the first run and the first
    // second of the next make 4, and A is then reported while it still runs. The 3 seconds between
    // the runs don't count.
    timers.FlushThreshold = 4.0f;
    timers.StartTimedEvent("A");
    StepSeconds(3.0f);
    timers.EndTimedEvent("A");
    StepSeconds(3.0f);
    EXPECT_EQ(ReadTimers(), "");
    timers.StartTimedEvent("A");
    StepSeconds(2.0f);
    EXPECT_EQ(ReadTimers(), R"("A"4"" )");

    const char* key = TimedEventsManager::DEFAULT_SAVE_MANAGER_KEY;
    EXPECT_EQ(timers.LoadTimers(key).Size(), 1u);
    // One added space is enough for the saved timers to be refused as a whole.
    SaveManager::Instance().Save(key, SaveManager::Instance().Load(key, "") + " ");
    EXPECT_EQ(timers.LoadTimers(key).Size(), 0u);
}

TEST_F(AttributionAndTimersTest, NamesOfEventsAreRecordedOnlyOnACodersWish) {
    Files::Write(ZuvekTelemetry::GetTelemetryEventsFilePath(), R"({"Old": true})");
    ZuvekTelemetry::Initialize();
    // The setting from the text alone records nothing; it takes the call to
    // SetEventNameCollectionEnabled. The count of 2 is Old from the file and New, whose name is
    // recorded when its timer starts.
    ZuvekTelemetry::Configuration().LoadFromJsonString(R"({"EnableEventNameCollection": true})");
    ZuvekTelemetry::LogEvent("Unrecorded");
    ZuvekTelemetry::Configuration().SetEventNameCollectionEnabled(true);
    ZuvekTelemetry::StartTimedEvent("New");
    EXPECT_EQ(ZuvekTelemetry::GetTotalEventCounts(), 2);
}
