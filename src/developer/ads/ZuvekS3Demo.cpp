/*
 * Lets a tester pick an environment, then downloads that server's application list and turns it
 * into clickable entries. Typing filters the entries, and an empty field brings back the recently
 * used ones from AdsDebugManager. Confirming starts the configuration client with the chosen host
 * and after it the advertising. The environment's caption decides the host throughout, and asking
 * for the host also records that staging was used.
 */
#include "developer/ads/ZuvekS3Demo.h"

#include "config/server/DataServerClient.h"
#include "config/server/DataServerClientSettings.h"
#include "developer/ads/AdsDebugManager.h"
#include "engine/base/Log.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "native/ZuvekInternetReachability.h"
#include "toolkit/widgets/ZUIButton.h"

namespace Text = Engine::Text;
using Engine::Log;
using Engine::WebRequest;

namespace {

// Kept outside the panel, so that BaseUI can read it through IsUsingDevServer without having the
// panel at hand.
Engine::Static<bool> s_IsUsingDevServer;

// Ignores case by raising both sides. An empty part is found in every text, which is why Filter
// tests for empty input itself.
bool Contains(std::string_view text, std::string_view part) {
    return Text::Upper(text).find(Text::Upper(part)) != std::string::npos;
}

// Both requests of this panel are made here, so the client's certificates and its size limit apply
// to the list as well as to a single file.
std::unique_ptr<WebRequest> MakeRequest(std::string address) {
    auto request = std::make_unique<WebRequest>(std::move(address));
    request->SetTrustedCertificates(DataServerClient::Settings().TrustedCertificates());
    request->SetSizeLimit(DataServerClient::LargestAnswer);
    return request;
}

} // namespace

void ZuvekS3Demo::Describe(Engine::Class<ZuvekS3Demo>& type) {
    using Self = ZuvekS3Demo;
    type.Field("dataServerClientName", &Self::m_DataServerCLientName).Needed();
    type.Field("gridTemplate", &Self::m_GridTemplate).Needed().Field("gridParent", &Self::m_GridParent).Needed();
    type.Field("noInternet", &Self::m_NoInternet).Needed();
    type.Field("dataServerConfirmButton", &Self::m_DataServerConfirmButton).Needed();
    type.Field("environmentDropdown", &Self::m_EnvironmentDropdown).Needed();
}

bool ZuvekS3Demo::IsUsingDevServer() {
    return *s_IsUsingDevServer;
}

void ZuvekS3Demo::OnCreated() {
    m_DataServerCLientName->ValueChanged.Add(this, &ZuvekS3Demo::Filter);
    m_EnvironmentDropdown->ValueChanged.Add(this, &ZuvekS3Demo::OnEnvironmentChosen);
    m_DataServerConfirmButton->Clicked.Add(this, &ZuvekS3Demo::DownloadConfigs);
    auto& internet = ZuvekInternetReachability::Instance();
    internet.RegisterCallback({this, &ZuvekS3Demo::OnInternetStatusChanged});
    // The present state is applied at once, so the panel is right before any change is reported.
    OnInternetStatusChanged(internet.IsInternetReachable());
}

void ZuvekS3Demo::OnInternetStatusChanged(bool isReachable) {
    m_NoInternet->SetActive(!isReachable);
    // The list request is kept after its answer, so once an environment was chosen the dropdown
    // stays locked, even when the connection comes back.
    m_EnvironmentDropdown->SetInteractable(isReachable && !m_ListRequest);
}

bool ZuvekS3Demo::IsDevelopment() const {
    return Contains(m_EnvironmentDropdown->GetCaption(), "development");
}

// Despite being const this changes the shared flag. The flag is only ever combined with "or", so a
// later production address doesn't clear it.
std::string ZuvekS3Demo::GetHostUrl() const {
    *s_IsUsingDevServer |= IsDevelopment();
    return IsDevelopment() ? DataServerClient::Settings().DevelopmentURL()
                           : DataServerClient::Settings().ProductionURL();
}

void ZuvekS3Demo::OnEnvironmentChosen(int) {
    m_EnvironmentDropdown->SetInteractable(false);
    // The request is held in a member so that it lives until the answer arrives. The path is
    // joined on without a slash, so the host has to end in one.
    m_ListRequest = MakeRequest(GetHostUrl() + "v1/apps");
    m_ListRequest->Send({this, &ZuvekS3Demo::OnAppList});
    m_DataServerCLientName->SetText(DataServerClient::Settings().AppName());
}

// --- The list

void ZuvekS3Demo::OnAppList(WebRequest& request) {
    // After an error no entries are made, and the name field and the confirm button are not
    // unlocked.
    if (!request.Error().empty()) return Log::Warning("{0} {1}", request.Error(), request.Address());
    constexpr const char* Around = "\"[] \n";
    // The JSON list is handled as plain text. From ["Foo_GOOGLEPLAY", "Bar_IOS"] the second piece
    // is skipped, and the first loses its bracket and quotes and becomes Foo_GOOGLEPLAY. The store
    // test comes before the trimming, so there is always a letter for the trimming to stop at.
    for (std::string_view name : Text::Split(request.Body(), ',')) {
        if (!Contains(name, "GOOGLEPLAY")) continue;
        name.remove_prefix(name.find_first_not_of(Around));
        AddEntry(std::string(name.substr(0, name.find_last_not_of(Around) + 1)));
    }
    m_DataServerCLientName->SetInteractable(true);
    m_DataServerConfirmButton->SetInteractable(true);
}

void ZuvekS3Demo::AddEntry(const std::string& appName) {
    // A name that the server lists twice gets one entry.
    if (m_SpawnedGridList.Has(appName)) return;
    Engine::SceneObject& entry = m_GridTemplate->Make(m_GridParent.Get());
    entry.GetComponentInChildren<Engine::TextGraphic>(Engine::Inactive::Included)->SetText(appName);
    // The handler takes its own copy of the name, because the reference passed in doesn't outlive
    // this call.
    entry.GetComponent<Engine::Button>()->Clicked.Add({this, [=, this] { OnEntryClicked(appName); }});
    m_SpawnedGridList.Set(appName, &entry);
}

// Hiding comes after the text is set: should the new text run the filter, the entries that it
// shows are still hidden again.
void ZuvekS3Demo::OnEntryClicked(const std::string& appName) {
    m_DataServerCLientName->SetText(appName);
    for (const auto& [name, entry] : m_SpawnedGridList)
        entry->SetActive(false);
}

// Without a word typed, the recent ones.
void ZuvekS3Demo::Filter(const std::string& typed) {
    // Every entry is set each time, so those that matched the previous text disappear. An empty
    // text hides them all before the recent ones are shown.
    for (const auto& [name, entry] : m_SpawnedGridList)
        entry->SetActive(!typed.empty() && Contains(name, typed));
    if (typed.empty()) ShowRecent();
}

// The server has an application once for each store, with the store behind its name.
void ZuvekS3Demo::ShowRecent() {
    // A recent name matches as a prefix and with its exact case: "Foo" shows Foo_GOOGLEPLAY, but
    // also Foobar_GOOGLEPLAY.
    for (const std::string& recent : AdsDebugManager::Instance().RecentAppNames())
        for (const auto& [name, entry] : m_SpawnedGridList)
            if (name.starts_with(recent)) entry->SetActive(true);
}

// --- The server

// The application is always this one; what was picked only served the list.
void ZuvekS3Demo::DownloadConfigs() {
    const DataServerClientSettings& settings = DataServerClient::Settings();
    // Without an application name nothing is started and nothing is remembered. Otherwise the
    // client gets its server first, then the advertising starts, and the name goes into the recent
    // list.
    if (settings.AppName().empty())
        return Log::Error("DataServerClientSettings is null or DataServerClientSettings.AppName is empty");
    DataServerClient::Instance().Initialize(settings, GetHostUrl(), DataServerClient::eDataServerCallbackMode::Single);
    AdsDebugManager::Instance().Initialize();
    AdsDebugManager::Instance().AddAppNameToRecent(settings.AppName());
}

void ZuvekS3Demo::RequestDataServerFile(const std::string& appName) {
    // A new request replaces the one held before. The name is escaped because it becomes part of
    // the address, and the handler copies it, since the answer comes after this call has ended.
    // The callback m_AppSelectionMade runs only when there was no error.
    m_FileRequest = MakeRequest(GetHostUrl() + "v1/configs/" + Engine::EscapeForAddress(appName));
    m_FileRequest->Send({this, [=, this](WebRequest& request) {
                             if (!request.Error().empty()) return Log::Warning("{0}", request.Error());
                             Log::Information("{0}", request.Body());
                             m_AppSelectionMade(appName);
                         }});
}
