/*
 * Keeps a clock made of a reference time plus the real time elapsed since it was set. Refresh sets
 * the reference from the device until a server has answered in this run, and asks NtpClient for
 * the time if the internet is reachable and a host is configured. An accepted answer goes through
 * OnInternetTimeReceived into the reference and, as text, into the SaveManager. OnUpdate counts
 * the seconds since that answer in the saved data, and IsTrusted weighs both saved values against
 * the configured margin.
 */
#include "save/clock/ValidatedTime.h"

#include "core/log/Vevovov.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"
#include "save/clock/NtpClient.h"
#include "save/clock/TimeServerSettings.h"
#include "save/clock/ValidatedTimeConfiguration.h"

#include <cmath>

using Engine::DateTime;
namespace Text = Engine::Text;

namespace {

constexpr const char* UTC_SERVER_TIME = "UtcServerTime";
constexpr const char* SECONDS_SINCE_SERVER_RESPONSE = "SecondsSinceServerResponse";
// Used for both writing and parsing the saved server time, so the two must change together. It
// keeps whole seconds only.
constexpr const char* GeneralFormat = "MM/dd/yyyy HH:mm:ss";
// Seconds for each attempt, not for the whole request.
constexpr float AttemptTimeout = 1.0f;
constexpr double AgreementMargin = 60.0; // seconds

} // namespace

// Shared by the static methods, so the time can be asked for without going through the scene
// object.
struct ValidatedTime::State {
    NtpClient client;
    Engine::Event<bool> trustChanged;
    std::shared_ptr<ValidatedTimeConfiguration> configuration;
    bool hasReceivedServerResponse = false;
    DateTime referenceTime;
    double referenceTimestamp = 0.0; // in real time since the start
    int lastStep = 0;                // the second of the last periodic step; starting the game is none

    // An answer older than the stored one, to be believed if the next one agrees.
    std::optional<DateTime> refusedTime;
    double refusedTimestamp = 0.0;
};

ValidatedTime::State& ValidatedTime::Get() {
    static Engine::Static<State> s_State;
    return *s_State;
}

void ValidatedTime::Describe(Engine::Class<ValidatedTime>& type) {
    type.Base<SubjectObserver>();
}

void ValidatedTime::InitializeOnLoad() {
    SaveManager::PrewarmInstance(); // first, so that the clock's values are secure ones in every run
    PrewarmInstance();
}

void ValidatedTime::Initialize() {
    SingletonComponent::Initialize();
    // Without a configuration, IsTrusted stays false and OnUpdate does nothing.
    Get().configuration = DynamicConfiguration::Create<ValidatedTimeConfiguration>();
    if (!SaveManager::IsInstanceNull()) {
        SaveManager::Instance().AddEncryptedKey(SECONDS_SINCE_SERVER_RESPONSE);
        SaveManager::Instance().AddEncryptedKey(UTC_SERVER_TIME);
    }
    Refresh();
}

void ValidatedTime::OnEnabled() {
    ZuvekInternetReachability::Instance().RegisterCallback({this, &ValidatedTime::OnInternetStatusChanged});
}
void ValidatedTime::OnDisabled() {
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &ValidatedTime::OnInternetStatusChanged});
}

// A reference of 12:00:00 set at real time 50 reads 12:00:30 at real time 80, whatever the
// device's clock does meanwhile.
DateTime ValidatedTime::UtcTime() {
    return Get().referenceTime + (Engine::Time::Real() - Get().referenceTimestamp);
}
void ValidatedTime::SetUtcTime(DateTime time) {
    Get().referenceTime = time;
    Get().referenceTimestamp = Engine::Time::Real();
}

bool ValidatedTime::IsTrusted() {
    return IsClientTimeTrusted(UtcTime(), UtcServerTime(), SecondsSinceServerResponse(), Get().configuration.get());
}
// Both conditions must hold. With a margin of 21600 seconds, a client time 21600 after the
// server's still passes the first, but a drift of 21600 fails the second. The drift is counted by
// OnUpdate, so trust also runs out when the device's clock has been set back.
bool ValidatedTime::IsClientTimeTrusted(DateTime clientTime, DateTime serverTime, int drift,
                                        const ValidatedTimeConfiguration* configuration) {
    return configuration && ApproximatelyEquals(clientTime, serverTime, configuration->ErrorMargin()) &&
           configuration->ErrorMargin() > drift;
}
bool ValidatedTime::ApproximatelyEquals(DateTime a, DateTime b, double margin) {
    return a == b || std::abs(a - b) <= margin;
}
Engine::Event<bool>& ValidatedTime::TrustChanged() {
    return Get().trustChanged;
}

// A missing or unreadable entry gives a default DateTime instead of an error.
DateTime ValidatedTime::UtcServerTime() {
    if (SaveManager::IsInstanceNull()) return DateTime();
    return DateTime::Parse(SaveManager::Instance().Load(UTC_SERVER_TIME, ""), GeneralFormat).value_or(DateTime());
}
int ValidatedTime::SecondsSinceServerResponse() {
    if (SaveManager::IsInstanceNull()) return 0;
    return Text::ToInt(Text::Trimmed(SaveManager::Instance().Load(SECONDS_SINCE_SERVER_RESPONSE, ""))).value_or(0);
}
void ValidatedTime::Save(const char* key, const std::string& text) {
    if (!SaveManager::IsInstanceNull()) SaveManager::Instance().SaveThreadSafe(key, text);
}

void ValidatedTime::Refresh() {
    // After a server's answer the device's clock is no longer consulted in this run.
    if (!Get().hasReceivedServerResponse) SetUtcTime(DateTime::Utc());
    if (ZuvekInternetReachability::IsInstanceNull() || !ZuvekInternetReachability::Instance().IsInternetReachable())
        return;
    if (Engine::Asset::LoadOrMake<TimeServerSettings>(TimeServerSettings::ResourcePath)->HostName().empty()) return;
    // No time-out callback is needed: a failed request changes nothing, and OnUpdate asks again at
    // a later step while the time isn't trusted.
    Get().client.RequestInternetTime(&ValidatedTime::OnInternetTimeReceived, nullptr, AttemptTimeout);
}

void ValidatedTime::OnUpdate() {
    State& state = Get();
    if (!state.configuration) return;
    const int interval = state.configuration->RefreshInterval();
    const int seconds = int(Engine::Time::Real());
    // Lets one frame through in each second that is a multiple of the interval: at 300, the first
    // frame of second 300 passes, and the rest of that second is stopped by lastStep. The test for
    // 0 also guards the remainder.
    if (interval != 0 && (seconds % interval != 0 || seconds == state.lastStep)) return;
    state.lastStep = seconds;
    // Counted before the check below, so that IsTrusted sees the new drift.
    Save(SECONDS_SINCE_SERVER_RESPONSE, Text::From(SecondsSinceServerResponse() + interval));
    if (!IsTrusted()) Refresh();
}

void ValidatedTime::OnApplicationPause(bool isPaused) {
    if (!isPaused) Refresh();
}
void ValidatedTime::OnInternetStatusChanged(bool isReachable) {
    if (isReachable) Refresh();
}

void ValidatedTime::OnInternetTimeReceived(DateTime time) {
    Vevovov::LogFormat(DEBUG_TAG, "NTP Time Received: {0}", time.Format(GeneralFormat));
    State& state = Get();
    // An answer no newer than the saved one is dropped unless it agrees with the one refused
    // before it. A newer answer never reaches that comparison.
    if (time <= UtcServerTime() && !AgreesWithLastRefused(time)) return;
    // Must be read before the saves and SetUtcTime, which change everything that IsTrusted looks
    // at.
    const bool wasTrusted = IsTrusted();
    state.hasReceivedServerResponse = true;
    state.refusedTime.reset();
    Save(SECONDS_SINCE_SERVER_RESPONSE, "0");
    Save(UTC_SERVER_TIME, time.Format(GeneralFormat));
    SetUtcTime(time);
    if (state.trustChanged.IsEmpty()) return;
    const bool isTrusted = IsTrusted();
    if (isTrusted != wasTrusted) state.trustChanged.Raise(isTrusted);
}

// One wrong answer from the far future would make every right one look old for ever. Two in a row that agree are right.
bool ValidatedTime::AgreesWithLastRefused(DateTime time) {
    // Remembers this answer in place of the last refused one, then compares how far the two are
    // apart with the real time between them. Refused 10:00:00 at second 100 and 10:05:02 at second
    // 400: 302 against 300 differ by 2, within the margin. A first refusal has no partner and
    // returns false.
    State& state = Get();
    const double now = Engine::Time::Real();
    const auto refused = std::exchange(state.refusedTime, time);
    const double since = now - std::exchange(state.refusedTimestamp, now);
    return refused && time != UtcServerTime() && std::abs((time - *refused) - since) <= AgreementMargin;
}

std::string ValidatedTime::ToString() {
    return Text::Format("IsTrusted=\"{0}\", LocalTime=\"{1}\", UtcTime=\"{2}\"", IsTrusted(),
                        LocalTime().Format(GeneralFormat), UtcTime().Format(GeneralFormat));
}
