/*
 * Fetches the install referrer through a Java object that answers by named callbacks, and keeps
 * the JSON among the preferences. RequestDetails raises the event from the kept details or opens a
 * connection; OnServiceConnected then reads, stores and announces the answer and closes the
 * connection. m_IsConnecting spans the time from the call to whichever callback comes first.
 */
#include "telemetry/attribution/GooglePlayInstallReferrerClient.h"

#include "config/json/ZuvekJson.h"
#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"

#include <algorithm>
#include <utility>

using Engine::Log;

// Text that is no JSON and an empty table both give none; a single absent field merely gets its
// default.
std::optional<GooglePlayInstallReferrerDetails> GooglePlayInstallReferrerDetails::FromJson(std::string_view json) {
    Engine::Table table;
    try {
        table = ZuvekJsonExtensions::hashtableFromJson(json);
    } catch (const JsonFormatError&) { // as good as none
    }
    if (table.IsEmpty()) return std::nullopt;
    // JSON numbers arrive as doubles, and converting one beyond the range of int64_t is undefined.
    // The limit of 1e18 stays well inside that range, which ends near 9.2e18.
    const auto seconds = [&](const char* key) { return int64_t(std::clamp(table[key].Or(0.0), -1e18, 1e18)); };
    return GooglePlayInstallReferrerDetails{
        table["GooglePlayInstant"].Or(false), seconds("InstallBeginTimestampSeconds"),
        table["InstallReferrer"].Or<std::string>(""), seconds("ReferrerClickTimestampSeconds")};
}

std::string GooglePlayInstallReferrerDetails::ToString() const {
    return Engine::Text::Format("\"GooglePlayInstallReferrerDetails\" (GooglePlayInstant=\"{0}\" "
                                "InstallBeginTimestampSeconds=\"{1}\" InstallReferrer=\"{2}\" "
                                "ReferrerClickTimestampSeconds=\"{3}\")",
                                GooglePlayInstant, InstallBeginTimestampSeconds, InstallReferrer,
                                ReferrerClickTimestampSeconds);
}

GooglePlayInstallReferrerClient::GooglePlayInstallReferrerClient() {
    using Self = GooglePlayInstallReferrerClient;
    // The names must match those that the Java side calls. They are registered before the Java
    // object gets this proxy, so that no callback finds its handler absent.
    Listen("OnServiceConnected", &Self::OnServiceConnected);
    Listen("OnServiceDisconnected", &Self::OnServiceDisconnected);
    Listen("OnServiceUnavailable", &Self::OnServiceUnavailable);
    Listen("OnFeatureUnsupported", &Self::OnFeatureUnsupported);
    Listen("OnDeveloperError", &Self::OnDeveloperError);
    m_JavaObject =
        Engine::JavaObject::Create("com.zuvek.telemetry.GooglePlayInstallReferrerClient", Engine::Ref<JavaProxy>(this));
    // Details kept by an earlier run spare the connection: RequestDetails then raises its event at
    // once.
    m_Details =
        GooglePlayInstallReferrerDetails::FromJson(Engine::Preferences::GetText(PlayerPrefKeys::REFERRER_DETAILS_JSON));
}

void GooglePlayInstallReferrerClient::RequestDetails() {
    if (m_Details) return DetailsReceived.Raise(*m_Details);
    if (IsConnected()) return;
    // Tells OnServiceConnected to read the details and hang up. A connection opened by Connect
    // alone stays open.
    m_IsRequested = true;
    Connect();
}

void GooglePlayInstallReferrerClient::Connect() {
    // A second call while the first is pending does nothing. Each callback below must therefore
    // clear the mark, or no later attempt would get through.
    if (!std::exchange(m_IsConnecting, true)) m_JavaObject.Call("connect");
}

void GooglePlayInstallReferrerClient::Disconnect() {
    // Also breaks off an attempt that is still pending; in that case the connection isn't asked
    // about.
    if (std::exchange(m_IsConnecting, false) || IsConnected()) m_JavaObject.Call("disconnect");
}

bool GooglePlayInstallReferrerClient::IsConnected() const {
    return m_JavaObject.Call<bool>("isConnected");
}

std::string GooglePlayInstallReferrerClient::GetReferrerDetailsJson() const {
    return IsConnected() ? m_JavaObject.Call<std::string>("getReferrerDetailsJSON") : "";
}

void GooglePlayInstallReferrerClient::RefreshReferrerDetails() {
    const std::string json = GetReferrerDetailsJson();
    if (json.empty()) return;
    // The raw text is stored before it is parsed. If it yields no details, no event is raised, and
    // the next run finds none and asks the store again.
    Engine::Preferences::SetText(PlayerPrefKeys::REFERRER_DETAILS_JSON, json);
    m_Details = GooglePlayInstallReferrerDetails::FromJson(json);
    if (m_Details) DetailsReceived.Raise(*m_Details);
}

void GooglePlayInstallReferrerClient::OnServiceConnected() {
    m_IsConnecting = false;
    Log::Information("InstallReferrerClient.InstallReferrerResponse.OK");
    if (!m_IsRequested) return;
    // Reading needs the open connection: after Disconnect the text would be empty and nothing
    // would be stored.
    RefreshReferrerDetails();
    Disconnect();
}

void GooglePlayInstallReferrerClient::OnServiceDisconnected() {
    // Nothing reconnects by itself; clearing the mark only lets a later call try again.
    m_IsConnecting = false;
    Log::Information("InstallReferrerClient.InstallReferrerResponse.SERVICE_DISCONNECTED");
}

void GooglePlayInstallReferrerClient::OnServiceUnavailable() {
    // The request stays unanswered, with no event; another RequestDetails can start a new attempt.
    m_IsConnecting = false;
    Log::Warning("InstallReferrerClient.InstallReferrerResponse.SERVICE_UNAVAILABLE");
}

void GooglePlayInstallReferrerClient::OnFeatureUnsupported() {
    m_IsConnecting = false;
    Log::Information("InstallReferrerClient.InstallReferrerResponse.FEATURE_NOT_SUPPORTED");
}

void GooglePlayInstallReferrerClient::OnDeveloperError() {
    m_IsConnecting = false;
    Log::Error("InstallReferrerClient.InstallReferrerResponse.DEVELOPER_ERROR");
}
