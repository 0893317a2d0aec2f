/*
 * Keeps one queue of records and carries it to the collector over HTTP and to the disk as JSON.
 * Events and changed properties both end in Enqueue, which stamps them; OnUpdate then writes the
 * queue away and posts up to 30 records from its front. They stay in the queue until OnAnswered
 * has a verdict, so a lost answer loses nothing. m_CountUnderWay ties queue and request together:
 * that many records at the front must not move while a request runs. Before Start records only
 * gather in memory.
 */
#include "telemetry/amplitude/AmplitudeClient.h"

#include "config/json/ZuvekJson.h"
#include "config/server/DataServerClient.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Files.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <utility>

using Engine::List;
using Engine::Log;
using Engine::SystemInfo;
using Engine::Table;
using Engine::Time;

namespace {

double Now() {
    return Engine::DateTime::Utc().UnixSeconds();
}

// Not by the game's chance: two runs with one seed must not share an id.
std::string MakeId() {
    std::random_device chance;
    std::string id;
    // 24 hexadecimal digits of 4 bits each give 96 bits of chance, so no list of used ids is
    // needed.
    while (id.size() < 24)
        id += "0123456789abcdef"[chance() % 16];
    return id;
}

} // namespace

void AmplitudeClient::Start(std::string apiKey, std::optional<std::string> userId) {
    if (m_ApiKey) return;
    m_ApiKey = std::move(apiKey);
    m_UserId = std::move(userId);
    m_SessionStart = Now();
    Load();
}

void AmplitudeClient::TrackSessionEvents(bool isTracking) {
    // Coming from off, this renews the session's start even if tracking stays off; the event
    // itself depends on the new setting.
    if (!std::exchange(m_TracksSessions, isTracking)) BeginSession();
}

// --- What waits

void AmplitudeClient::LogEvent(std::string_view name, const Table& properties) {
    if (m_IsLogging) Log::Information("Analytics: {0}", name);
    Table record = {{"event", name}};
    if (!properties.IsEmpty()) record.Set("properties", properties);
    Enqueue(std::move(record));
}

// After {a: 1, b: 2} a call with {a: 1, b: 3} queues only b. A key that is gone from the new table
// queues nothing, but counts as new if it returns.
void AmplitudeClient::SetUserProperties(const Table& properties) {
    Table changed;
    for (const auto& [key, value] : properties)
        if (const Engine::Value* known = m_UserProperties.Find(key); !known || *known != value) changed.Set(key, value);
    m_UserProperties = properties;
    if (!changed.IsEmpty()) Identify("set", std::move(changed));
}

void AmplitudeClient::Identify(const char* operation, Table properties) {
    Enqueue({{operation, std::move(properties)}});
}

void AmplitudeClient::Enqueue(Table record) {
    record.Set("id", MakeId());
    record.Set("time", std::floor(Now()));
    record.Set("session", std::floor(m_SessionStart));
    // The first record of an empty queue starts the wait of two seconds; later ones don't prolong
    // it.
    if (m_Waiting.empty()) m_NextAttempt = Time::Real() + BatchTime;
    // Drops the oldest record that is not under way. With 1000 waiting and 30 in a request that is
    // index 30; dropping index 0 would make OnAnswered erase a record that was never sent.
    if (m_Waiting.size() >= MostWaiting) m_Waiting.erase(m_Waiting.begin() + std::ptrdiff_t(m_CountUnderWay));
    m_Waiting.push_back(std::move(record));
    m_IsUnsaved = true;
}

void AmplitudeClient::BeginSession() {
    m_SessionStart = Now();
    if (m_TracksSessions) LogEvent("session_start");
}

void AmplitudeClient::EndSession() {
    if (m_TracksSessions) LogEvent("session_end");
}

void AmplitudeClient::OnUpdate() {
    if (!m_ApiKey) return;
    // However many records a frame brings, they cost one write.
    if (std::exchange(m_IsUnsaved, false)) Engine::Files::WriteInBackground(GetPath(), Serialize());
    if (m_Request || m_Waiting.empty() || m_Address.empty()) return;
    // 30 records needn't wait for the time, except after a failure: then the pause holds for full
    // batches too.
    const bool isFull = m_Waiting.size() >= BatchSize && m_Pause == 0.0;
    if (isFull || Time::Real() >= m_NextAttempt) Send();
}

void AmplitudeClient::OnApplicationPause(bool isPaused) {
    if (isPaused) {
        m_AwaySince = Now();
        SaveNow();
    } else if (const double since = std::exchange(m_AwaySince, 0.0); since > 0.0 && Now() - since > SessionGap) {
        // The end is logged first, so that it still carries the old session's start.
        EndSession();
        BeginSession();
    }
}

void AmplitudeClient::OnApplicationQuit() {
    EndSession();
    SaveNow();
}

// --- Sending

// Nothing here knows a city, a position or an advertising id.
Table AmplitudeClient::DescribeDevice() const {
    Table device;
    const auto tell = [&](const char* option, const char* field, std::string value) {
        // An option that is absent or false lets the field through; only true holds it back.
        const bool* isDisabled = m_TrackingOptions.Find(option);
        if (!isDisabled || !*isDisabled) device.Set(field, std::move(value));
    };
    tell("disableVersionName", "version", SystemInfo::GetApplicationVersion());
    tell("disableDeviceModel", "model", SystemInfo::GetDeviceModel());
    tell("disableOSVersion", "system", SystemInfo::GetOperatingSystemVersion());
    tell("disableLanguage", "language", SystemInfo::GetLocale());
    tell("disableCountry", "country", DataServerClient::ClientCountryCode());
    tell("disableRegion", "region", DataServerClient::ClientRegionCode());
    if (!m_IsForChildren) tell("disableIPAddress", "address", "$remote"); // the collector fills it in
    return device;
}

void AmplitudeClient::Send() {
    // Of 70 waiting records 30 go now. OnAnswered erases by this count, not by the queue's size,
    // which may have grown meanwhile.
    m_CountUnderWay = std::min(m_Waiting.size(), BatchSize);
    Table batch = {{"key", *m_ApiKey},
                   {"deviceId", m_DeviceId},
                   {"device", DescribeDevice()},
                   {"records", List(m_Waiting.begin(), m_Waiting.begin() + std::ptrdiff_t(m_CountUnderWay))}};
    if (m_UserId) batch.Set("userId", *m_UserId);
    m_Request = std::make_unique<Engine::WebRequest>(m_Address, Engine::WebRequest::Method::Post);
    m_Request->SetBody(ZuvekJsonExtensions::toJson(batch).value_or(""), "application/json");
    m_Request->SetTimeLimits(10.0f, 10.0f);
    m_Request->SetSizeLimit(1 << 16);
    m_Request->Send({this, &AmplitudeClient::OnAnswered});
}

void AmplitudeClient::OnAnswered(Engine::WebRequest& request) {
    const int status = request.HasConnectionError() ? -1 : request.Status();
    const size_t count = std::exchange(m_CountUnderWay, 0);
    // The request belongs to m_Request and ends here, so its status must be read before.
    m_Request.reset();
    if (m_IsLogging) Log::Information("Analytics: {0} records were answered with {1}.", count, status);

    const bool isHopeless = status == 400 || status == 413; // it would stand in the way of all others for ever
    if (isHopeless) Log::Warning("The analytics' collector refuses {0} records; they are given up.", count);
    if (isHopeless || status / 100 == 2) {
        m_Waiting.erase(m_Waiting.begin(), m_Waiting.begin() + std::ptrdiff_t(count));
        m_IsUnsaved = true;
        m_Pause = 0.0;
    } else {
        // Failures in a row wait 2, 4, 8, 16, 32 and then 60 seconds. No connection counts as -1
        // and comes here too.
        m_Pause = std::clamp(m_Pause * 2.0, BatchTime, LongestPause);
    }
    m_NextAttempt = Time::Real() + m_Pause;
}

// --- The disk

std::string AmplitudeClient::GetPath() {
    return Engine::Folders::Persistent() + "/Analytics.json";
}

void AmplitudeClient::Load() {
    const auto text = Engine::Files::Read(GetPath());
    Table stored;
    try {
        if (text) stored = ZuvekJsonExtensions::hashtableFromJson(*text);
    } catch (const JsonFormatError&) { // told below
    }
    if (text && !stored["records"].Is<List>()) Log::Warning("{0} can't be read; its events are lost.", GetPath());
    m_DeviceId = stored["deviceId"].Or(MakeId());
    const List older = stored["records"].Or(List());
    // The newest of the stored records are kept: with 990 stored and 20 logged before the start,
    // 980 fit. The queue never exceeds MostWaiting, so the difference can't wrap.
    const size_t kept = std::min(older.size(), MostWaiting - m_Waiting.size());
    // Inserting at the front is possible because no request runs yet: OnUpdate sends nothing
    // without a key.
    m_Waiting.insert(m_Waiting.begin(), older.end() - std::ptrdiff_t(kept), older.end());
}

std::string AmplitudeClient::Serialize() const {
    return ZuvekJsonExtensions::toJson(Table{{"deviceId", m_DeviceId}, {"records", m_Waiting}}).value_or("");
}

void AmplitudeClient::SaveNow() {
    // Without a key the last run's file has not been read yet, and writing would replace it. A
    // failed write leaves the mark set, so the next OnUpdate tries again.
    if (m_ApiKey) m_IsUnsaved = !Engine::Files::Write(GetPath(), Serialize());
}
