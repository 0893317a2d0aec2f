/*
 * Fetches signed configuration texts by key from a server and keeps them in a cache on disk. A
 * caller gets a path at once, to a cached answer that passes verification or else to a default,
 * while a request for something newer joins the queue m_Requests. After a short wait the unsent
 * requests go out in batches, and each answer is matched to its request by key, checked, cached
 * and reported through the request. Failures pass through one handler that resets the whole queue
 * for another try. The server address and parameters are set by Initialize, which has to run
 * before anything can be sent.
 */
#include "config/server/DataServerClient.h"

#include "config/server/DataServerClientConfiguration.h"
#include "config/server/DataServerClientSettings.h"
#include "core/extensions/PathHelper.h"
#include "core/log/Vevovov.h"
#include "core/project/UniqueProjectIdentifier.h"
#include "engine/base/ScopedFlag.h"
#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "native/HardwareManager.h"
#include "native/Utils.h"
#include "native/ZuvekInternetReachability.h"
#include "shell/modules/FrameworkSettings.h"
#include "telemetry/ZuvekTelemetry.h"

#include <algorithm>

using Engine::List;
using Engine::Table;
namespace Text = Engine::Text;

namespace {

constexpr const char* GOOGLEPLAY_PLATFORM_NAME = "GooglePlay";
constexpr const char* HASH_SAME_KEY = "same";
constexpr const char* ERROR_KEY = "error";
constexpr const char* QUERY_KEY = "query";
constexpr const char* CLIENT_COUNTRY_CODE = "ClientCountryCode";
constexpr const char* CacheVersionKey = "CONFIG_VERSION";

// Shared by the static functions, which work without an instance of the client; cache and settings
// are built at first use.
Engine::Static<Engine::Event<>> s_OnDataServerInitialized;
Engine::Static<DataServerClientLocale> s_Locale;
Engine::Static<std::unique_ptr<DataServerClientCache>> s_Cache;
Engine::Static<std::shared_ptr<DataServerClientSettings>> s_Settings;

// Null both for a missing key and for a member that isn't a table.
const Table* FindTable(const Table& table, std::string_view key) {
    const JsonValue* member = table.Find(key);
    return member ? member->Get<Table>() : nullptr;
}

// The signature covers one byte for each UTF-16 unit, "?" for all beyond ASCII.
std::string ToAscii(std::string_view text) {
    std::string bytes;
    for (const char32_t point : Text::ToCodePoints(text)) {
        if (point < 0x80)
            bytes += char(point);
        else
            bytes += point < 0x10000 ? "?" : "??";
    }
    return bytes;
}

// The revision that a signed text names, or an empty one. None for a text that can't be read: a signature doesn't
// vouch against a slip of the pen.
std::optional<std::string> ReadRevision(std::string_view text) {
    try {
        JSONFile content;
        // The text may still carry its zero character and signature here; the JSON reader stops
        // after the first whole value, so they needn't be cut off.
        content.ParseFromString(text);
        // The outcome belongs to the last decoding done, so no other may come between the parsing
        // and this question. Bad numbers and escapes arrive as exceptions instead, hence both
        // checks.
        if (ZuvekJson::lastDecodeSuccessful()) return content.GetHash();
    } catch (const std::exception&) { // as bad as any other fault
    }
    return std::nullopt;
}

// Empty unless the cached answer is signed and can be read.
std::string ReadCachedAnswer(std::string_view key) {
    std::string text = DataServerClient::Cache().Read(key);
    return DataServerClient::VerifyData(text) && ReadRevision(text) ? text : "";
}

// Only a server on this very machine may be asked without encryption.
bool IsSafeAddress(std::string_view address) {
    if (address.starts_with("https://")) return true;
    if (address.find('@') != std::string_view::npos) return false; // "http://localhost:80@elsewhere/"
    // The character after the host must end it. Without that test, a longer host name that merely
    // begins with "localhost" would pass as local.
    for (const std::string_view local : {"http://127.0.0.1", "http://localhost", "http://[::1]"})
        if (address.starts_with(local) &&
            (address.size() == local.size() || address[local.size()] == ':' || address[local.size()] == '/'))
            return true;
    return false;
}

// What a configuration throws at its answer must not keep the others from theirs.
void Complete(DataServerRequest& request) {
    try {
        request.RequestComplete();
    } catch (...) {
        Engine::Log::CurrentException("The answer for the configuration \"" + request.Key() + "\"");
    }
}

} // namespace

void DataServerClient::Describe(Engine::Class<DataServerClient>& type) {
    type.Base<SubjectObserver>();
}

DataServerClient::DataServerClient() = default;
DataServerClient::~DataServerClient() = default;

void DataServerClient::AddOnDataServerInitialized(const Engine::Callback<>& listener) {
    // Removing first keeps a listener that is added twice from being called twice.
    RemoveOnDataServerInitialized(listener);
    s_OnDataServerInitialized->Add(listener);
}
void DataServerClient::RemoveOnDataServerInitialized(const Engine::Callback<>& listener) {
    s_OnDataServerInitialized->Remove(listener);
}

// Falls back to a freshly made default when the framework has no such settings, so the reference
// is valid either way. Whichever is found first is kept for later calls.
const DataServerClientSettings& DataServerClient::Settings() {
    if (!*s_Settings) {
        if (const FrameworkSettings* all = FrameworkSettings::Instance())
            *s_Settings = all->Get<DataServerClientSettings>();
        if (!*s_Settings) *s_Settings = Engine::Asset::Make<DataServerClientSettings>();
    }
    return **s_Settings;
}

void DataServerClient::Initialize(const DataServerClientSettings& settings, std::string_view url,
                                  eDataServerCallbackMode callbackMode) {
    // The configuration is created once; a later call only renews the address, parameters and
    // mode. The listener is added before Load, and the direct call then sets the address whether
    // or not loading raised the event.
    if (!m_Configuration) {
        m_Configuration = DynamicConfiguration::Create<DataServerClientConfiguration>();
        m_Configuration->Updated.Add(this, &DataServerClient::TakeServerAddress);
        m_Configuration->Load();
        TakeServerAddress(m_Configuration.get());
    }
    // Comes after the configured address has been taken, so that a url given by the caller wins
    // over it.
    if (!url.empty()) m_ServerUrl = url;
    m_Parameters.Set("v", Utils::GetNativeApplicationVersion());
    m_Parameters.Set("b", settings.BrandName());
    m_Parameters.Set("a", settings.AppName());
    m_Parameters.Set("p", GOOGLEPLAY_PLATFORM_NAME + UniqueProjectIdentifier::GlobalIdentifier());
    ZuvekInternetReachability::Instance().RegisterCallback({this, &DataServerClient::InternetStatusChange});
    // Has to come before the event below: a listener may ask for files at once and must not be
    // handed answers of another version.
    CheckCacheVersion();
    m_IsRunning = false;
    m_CallbackMode = callbackMode;
    s_OnDataServerInitialized->Raise();
}

void DataServerClient::TakeServerAddress(DynamicConfiguration* configuration) {
    m_ServerUrl = m_Configuration->ProductionURL();
}

// Answers that another version of the game got are never read.
void DataServerClient::CheckCacheVersion() {
    const std::string version = Utils::GetNativeApplicationVersion();
    // With no version to compare, the cache is left as it is.
    if (version.empty()) return;
    if (Engine::Preferences::GetText(CacheVersionKey) == version) return;
    // Deleting comes before storing the version: if the game ends in between, the next start still
    // sees the old version and deletes again.
    Cache().Delete();
    Engine::Preferences::SetText(CacheVersionKey, version);
    Engine::Preferences::Save();
}

void DataServerClient::Clear() {
    SingletonComponent::Clear();
    StopEverything();
    // Requests that are still queued are dropped without being completed.
    m_Requests.clear();
    // Asked first, so that tearing down doesn't call on a singleton that is already gone.
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &DataServerClient::InternetStatusChange});
}

// --- What is known here

std::string DataServerClient::CachePath() {
    return PathHelper::Combine(Utils::PersistentDataPath(), "DataServerClient");
}

DataServerClientCache& DataServerClient::Cache() {
    if (!*s_Cache) *s_Cache = std::make_unique<DataServerClientCache>(CachePath(), Locale());
    return **s_Cache;
}

DataServerClientLocale& DataServerClient::Locale() {
    return *s_Locale;
}

// The cached file is read and its signature checked on each call; a file that fails either check
// counts as absent, and the path of the default is returned. An empty key gives an empty path.
std::string DataServerClient::GetLocalFilePath(std::string_view key) {
    if (key.empty()) return "";
    return ReadCachedAnswer(key).empty() ? GetResourcesFilePath(key) : Cache().GetFilePath(key);
}

std::string DataServerClient::GetResourcesFilePath(std::string_view key) {
    return JSONFile::DefaultPathWithKey(key, true);
}

std::string DataServerClient::GetDebugFilePath(std::string_view key) {
    std::string path = Cache().GetFilePath(key);
    if (path.empty()) return path;
    // Cuts as many characters as the cache extension has, without comparing them, so GetFilePath
    // must return a path with that ending. What is left gets ".debug.json" instead.
    path.resize(path.size() - std::string_view(DataServerClientCache::CACHE_FILE_EXTENSION).size());
    return path + ".debug.json";
}

// Only looks at what is on the device and queues no request, unlike GetJSONFileForKey. Null when
// there is no path for the key.
std::unique_ptr<JSONFile> DataServerClient::CachedJSONFileForKey(std::string_view key) {
    const std::string path = GetLocalFilePath(key);
    if (path.empty()) return nullptr;
    auto json = std::make_unique<JSONFile>();
    json->Initialize(path);
    return json;
}

std::unique_ptr<JSONFile> DataServerClient::GetJSONFileForKey(std::string_view key,
                                                              DataServerRequest::DataServerRequestCallback callback) {
    return GetJSONFileForKey(key, GetResourcesFilePath(key), std::move(callback));
}

std::unique_ptr<JSONFile> DataServerClient::GetJSONFileForKey(std::string_view key, std::string_view defaultPath,
                                                              DataServerRequest::DataServerRequestCallback callback) {
    // The returned object is loaded from the file available now; the server's answer comes later,
    // through the callback and the cache.
    auto json = std::make_unique<JSONFile>();
    json->Initialize(GetFilePathForKey(key, defaultPath, std::move(callback)));
    return json;
}

std::string DataServerClient::GetFilePathForKey(std::string_view key, std::string_view defaultPath,
                                                DataServerRequest::DataServerRequestCallback callback) {
    auto request = std::make_shared<DataServerRequest>(std::string(key), std::move(callback));
    request->SetWriteToDisk(true);
    std::string path(defaultPath);
    if (const std::string cached = ReadCachedAnswer(key); !cached.empty()) {
        // Can't be empty here: ReadCachedAnswer returns a text only if its revision could be read.
        // Sending the revision lets the server reply that nothing has changed, and the known data
        // is kept for that reply.
        request->SetHash(*ReadRevision(cached));
        request->SetKnownData(cached);
        path = Cache().GetFilePath(key);
    }
    // A duplicate may be completed inside this call, before the caller has received the path.
    QueueRequest(std::move(request));
    return path;
}

bool DataServerClient::VerifyData(std::string_view text) {
    // The expected form is content, a zero character, then the signature in Base64. A text without
    // the zero character gives one part and one with two of them gives three; both are refused. So
    // is any text when no public key is available.
    const auto parts = Text::Split(text, '\0');
    if (parts.size() != 2) return false;
    const auto signature = Engine::Digests::FromBase64(parts[1]);
    const auto key = signature ? Settings().ServerPublicKey() : std::nullopt;
    return key && Engine::Digests::IsSignedWith(*key, ToAscii(parts[0]), *signature);
}

// --- The queue

void DataServerClient::QueueRequest(std::shared_ptr<DataServerRequest> request) {
    // Keeps at most one request for each key in the queue, which lets answers be matched by key
    // alone. In Additive mode the callbacks of a second request join the first, even if that has
    // been sent; otherwise the second fails at once and the first is untouched.
    const auto queued = std::find_if(m_Requests.begin(), m_Requests.end(),
                                     [&](const auto& other) { return other->Key() == request->Key(); });
    if (queued == m_Requests.end()) {
        m_Requests.push_back(std::move(request));
    } else if (m_CallbackMode == eDataServerCallbackMode::Additive) {
        (*queued)->AddCallbacks(*request);
    } else {
        request->SetError(eRequestError::DUPLICATE,
                          "DataServerClient: Duplicate Request Already in Queue: " + request->Key());
        Complete(*request);
    }
    if (HasUnsentRequests() && !m_IsRunning) StartWaiting();
}

bool DataServerClient::HasUnsentRequests() const {
    return std::any_of(m_Requests.begin(), m_Requests.end(), [](const auto& request) { return !request->IsSent(); });
}

// One wait gathers all that is asked for meanwhile.
void DataServerClient::StartWaiting() {
    if (!m_Wait.IsRunning()) m_Wait = StartRoutine(WaitForRequests());
}

Engine::Routine DataServerClient::WaitForRequests() {
    // Each round sends at most one batch, so a queue of two and a half batches takes three rounds
    // if nothing fails.
    do {
        co_await Engine::Seconds(BATCH_TIME);
        DispatchQueuedRequests();
    } while (HasUnsentRequests());
}

void DataServerClient::DispatchQueuedRequests() {
    if (!HasUnsentRequests()) return;
    if (!m_IsInternetReachable) {
        HandleSendingError(eRequestError::NO_INTERNET, "DataServerClient: No Internet");
        // Also ends the wait that may have called this. A new request or the return of the
        // connection starts the sending again.
        StopEverything();
        return;
    }
    // Set while ParseData hands out answers; the queue isn't to be sent from in the middle of
    // that.
    if (m_IsProcessingQueue) return;
    // Done before counting, so that canceled requests take up no room in the batch.
    std::erase_if(m_Requests, [](const auto& request) { return request->IsCanceled(); });
    std::vector<std::string> keys;
    List keysWithHashes;
    for (const auto& request : m_Requests) {
        if (request->IsSent()) continue;
        if (keys.size() == BATCH_REQUEST_SIZE) break;
        // Marked before the transfer starts, so that the next round passes over it.
        // HandleSendingError resets it after a failure.
        request->SetSent(true);
        keys.push_back(request->Key());
        // A key "colors" with the revision "12ab" is sent as "colors:12ab", and without a revision
        // as plain "colors".
        keysWithHashes.push_back(request->Hash().empty() ? request->Key() : request->Key() + ":" + request->Hash());
    }
    RequestDataForKeys(keys, keysWithHashes);
}

void DataServerClient::RequestDataForKeys(const std::vector<std::string>& keys, const List& keysWithHashes) {
    // Happens when all the unsent requests had been canceled.
    if (keys.empty()) {
        Vevovov::Log(DEBUG_TAG, "RequestDataForKeys: Keys list is null or empty");
        return;
    }
    if (!IsSafeAddress(m_ServerUrl)) {
        HandleSendingError(
            eRequestError::SERVER_ERROR,
            "DataServerClient: Received error response from Data Server: " +
                (m_ServerUrl.empty() ? "no address is set" : "\"" + m_ServerUrl + "\" isn't an address with https"));
        // Ends the wait as well; otherwise it would try the same refused address again after every
        // BATCH_TIME.
        StopEverything();
        return;
    }
    ++m_WaitingForRequests;
    // One deadline serves all transfers, and each new batch moves it. With a timeout of 20
    // seconds, batches sent at 100 and 105 would both run out after 125.
    m_TimeoutTime = Engine::Time::Game() + REQUEST_TIMEOUT;
    auto request = std::make_unique<Engine::WebRequest>(BuildAddress(keysWithHashes));
    request->SetSizeLimit(LargestAnswer);
    if (const std::string& file = Settings().TrustedCertificates(); !file.empty())
        request->SetTrustedCertificates(file);
    // Taken before the move, which leaves the pointer empty. The transfer is stored before Send so
    // that OnTransferDone can find it however soon it is called.
    Engine::WebRequest& sent = *request;
    m_Transfers.push_back({std::move(request), keys});
    sent.Send({this, &DataServerClient::OnTransferDone});
}

std::string DataServerClient::BuildAddress(const List& keysWithHashes) const {
    // "query?" is appended as it is, so the server address must bring its own closing slash.
    std::string address = m_ServerUrl + "query?";
    for (const auto& [name, value] : m_Parameters)
        address += name + "=" + Engine::EscapeForAddress(value) + "&";
    // The keys travel as one JSON list: "a" without a revision and "b" with revision 12 become
    // ["a","b:12"], which is then escaped.
    const std::string keys = Text::Replaced(ZuvekJson::jsonEncode(keysWithHashes).value_or("[]"), " ", "");
    return address + "s=" + Engine::EscapeForAddress(keys) + "&uuid=" + HardwareManager::Instance().UUID();
}

void DataServerClient::OnTransferDone(Engine::WebRequest& request) {
    const auto transfer = std::find_if(m_Transfers.begin(), m_Transfers.end(),
                                       [&](const Transfer& other) { return other.request.get() == &request; });
    // No longer listed after a timeout or a stop, whose requests have been dealt with already.
    if (transfer == m_Transfers.end()) return;
    // Moved out of the list to keep the web request alive: its error and body are read below, and
    // a callback run from there may clear m_Transfers.
    const Transfer done = std::move(*transfer);
    m_Transfers.erase(transfer);
    // HandleSendingError sets the counter to zero even while other transfers are running, so their
    // ends must not take it below that.
    m_WaitingForRequests = std::max(m_WaitingForRequests - 1, 0);
    if (!request.Error().empty())
        HandleSendingError(eRequestError::SERVER_ERROR,
                           "DataServerClient: Received error response from Data Server: " + request.Error());
    else
        ParseData(request.Body(), done.keys);
}

void DataServerClient::OnUpdate() {
    if (m_WaitingForRequests == 0 || Engine::Time::Game() <= m_TimeoutTime) return;
    // Dropped first, so that a late answer finds no transfer and is ignored. The handler then
    // zeroes the counter, which keeps the timeout from firing again on the next update.
    m_Transfers.clear();
    HandleSendingError(eRequestError::UNKNOWN, "DataServerClient: Request timeout:" + Text::From(REQUEST_TIMEOUT));
}

void DataServerClient::InternetStatusChange(bool isReachable) {
    m_IsInternetReachable = isReachable;
    if (isReachable && !m_IsRunning) DispatchQueuedRequests();
}

// Leaves the sent marks alone, so whoever wants to keep the queue has to call HandleSendingError
// first, or the requests would never count as unsent again.
void DataServerClient::StopEverything() {
    StopRoutine(m_Wait);
    m_Transfers.clear();
    m_WaitingForRequests = 0;
}

// --- The answer

void DataServerClient::ParseData(const std::string& text, const std::vector<std::string>& askedKeys) {
    const Engine::ScopedFlag isProcessing(m_IsProcessingQueue);
    Table answer;
    bool isValid = false;
    try {
        answer = ZuvekJsonExtensions::hashtableFromJson(text);
        // An empty table alone doesn't show a fault. The text "[]" decodes well but holds no
        // table, so it passes here and the asked keys end up in CompleteUnanswered.
        isValid = ZuvekJson::lastDecodeSuccessful();
    } catch (const JsonFormatError&) { // as bad as any other fault
    }
    if (!isValid) {
        HandleSendingError(eRequestError::SERVER_ERROR, "DataServerClient: Invalid data received from server");
        return;
    }
    // Comes before the answers are stored, because the cache folder depends on the region found
    // here.
    TakeLocation(answer);
    const Table* query = FindTable(answer, QUERY_KEY);
    const JsonValue* answered = query ? query->Find("s") : nullptr;
    if (const auto* keys = answered ? answered->Get<List>() : nullptr) {
        // The list under "query" names the answered keys, while their contents lie beside "query"
        // at the top level: {"query":{"s":["a"]},"a":"..."}. Names must be bare keys, without a
        // revision. Those that no request waits for are skipped.
        for (const JsonValue& key : *keys) {
            const auto* name = key.Get<std::string>();
            // Leaves the queue before it is completed, so that its callback can ask for the same
            // key again without meeting a duplicate.
            const auto request = name ? TakeFromQueue(*name) : nullptr;
            if (!request) continue;
            TakeAnswer(*request, answer.Find(*name));
            Complete(*request);
        }
    }
    CompleteUnanswered(askedKeys);
}

void DataServerClient::TakeLocation(const Table& answer) {
    std::string country, region;
    if (const Table* location = FindTable(answer, "IPLocationInfo")) {
        country = StringForKeyInJson("country_iso_code", *location).value_or("");
        region = StringForKeyInJson("subdivision_1_name", *location).value_or("");
    } else {
        // Used only when the detailed location is absent. It names no region, so a country found
        // this way empties the stored one; with no country at all, both stay as they were.
        country = StringForKeyInJson(CLIENT_COUNTRY_CODE, answer).value_or("");
    }
    if (!country.empty()) {
        Locale().SetCountryCode(country);
        Locale().SetRegionCode(region);
    }
    ZuvekTelemetry::SetUserProperty("DATA_SERVER_COUNTRY", ClientCountryCode());
    ZuvekTelemetry::SetUserProperty("DATA_SERVER_REGION", ClientRegionCode());
}

void DataServerClient::TakeAnswer(DataServerRequest& request, const JsonValue* answer) {
    const auto* text = answer ? answer->Get<std::string>() : nullptr;
    const auto* refusal = answer ? answer->Get<Table>() : nullptr;
    // Has to be tested before the signature, since this short reply carries none.
    if (text && *text == std::string(JSONFile::HASH_KEY) + ":" + HASH_SAME_KEY) {
        // On a journey the cache has changed to the folder of another region since the question.
        const std::string& known = request.KnownData();
        if (!known.empty() && Cache().Read(request.Key()) != known) Cache().Write(request.Key(), known);
        // Read back from the cache, so its signature is checked again before the data is handed
        // on.
        request.SetData(ReadCachedAnswer(request.Key()));
        request.SetError(eRequestError::OK, "");
    } else if (text && !VerifyData(*text)) {
        request.SetError(eRequestError::VERIFICATION_ERROR,
                         "DataServerClient: Could not verify data for Key: " + request.Key());
    } else if (text && !ReadRevision(*text)) {
        Vevovov::LogWarningFormat(DEBUG_TAG, "The server's content of \"{0}\" can't be read.", request.Key());
        request.SetError(eRequestError::SERVER_ERROR, "DataServerClient: Invalid data received from server");
    } else if (text) {
        // Reached only after both checks, so a bad answer never replaces a good cached one.
        if (request.WriteToDisk()) Cache().Write(request.Key(), *text);
        if (request.HasCallback()) request.SetData(*text);
        request.SetError(eRequestError::OK, "");
    } else if (refusal) {
        const std::string reason = StringForKeyInJson(ERROR_KEY, *refusal).value_or("");
        if (!reason.empty()) request.SetError(eRequestError::INVALID, reason);
    }
}

// A key that the server left out can be asked for again.
void DataServerClient::CompleteUnanswered(const std::vector<std::string>& askedKeys) {
    for (const std::string& key : askedKeys) {
        // A callback may have queued the same key anew in the meantime. That request isn't sent
        // yet and must not be failed for this answer.
        const auto isUnanswered = [&](const auto& request) { return request->Key() == key && request->IsSent(); };
        if (std::none_of(m_Requests.begin(), m_Requests.end(), isUnanswered)) continue;
        const auto request = TakeFromQueue(key);
        request->SetError(eRequestError::SERVER_ERROR, "DataServerClient: No answer for Key: " + key);
        Complete(*request);
    }
}

std::shared_ptr<DataServerRequest> DataServerClient::TakeFromQueue(std::string_view key) {
    const auto found =
        std::find_if(m_Requests.begin(), m_Requests.end(), [&](const auto& request) { return request->Key() == key; });
    if (found == m_Requests.end()) return nullptr;
    auto request = std::move(*found);
    m_Requests.erase(found);
    return request;
}

// Those that somebody waits for stay in the queue and are sent again later.
void DataServerClient::HandleSendingError(eRequestError type, const std::string& message) {
    // Works on a copy, because a callback can add to m_Requests and so invalidate a loop over it.
    // The error goes to the whole queue, including requests that weren't part of the failed batch.
    const Requests failed = m_Requests;
    for (const auto& request : failed) {
        request->Reset();
        request->SetError(type, message);
        Complete(*request);
    }
    m_WaitingForRequests = 0;
    std::erase_if(m_Requests, [](const auto& request) { return request->IsCanceled(); });
}

// None both for a missing member and for one that isn't text; an empty text is returned as such.
std::optional<std::string> DataServerClient::StringForKeyInJson(std::string_view key, const Table& table) {
    const JsonValue* member = table.Find(key);
    const auto* text = member ? member->Get<std::string>() : nullptr;
    return text ? std::optional(*text) : std::nullopt;
}
std::optional<std::string> DataServerClient::RequestHash(const Table& table) {
    return StringForKeyInJson(JSONFile::HASH_KEY, table);
}
bool DataServerClient::DoesRequestHashMatch(const Table& table) {
    // A table without a revision compares as unequal.
    return RequestHash(table) == HASH_SAME_KEY;
}
std::optional<std::string> DataServerClient::RequestIdFromJSONData(const Table& table) {
    const Table* query = FindTable(table, QUERY_KEY);
    return query ? StringForKeyInJson("rid", *query) : std::nullopt;
}
