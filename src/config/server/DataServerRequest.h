#pragma once
// One configuration's question to the server, from its place in the queue to its answer.
// Shared by the client's queue and whoever is being told its answer.

#include "config/json/JSONFile.h"
#include "engine/base/Callback.h"

#include <memory>
#include <string>
#include <vector>

enum class eRequestError {
    UNKNOWN = -1,
    OK = 0,
    NO_INTERNET = 1,
    DUPLICATE = 2,
    INVALID = 3,
    SERVER_ERROR = 4,
    VERIFICATION_ERROR = 5
};

class DataServerRequest {
public:
    using DataServerRequestCallback = Engine::Callback<DataServerRequest*>;

    explicit DataServerRequest(std::string key, DataServerRequestCallback callback = nullptr);
    // Puts it into the queue of the client, which is made if there is none.
    static void Send(std::shared_ptr<DataServerRequest> request);

    const std::string& Key() const { return m_Key; }
    // The revision that is known here already; the server then need not send it again.
    const std::string& Hash() const { return m_Hash; }
    void SetHash(std::string hash) { m_Hash = std::move(hash); }
    // The signed text of that revision.
    const std::string& KnownData() const { return m_KnownData; }
    void SetKnownData(std::string data) { m_KnownData = std::move(data); }
    // The signed answer as it came.
    const std::string& Data() const { return m_Data; }
    void SetData(std::string data) { m_Data = std::move(data); }
    const JSONFile& ProcessedJSONFile() const { return m_JSONFile; }
    bool WriteToDisk() const { return m_WriteToDisk; }
    void SetWriteToDisk(bool isWritten) { m_WriteToDisk = isWritten; }

    bool IsSent() const { return m_Sent; }
    void SetSent(bool wasSent) { m_Sent = wasSent; }
    bool IsCanceled() const { return m_IsCanceled; }
    void Cancel() { m_IsCanceled = true; }
    bool DidError() const { return m_ErrorType != eRequestError::OK; }
    eRequestError ErrorType() const { return m_ErrorType; }
    const std::string& ErrorMessage() const { return m_ErrorMessage; }
    void SetError(eRequestError type, std::string message);
    void Reset();

    bool HasCallback() const { return !m_Callbacks.empty(); }
    void AddCallbacks(const DataServerRequest& other);
    // Tells whoever asked. Without anybody it is canceled.
    void RequestComplete();

private:
    std::vector<DataServerRequestCallback> m_Callbacks;
    std::string m_Key;
    std::string m_Hash;
    std::string m_KnownData;
    std::string m_Data;
    std::string m_ErrorMessage;
    eRequestError m_ErrorType = eRequestError::OK;
    bool m_Sent = false;
    bool m_IsCanceled = false;
    bool m_WriteToDisk = false;
    JSONFile m_JSONFile;
};
