/*
 * Turns offered JSON content into a module's settings and keeps the last content whose fields
 * could be read. Cached and shipped files, plain texts and server answers go through Reload, which
 * filters, compares, reads the fields and only then takes ownership. While enabled, a
 * configuration listens for the data server client, so a Load that comes before the client is
 * followed by a request once the client is there. The metadata half reads a version out of the
 * content that was taken and looks up module versions in the project's records.
 */
#include "config/DynamicConfiguration.h"

#include "config/json/JSONFileExtensions.h"
#include "config/server/DataServerClient.h"
#include "core/extensions/HashtableExtensions.h"
#include "core/log/Vevovov.h"
#include "core/project/ProjectMetadata.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "native/Device.h"
#include "telemetry/ZuvekTelemetry.h"

namespace Text = Engine::Text;

namespace {

// None shares "local" with Local, as the default branch takes both.
const char* NameOf(DynamicConfiguration::eLocation location) {
    switch (location) {
    case DynamicConfiguration::eLocation::DataServer:
        return "dataServer";
    case DynamicConfiguration::eLocation::Swrve:
        return "swrveOnly";
    case DynamicConfiguration::eLocation::SwrveAndDataServer:
        return "dataServerAndSwrve";
    default:
        return "local";
    }
}

// Which module of the framework a configuration belongs to.
const Engine::OrderedMap<std::string> TYPE_TO_MODULE_NAME_MAP = {
    {"ActiveItemManagerConfiguration", "PackDefinition"},
    {"ConfigurationManagerConfiguration", "Configuration"},
    {"DataServerClientConfiguration", "DataServerClient"},
    {"AmplitudeConfiguration", "Amplitude"},
    {"AdvertisementHelperConfiguration", "AdvertisementHelper"},
    {"ChartboostConfiguration", "Chartboost"},
    {"SaveManagerConfiguration", "SaveManager"},
    {"ValidatedTimeConfiguration", "ValidatedTime"},
    {"LocalizationConfiguration", "Localization"},
    {"ZuvekUIConfiguration", "ZuvekUI"},
    {"OverridesConfiguration", "Localization"},
    {"AgeGateConfiguration", "AgeGate"},
    {"SettingsConfiguration", "Settings"},
    {"HelpConfiguration", "Settings"},
    {"CreditsConfiguration", "Settings"},
    {"PrivacyPolicyConfiguration", "Settings"},
    {"UserAgreementConfiguration", "Settings"},
    {"HelpAndFaqConfiguration", "Settings"},
    {"LegalPopupConfiguration", "LegalRequirements"},
    {"RateThisAppConfiguration", "RateThisApp"},
    {"CrossPromoConfiguration", "CrossPromo"},
    {"MoreAppsConfiguration", "MoreApps"},
    {"NativeWebViewConfiguration", "NativeUtilities"},
    {"NetworkConfiguration", "NativeUtilities"},
    {"ZuvekTelemetryWrapperConfiguration", "ZuvekTelemetryWrapper"},
};

// Null when the type has no module name, when there is no project record, or when the project
// gives nothing for that name; the version getters turn this into an empty string. A type outside
// DynamicConfiguration makes GetModuleName throw.
const ModuleMetadata* FindModuleMetadata(const Engine::ClassInfo& type) {
    const std::string name = Metadata::GetModuleName(type);
    const ProjectMetadata* project = name.empty() ? nullptr : ProjectMetadata::Instance();
    return project ? project->GetModuleMetadata(name) : nullptr;
}

// A cached answer that the configuration refuses must not leave it with less than the game was shipped with.
void FallBackToBuiltIn(DynamicConfiguration& configuration, std::string_view key) {
    // Content that was taken over earlier is enough: the shipped file is offered only while there
    // is none at all.
    if (configuration.Configuration()) return;
    const std::string builtIn = DataServerClient::GetResourcesFilePath(key);
    if (builtIn == DataServerClient::GetLocalFilePath(key)) return; // it was offered already
    auto json = std::make_unique<JSONFile>();
    json->Initialize(builtIn);
    configuration.Reload(std::move(json));
}

} // namespace

const Engine::Version Metadata::DEFAULT_VERSION(0, 0);

void Metadata::SetVersion(const Engine::Version& version) {
    if (version == m_Version) return;
    const Engine::Version previous = std::exchange(m_Version, version);
    // The first version read is not a change: going from 0.0 to 1.2 raises nothing, going on to
    // 1.3 raises with 1.2 and 1.3. Handlers already see the new value in Version().
    if (previous != DEFAULT_VERSION) VersionChanged.Raise(previous, version);
}

void Metadata::Load(const Engine::Table& content) {
    const JsonValue* member = content.Find(KEY);
    const auto* metadata = member ? member->Get<Engine::Table>() : nullptr;
    const JsonValue* version = metadata ? metadata->Find("Version") : nullptr;
    const auto* text = version ? version->Get<std::string>() : nullptr;
    // Content without a version text keeps the version of the content before it, while a text that
    // can't be parsed counts as 0.0.0.
    if (text && !text->empty()) SetVersion(Engine::Version::Parse(*text).value_or(Engine::Version(0, 0, 0)));
}

Engine::Table Metadata::CreateHashtable(const Engine::ClassInfo& type) {
    Engine::Table table;
    if (std::string sdkVersion = GetSdkVersion(type); !sdkVersion.empty()) table.Set("SdkVersion", sdkVersion);
    const std::string version = GetModuleVersion(type);
    // Unlike SdkVersion, which is left out when unknown, Version is there in any case, as "0" if
    // need be.
    table.Set("Version", version.empty() ? "0" : version);
    return table;
}

std::string Metadata::GetModuleName(const Engine::ClassInfo& type) {
    if (!type.DerivesFrom(Engine::ClassOf<DynamicConfiguration>()))
        throw std::invalid_argument(Text::Format("{0} is not a subclass of {1}.", type.GetShortName(),
                                                 Engine::ClassOf<DynamicConfiguration>().GetName()));
    // The short class name is the key, so a new or renamed configuration class needs its entry in
    // the map.
    if (const std::string* name = TYPE_TO_MODULE_NAME_MAP.Find(type.GetShortName())) return *name;
    Vevovov::LogErrorFormat(KEY, "Unable to locate module name \"{0}\" in the type-to-module-name-map.",
                            type.GetShortName());
    return "";
}
std::string Metadata::GetModuleVersion(const Engine::ClassInfo& type) {
    const ModuleMetadata* module = FindModuleMetadata(type);
    return module ? module->Version().Value() : "";
}
std::string Metadata::GetSdkVersion(const Engine::ClassInfo& type) {
    const ModuleMetadata* module = FindModuleMetadata(type);
    return module ? module->SdkVersion().Value() : "";
}

void DynamicConfiguration::Describe(Engine::Class<DynamicConfiguration>& type) {
    type.Base<Engine::Asset>();
}

void DynamicConfiguration::OnEnabled() {
    DataServerClient::AddOnDataServerInitialized({this, &DynamicConfiguration::OnDataServerClientInitialized});
    m_Metadata.VersionChanged.Add(this, &DynamicConfiguration::OnVersionChanged);
}

void DynamicConfiguration::OnDisabled() {
    DataServerClient::RemoveOnDataServerInitialized({this, &DynamicConfiguration::OnDataServerClientInitialized});
    m_Metadata.VersionChanged.Clear();
}

void DynamicConfiguration::Load(std::string_view key) {
    // The cached copy has to go before the path is looked up, or the lookup could still point at
    // it.
    if (!IsCacheEnabled()) DataServerClient::DeleteFromCache(key);
    const std::string path = DataServerClient::GetLocalFilePath(key);
    // The file is read directly only if there is no client yet, a local path exists and the cache
    // is on.
    if (!DataServerClient::IsInstanceNull() || path.empty() || !IsCacheEnabled()) {
        OnDataServerClientInitialized();
        return;
    }
    // The client isn't there yet; when it is, it asks the server for this key too.
    auto json = std::make_unique<JSONFile>();
    json->Initialize(path);
    Reload(std::move(json));
    FallBackToBuiltIn(*this, key);
}

void DynamicConfiguration::LoadFromJsonString(std::string_view text) {
    if (text.empty()) return;
    auto json = std::make_unique<JSONFile>();
    // The key names this content in the warnings that the filters log.
    json->SetFileKey(Key());
    json->ParseFromString(text);
    Reload(std::move(json));
}

void DynamicConfiguration::OnDataServerClientInitialized() {
    // One call brings two contents: the returned one, offered at once, and the server's, which
    // arrives through OnDataServerResponse.
    auto json =
        DataServerClient::Instance().GetJSONFileForKey(Key(), {this, &DynamicConfiguration::OnDataServerResponse});
    // Without the cache the returned content is dropped, and the fields wait for the server.
    if (!IsCacheEnabled()) return;
    Reload(std::move(json));
    FallBackToBuiltIn(*this, Key());
}

void DynamicConfiguration::OnDataServerResponse(DataServerRequest* request) {
    if (!request) return;
    // Set before the error check, so a failed request counts as an answer too; it ends in
    // OnServerResponseError and does not raise ServerResponseReceived.
    m_DidReceiveServerResponse = true;
    if (request->DidError()) {
        OnServerResponseError(*request);
        return;
    }
    // Comes before the loading, because Reload reports the location as a user property.
    SetLocation(eLocation::DataServer);
    LoadFromJsonString(request->Data());
    ServerResponseReceived.Raise(this);
}

void DynamicConfiguration::SetLocation(eLocation location) {
    // One source joins the other instead of replacing it: DataServer after Swrve, or Swrve after
    // DataServer, gives SwrveAndDataServer, and a further DataServer keeps it.
    const bool isBoth = (location == eLocation::DataServer && m_Location == eLocation::Swrve) ||
                        (location == eLocation::Swrve && m_Location == eLocation::DataServer) ||
                        (location == eLocation::DataServer && m_Location == eLocation::SwrveAndDataServer);
    m_Location = isBoth ? eLocation::SwrveAndDataServer : location;
}

void DynamicConfiguration::Reload(std::unique_ptr<JSONFile> json) {
    if (!json || json->Values().IsEmpty()) return;
    try {
        // Filtering comes first because m_Configuration holds filtered content; comparing raw
        // content with it would find a change wherever a filter had replaced a value.
        Preprocess(*json);
        // Stands before the comparison, so that a new source is reported even if it sent the same
        // values.
        UpdateUserProperties();
        if (JSONFileExtensions::IsEqualByValue(json.get(), m_Configuration.get())) return;
        LoadFromJsonFile(*json);
    } catch (...) {
        Engine::Log::CurrentException("The new content of the configuration \"" + Key() + "\" is left out");
        if (m_Configuration) LoadFromJsonFile(*m_Configuration); // some fields may have been read already
        return;
    }
    // Frees the old content, so pointers taken from Configuration() earlier are dead from here on.
    // The version is read after the swap and before Updated is raised: OnVersionChanged already
    // finds the new content.
    m_Configuration = std::move(json);
    m_Metadata.Load(m_Configuration->Values());
    Vevovov::LogFormat(DEBUG_TAG, "Updated configuration: \"{0}\".", Key());
    if (Device::IsInternal())
        JSONFileExtensions::WriteFile(*m_Configuration, DataServerClient::GetDebugFilePath(Key()));
    Updated.Raise(this);
}

void DynamicConfiguration::UpdateUserProperties() {
    // The previous location starts as None, so the first content reports even Local; with the key
    // "Ads" that sets CONFIG_ADS to "local".
    if (m_Location == m_PreviousLocation) return;
    m_PreviousLocation = m_Location;
    ZuvekTelemetry::SetUserProperty("CONFIG_" + Text::Upper(Key()), NameOf(m_Location));
}
