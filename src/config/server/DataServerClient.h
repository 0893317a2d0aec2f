#pragma once
// Asks the configuration server for the contents of all configurations, gathered into few requests, and keeps its
// signed answers on disk. Every configuration gets what is known here at once and the server's answer later.

#include "config/server/DataServerClientCache.h"
#include "config/server/DataServerClientLocale.h"
#include "config/server/DataServerRequest.h"
#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"
#include "engine/platform/WebRequest.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class DataServerClientConfiguration;
class DataServerClientSettings;
class DynamicConfiguration;

class DataServerClient : public SingletonComponent<DataServerClient> {
public:
    // What happens to a second request for a key that is still in the queue.
    enum class eDataServerCallbackMode {
        Single,  // refused
        Additive // its callback joins the first one's
    };
    static constexpr const char* DEBUG_TAG = "DataServerClient";
    static constexpr float BATCH_TIME = 1.0f;
    static constexpr int BATCH_REQUEST_SIZE = 200;
    static constexpr float REQUEST_TIMEOUT = 10.0f;
    static constexpr size_t LargestAnswer = 1 << 20; // bytes, unpacked

    static void Describe(Engine::Class<DataServerClient>& type);

    DataServerClient();
    ~DataServerClient() override;

    using SingletonComponent::Initialize;
    // Requests are held until then. An address given here comes before the configured one.
    void Initialize(const DataServerClientSettings& settings, std::string_view url,
                    eDataServerCallbackMode callbackMode);
    // Listeners are held once.
    static void AddOnDataServerInitialized(const Engine::Callback<>& listener);
    static void RemoveOnDataServerInitialized(const Engine::Callback<>& listener);

    // What is known here: the verified answer on disk, else the built-in text, else an empty content.
    std::unique_ptr<JSONFile> GetJSONFileForKey(std::string_view key,
                                                DataServerRequest::DataServerRequestCallback callback);
    std::unique_ptr<JSONFile> GetJSONFileForKey(std::string_view key, std::string_view defaultPath,
                                                DataServerRequest::DataServerRequestCallback callback);
    std::string GetFilePathForKey(std::string_view key, std::string_view defaultPath,
                                  DataServerRequest::DataServerRequestCallback callback);
    // Asks nobody. None when the key is unknown here.
    static std::unique_ptr<JSONFile> CachedJSONFileForKey(std::string_view key);

    void Request(std::shared_ptr<DataServerRequest> request) { QueueRequest(std::move(request)); }
    void QueueRequest(std::shared_ptr<DataServerRequest> request);

    // The files of a key. Empty for an empty key, and when there is none.
    static std::string CachePath();
    static DataServerClientCache& Cache();
    static std::string GetLocalFilePath(std::string_view key); // a cached answer only if its signature is good
    static std::string GetResourcesFilePath(std::string_view key);
    static std::string GetDebugFilePath(std::string_view key);
    static void DeleteFromCache(std::string_view key) { Cache().Delete(key); }

    static std::string ClientCountryCode() { return Locale().CountryCode(); }
    static std::string ClientRegionCode() { return Locale().RegionCode(); }
    static const DataServerClientSettings& Settings();
    static bool VerifyData(std::string_view text);

    // Takes in an answer of the server to these keys, whatever it holds.
    void ParseData(const std::string& text, const std::vector<std::string>& askedKeys);

    // Readers of an answer.
    static std::optional<std::string> StringForKeyInJson(std::string_view key, const Engine::Table& table);
    static std::optional<std::string> RequestHash(const Engine::Table& table);
    static bool DoesRequestHashMatch(const Engine::Table& table);
    static std::optional<std::string> RequestIdFromJSONData(const Engine::Table& table);
    static bool DataServerOffline() { return false; }

    void Clear() override;

protected:
    void OnUpdate() override;

private:
    // One HTTP request that is under way, with the keys that it asks for.
    struct Transfer {
        std::unique_ptr<Engine::WebRequest> request;
        std::vector<std::string> keys;
    };
    using Requests = std::vector<std::shared_ptr<DataServerRequest>>;

    static DataServerClientLocale& Locale();
    void TakeServerAddress(DynamicConfiguration* configuration);
    void CheckCacheVersion();
    void InternetStatusChange(bool isReachable);

    bool HasUnsentRequests() const;
    void StartWaiting();
    Engine::Routine WaitForRequests();
    void DispatchQueuedRequests();
    void RequestDataForKeys(const std::vector<std::string>& keys, const Engine::List& keysWithHashes);
    std::string BuildAddress(const Engine::List& keysWithHashes) const;
    void OnTransferDone(Engine::WebRequest& request);
    void TakeLocation(const Engine::Table& answer);
    void TakeAnswer(DataServerRequest& request, const JsonValue* answer);
    void CompleteUnanswered(const std::vector<std::string>& askedKeys);
    void HandleSendingError(eRequestError type, const std::string& message);
    void StopEverything();
    std::shared_ptr<DataServerRequest> TakeFromQueue(std::string_view key);

    eDataServerCallbackMode m_CallbackMode = eDataServerCallbackMode::Single;
    bool m_IsInternetReachable = true;
    std::string m_ServerUrl;
    Engine::OrderedMap<std::string> m_Parameters;
    Requests m_Requests; // in the order in which they came, one for each key
    bool m_IsProcessingQueue = false;
    bool m_IsRunning = true; // requests are held
    std::vector<Transfer> m_Transfers;
    int m_WaitingForRequests = 0;
    double m_TimeoutTime = 0.0;
    Engine::RoutineHandle m_Wait;
    std::shared_ptr<DataServerClientConfiguration> m_Configuration;
};
