#pragma once
// The settings of one module as a keyed JSON text: built in, then replaced by what the configuration server sends.
// Made with Create and owned by its module. A subclass names the key and reads its fields.

#include "config/json/JSONFile.h"
#include "engine/base/Event.h"
#include "engine/base/Version.h"
#include "engine/data/Asset.h"

#include <memory>
#include <string>
#include <string_view>

class DataServerRequest;

namespace Engine {
template <class T>
class Class;
}

// What a content says of itself: its version.
class Metadata : public Engine::Object {
public:
    static constexpr const char* KEY = "Metadata";
    static const Engine::Version DEFAULT_VERSION;

    const Engine::Version& Version() const { return m_Version; }
    void SetVersion(const Engine::Version& version);
    void Load(const Engine::Table& content);

    Engine::Event<const Engine::Version&, const Engine::Version&> VersionChanged; // the previous one, the new one

    // A "Metadata" member for a type of configuration, from the project's records of its modules.
    static Engine::Table CreateHashtable(const Engine::ClassInfo& type);
    static std::string GetModuleName(const Engine::ClassInfo& type); // empty, with an error in the log, if unknown
    static std::string GetModuleVersion(const Engine::ClassInfo& type);
    static std::string GetSdkVersion(const Engine::ClassInfo& type);

private:
    Engine::Version m_Version = DEFAULT_VERSION;
};

class DynamicConfiguration : public Engine::Asset {
public:
    static constexpr const char* DEBUG_TAG = "DynamicConfiguration";
    enum class eLocation { None = 0, Local = 1, DataServer = 2, Swrve = 4, SwrveAndDataServer = 6 };

    static void Describe(Engine::Class<DynamicConfiguration>& type);

    // Its class must be listed in its module's registration. Nothing is loaded yet.
    template <class T>
    static std::shared_ptr<T> Create() {
        return Engine::Asset::Make<T>();
    }

    virtual std::string Key() const = 0;
    // False for one that only ever follows the server.
    virtual bool IsCacheEnabled() const { return true; }

    virtual void Load() { Load(Key()); }
    virtual void Load(std::string_view key);
    void LoadFromJsonString(std::string_view json);
    // Offers content: filters, then the fields, then the comparison; only a change raises Updated.
    virtual void Reload(std::unique_ptr<JSONFile> json);

    // None until there is any.
    const JSONFile* Configuration() const { return m_Configuration.get(); }
    // True once the server's answer, or the lack of one, is known.
    bool DidReceiveServerResponse() const { return m_DidReceiveServerResponse; }
    const Metadata& GetMetadata() const { return m_Metadata; }
    void SetLocation(eLocation location);

    Engine::Event<DynamicConfiguration*> Updated;
    Engine::Event<DynamicConfiguration*> ServerResponseReceived; // also when the answer changed nothing
    void InvokeUpdatedEvent(DynamicConfiguration* configuration) { Updated.Raise(configuration); }
    virtual void OnFieldsModified() { Updated.Raise(this); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    // Reads the fields. Called for every content that is offered, and again when it is taken over. What it throws is
    // logged, and the old content stays.
    virtual void LoadFromJsonFile(const JSONFile& json) = 0;
    virtual void Preprocess(JSONFile& json) {}
    virtual void OnVersionChanged(const Engine::Version& previous, const Engine::Version& current) {}
    virtual void OnServerResponseError(const DataServerRequest& request) {}

    JSONFile* CurrentContent() { return m_Configuration.get(); }

private:
    void OnDataServerClientInitialized();
    void OnDataServerResponse(DataServerRequest* request);
    void UpdateUserProperties();

    std::unique_ptr<JSONFile> m_Configuration;
    eLocation m_Location = eLocation::Local;
    eLocation m_PreviousLocation = eLocation::None;
    Metadata m_Metadata;
    bool m_DidReceiveServerResponse = false;
};
