/*
 * Carries one key's state and callbacks, and passes itself into the client's queue; the answer is
 * parsed only on completion, just before the callbacks run.
 */
#include "config/server/DataServerRequest.h"

#include "config/server/DataServerClient.h"

DataServerRequest::DataServerRequest(std::string key, DataServerRequestCallback callback) : m_Key(std::move(key)) {
    if (callback) m_Callbacks.push_back(std::move(callback));
}

void DataServerRequest::Send(std::shared_ptr<DataServerRequest> request) {
    DataServerClient::Instance().Request(std::move(request));
}

void DataServerRequest::SetError(eRequestError type, std::string message) {
    m_ErrorType = type;
    m_ErrorMessage = std::move(message);
}

// Callbacks, key and data are kept; only the sending state and the error are cleared.
void DataServerRequest::Reset() {
    m_Sent = false;
    m_IsCanceled = false;
    SetError(eRequestError::OK, "");
}

void DataServerRequest::AddCallbacks(const DataServerRequest& other) {
    m_Callbacks.insert(m_Callbacks.end(), other.m_Callbacks.begin(), other.m_Callbacks.end());
}

void DataServerRequest::RequestComplete() {
    if (!DidError() && !m_Data.empty()) m_JSONFile.ParseFromString(m_Data);
    if (!HasCallback()) {
        m_IsCanceled = true;
        return;
    }
    const auto callbacks = m_Callbacks; // one may ask for the same key again
    // The callbacks get a bare pointer, so the caller must hold its shared_ptr until the loop
    // ends.
    for (const auto& callback : callbacks)
        callback(this);
}
