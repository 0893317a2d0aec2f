/*
 * Checks what the telemetry facade hands on to its services: event names, parameters, user
 * properties, contexts and the events kept until a service starts. The services here write their
 * calls down as short texts, such as Booth result=Cake. A test creates one, sets the
 * configuration, calls the facade and compares the service's list with the expected one. The
 * whitelist is on unless the configuration says otherwise, so tests that aren't about it turn it
 * off or force their events through.
 */
#include "telemetry/Telemetry.h"
#include "LoadHooks.h"
#include "RegisterGame.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "gameui/buttons/TelemetryEventObserver.h"
#include "gameui/buttons/UIButton.h"
#include "save/IUserPreferences.h"
#include "shell/start/TelemetryEvents.h"
#include "telemetry/TelemetryContext.h"
#include "telemetry/TelemetryServiceManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "telemetry/ZuvekTelemetryWrapperConfiguration.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

using Engine::Text::Format;

namespace {

// Writes down what it is given.
class RecordingService : public TelemetryService {
public:
    // A service can refuse an event by itself, and this is the name it refuses.
    bool CanLogEvent(std::string_view eventName) const override { return eventName != "Unwanted"; }
    // The parameters follow the name in the order in which they come, so one text shows the whole
    // event.
    void LogEvent(std::string_view eventName, const TelemetryParameters& parameters) override {
        std::string event(eventName);
        for (const auto& [key, value] : parameters)
            event += " " + key + "=" + value;
        events.push_back(event);
    }
    // Start and end differ only by their prefix, and the parameters are left out.
    void StartTimedEvent(std::string_view eventName, const TelemetryParameters&) override {
        events.push_back(Format("start {0}", eventName));
    }
    void EndTimedEvent(std::string_view eventName, const TelemetryParameters&) override {
        events.push_back(Format("end {0}", eventName));
    }
    void SetUserProperty(std::string_view key, const std::optional<std::string>& value) override {
        // A missing value is written down as none, so the text null in a test must come from the
        // facade.
        properties.Set(key, value.value_or("none"));
    }
    void RemoveUserProperty(std::string_view key) override { properties.Remove(key); }
    void AddUserProperty(std::string_view, const TelemetryParameters&) override {}
    void AppendUserProperty(std::string_view, const TelemetryParameters&) override {}
    void UpdateUserProperties() override {}

    std::vector<std::string> events;
    Engine::OrderedMap<std::string> properties;
};

// The one for which the facade keeps the first events. It starts disabled, as one that must first reach its server.
class AwaitedTelemetryService : public RecordingService {
public:
    static constexpr const char* TypeName = "AmplitudeTelemetryService";
    AwaitedTelemetryService() { SetEnabled(false); }
    std::string Name() const override { return "Amplitude"; }
    // The tests call this in place of a server's answer, so they choose the moment at which the
    // kept events are handed over.
    void Start() {
        SetEnabled(true);
        LogPendingEventAndFlush();
    }
};

class OtherTelemetryService : public RecordingService {
public:
    // A configuration can list the service by this name or by the shorter one from Name().
    static constexpr const char* TypeName = "OtherTelemetryService";
    std::string Name() const override { return "Other"; }
};

// The folder is the first base, so it is there before EngineTest is constructed and goes after it.
class TelemetryTest : TemporaryFolder, public EngineTest {
protected:
    TelemetryTest() { RegisterGame(); }

    // Fills the configuration straight from the text, without telling its listeners that a server
    // has answered.
    void Configure(const std::string& json) { ZuvekTelemetry::Configuration().LoadFromJsonString(json); }
};

using Events = std::vector<std::string>;

TEST_F(TelemetryTest, EventsBeforeAServiceStartsArriveInOrderWithTheirOwnParameters) {
    Configure(R"({"UseTelemetryWhitelist": false})");
    ZuvekTelemetry::Initialize();
    TelemetryEvent event("Booth"); // one record that its caller fills again and again
    for (const char* booth : {"Cake", "Ice", "Pie"}) {
        // The facade has to copy what it keeps: if it held on to this record, the kept events
        // would all end up with the last value, Slush.
        event.ClearParameters();
        event.AddParameter("result", booth);
        ZuvekTelemetry::LogEvent(event);
    }
    auto& service = TelemetryServiceManager::CreateService<AwaitedTelemetryService>();
    // The record isn't cleared here, so this replaces the Pie under the same key. The service
    // exists by now but is disabled, so this event has to wait like the others.
    event.AddParameter("result", "Slush");
    ZuvekTelemetry::LogEvent(event);
    EXPECT_EQ(service.events, Events());
    service.Start();
    EXPECT_EQ(service.events,
              Events({"Booth result=Cake", "Booth result=Ice", "Booth result=Pie", "Booth result=Slush"}));
}

TEST_F(TelemetryTest, TheStartsEventsAreSentOnlyWhenTheyAreTriggered) {
    Configure(R"({"UseTelemetryWhitelist": false})");
    ZuvekTelemetry::Initialize();
    auto& service = TelemetryServiceManager::CreateService<AwaitedTelemetryService>();
    service.Start();
    RunHooksBeforeFirstScene();
    // Changed before the launch, so that the Off below shows that the player's own setting is
    // read; music and voice-overs stay On.
    CoreServices::Get<IUserPreferences>()->SetSoundEffectsEnabled(false);
    TelemetryEvents::Launch();
    // Launch by itself sends nothing, not even the start of its timer; all of it waits for the
    // trigger.
    EXPECT_EQ(service.events, Events());
    TelemetryEvents::TriggerTelemetryEvents();
    EXPECT_EQ(service.events,
              Events({"start Timer.AppLaunchToHome", "Session_User_Type result=PAID",
                      "Settings.Settings_Language result=", "Settings.Settings_Music result=On",
                      "Settings.Settings_SoundEffects result=Off", "Settings.Settings_VoiceOvers result=On"}));
}

TEST_F(TelemetryTest, NamesWithEmptyPartsAreRepaired) {
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    // In .A..B. the empty parts at the front, in the middle and at the end each become UNKNOWN.
    // A.B. is empty only at its end and stays as it is.
    const std::pair<const char*, const char*> cases[] = {{"ADFAILED..MainMenu", "ADFAILED.UNKNOWN.MainMenu"},
                                                         {".A..B.", "UNKNOWN.A.UNKNOWN.B.UNKNOWN"},
                                                         {"A.B.", "A.B."},
                                                         {"", ""}};
    for (const auto& [given, logged] : cases) {
        // The last argument forces the event past the whitelist, which is on in this test.
        ZuvekTelemetry::LogEvent(given, {}, true);
        EXPECT_EQ(service.events.back(), logged);
    }
}

TEST_F(TelemetryTest, OnlyListedEventsPassTheWhitelist) {
    // The spaces around a listed name are dropped, and the number among the names must not spoil
    // the others.
    Configure(R"({"WhitelistedEvents": [" Listed ", "A..B", 3]})");
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    // Case counts, so the second name is dropped. A..B and A.UNKNOWN.B together bring one event,
    // not two.
    for (const char* name : {"Listed", "listed", "A..B", "A.UNKNOWN.B", "Unwanted"})
        ZuvekTelemetry::LogEvent(name);
    ZuvekTelemetry::LogEvent("Unlisted", {}, true);
    ZuvekTelemetry::StartTimedEvent("Listed");
    ZuvekTelemetry::EndTimedEvent("Unlisted");
    // DEBUG isn't on the list and arrives all the same, while the end of the unlisted timer above
    // is dropped.
    ZuvekTelemetry::LogDebug("Type", {{"TYPE", "Kept"}});
    EXPECT_EQ(service.events, Events({"Listed", "A.UNKNOWN.B", "Unlisted", "start Listed", "DEBUG TYPE=Kept"}));
}

TEST_F(TelemetryTest, TheConfigurationChoosesServicesAlsoBeforeTheyExist) {
    // Without a list the service is used, with an empty list it isn't. A listed service may be
    // given by either of its two names.
    const struct {
        const char* json;
        bool isOtherChosen;
    } cases[] = {{R"({"UseTelemetryWhitelist": false})", true},
                 {R"({"UseTelemetryWhitelist": false, "ListOfServices": ["Other"]})", true},
                 {R"({"UseTelemetryWhitelist": false, "ListOfServices": ["OtherTelemetryService"]})", true},
                 {R"({"UseTelemetryWhitelist": false, "ListOfServices": ["Amplitude"]})", false},
                 {R"({"UseTelemetryWhitelist": false, "ListOfServices": []})", false}};
    for (const auto& one : cases) {
        // The configuration is loaded before the service is created, so the choice has to hold for
        // services that come later.
        Configure(one.json);
        auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
        ZuvekTelemetry::LogEvent("Event");
        EXPECT_EQ(service.events.size(), one.isOtherChosen ? 1u : 0u) << one.json;
        service.events.clear();
        // Destroyed so that the next round creates it anew under its own configuration.
        TelemetryServiceManager::DestroyService<OtherTelemetryService>();
    }
}

TEST_F(TelemetryTest, AFixedPropertyHidesTheChangingOneUntilItIsRemoved) {
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    // The value comes from a function, which is asked at once here. Keys reach the service in
    // capitals, so mood and Mood are one property.
    ZuvekTelemetry::SetUserProperty("mood", [] { return std::string("hungry"); });
    EXPECT_EQ(service.properties["MOOD"], "hungry");
    // A fixed value, even a missing one, takes the place of what the function gives and arrives as
    // the text null.
    ZuvekTelemetry::SetUserProperty("Mood", std::nullopt);
    EXPECT_EQ(service.properties["MOOD"], "null");
    // After the removal hungry doesn't come back either: the service loses the key, and
    // GetUserProperty finds nothing. PLATFORM, which this test never sets, stays.
    TelemetryServiceManager::RemoveUserProperty("mood");
    EXPECT_FALSE(service.properties.Has("MOOD"));
    EXPECT_EQ(TelemetryServiceManager::GetUserProperty("mood"), std::nullopt);
    EXPECT_EQ(service.properties["PLATFORM"], "Google");
}

TEST_F(TelemetryTest, ContextsLogWhatTheyCollectedWhenTheyEnd) {
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    Configure(R"({"UseTelemetryWhitelist": false})");
    ZuvekTelemetry::StartContext(std::make_shared<TelemetryContext>("Menu", true));
    ZuvekTelemetry::StartContext(std::make_shared<TelemetryContext>("Booth", true));
    // The open contexts form a path from the outermost inwards, with a dot after each name.
    EXPECT_EQ(ZuvekTelemetry::GetFullContext(), "Menu.Booth.");
    const auto context = ZuvekTelemetry::GetCurrentContext();
    // First and Last are plain events, and the later one replaces the earlier. Unique, marked by
    // its true, is kept beside them, so ending the context logs two of the three.
    context->AddEvent(TelemetryEvent("First"));
    context->AddEvent(TelemetryEvent("Unique", true));
    context->AddEvent(TelemetryEvent("Last"));
    ZuvekTelemetry::EndContext();
    EXPECT_EQ(service.events, Events({"Unique", "Last"}));
    ZuvekTelemetry::EndContext();
    // This is one end more than there were starts; it must pass without a reported problem and
    // leave no current context.
    ZuvekTelemetry::EndContext();
    EXPECT_EQ(TakeProblems().size(), 0u);
    EXPECT_EQ(ZuvekTelemetry::GetCurrentContext(), nullptr);
}

TEST_F(TelemetryTest, OperationsAreCalledByName) {
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    Configure(R"({"UseTelemetryWhitelist": false})");
    // InGame is cut off the front of an operation's name, so InGamePause logs Pause, and _End
    // turns the call into the end of a timer. A list brings one event for each of its items, and
    // an unknown operation does nothing.
    const struct {
        const char* operation;
        Engine::Value argument;
        Events events;
    } cases[] = {
        {"InGamePause", "Home", {"Pause result=Home"}},
        {"MainMenu_PrivacyPolicy", {}, {"MainMenu_PrivacyPolicy"}},
        {"Album", "", {"Album location="}},
        {"InGameFP_Step25_Toppings",
         Events{"a", "b"},
         {"FP_Step25_Toppings result_=a", "FP_Step25_Toppings result_=b"}},
        {"InGameKabob_Order_Served", "Nori", {"Kabob_Order_Served result=Nori"}},
        {"InGameTimer_Slush_End", {}, {"end Timer_Slush"}},
        {"NoSuchOperation", {}, {}},
    };
    for (const auto& one : cases) {
        TelemetryInvoker::Call(one.operation, one.argument);
        // The exchange empties the list while reading it, so each round starts with none.
        EXPECT_EQ(std::exchange(service.events, {}), one.events) << one.operation;
    }
    // Pause needs its argument, and leaving it out throws, whereas an unknown name is passed over.
    EXPECT_THROW(TelemetryInvoker::Call("InGamePause"), std::invalid_argument);
}

TEST_F(TelemetryTest, AFiredButtonLogsWhatItsSceneSays) {
    auto& service = TelemetryServiceManager::CreateService<OtherTelemetryService>();
    Configure(R"({"UseTelemetryWhitelist": false})");
    // The observer sits on the button's parent and holds the operation, the paid mark and the
    // parameter from which the event is made.
    WriteContent(
        "Scenes/Buttons.scene",
        "<Object name='Buttons'>"
        "<TelemetryEventObserver telemetryMethodName='InGameBooth_Select' isPaid='true' telemetryParam='Cake'/>"
        "<Object name='Button'><UIButton/></Object></Object>");
    Engine::Scenes::Load("Buttons", Engine::LoadMode::Additive);
    Step();
    auto* button = Engine::Scenes::FindObject("Button")->GetComponent<UIButton>();
    auto* observer = Engine::Scenes::FindObject("Buttons")->GetComponent<TelemetryEventObserver>();
    // Only a button that fires may log: in this call the state is wrong, in the next one the
    // sender is no button.
    observer->OnNotify(*button, UIButton::ButtonState::ButtonDown);
    observer->OnNotify(*observer, UIButton::ButtonState::ButtonFire);
    EXPECT_EQ(service.events, Events());
    observer->OnNotify(*button, UIButton::ButtonState::ButtonFire);
    // InGame falls away as in a direct call, and isPaid adds _Paid to the name.
    EXPECT_EQ(service.events, Events({"Booth_Select_Paid result=Cake"}));
}

} // namespace
