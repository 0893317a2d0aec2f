/*
 * Starts the advertising once, covers the screen with a spinner until the networks report ready,
 * and then fills the ad panel with their locations and services. From then on it passes what the
 * panel asks for either to AdvertisementHelper or straight to one network's wrapper. The panel
 * pointer m_AdsUI is set only when the ready event arrives, so showing, preloading and reloading
 * locations depend on Initialize and that event having come first. Apart from this it keeps a
 * short list of application names, read from a JSON file in the cache folder on creation and
 * written back when a name is added.
 */
#include "developer/ads/AdsDebugManager.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/chartboost/CBWrapper.h"
#include "developer/ads/BaseDebuggerUI.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "toolkit/widgets/ZUIButton.h"

#include <algorithm>
#include <utility>

namespace Files = Engine::Files;

namespace {

// Appends without clearing, so the locations of several networks can gather in one list. Repeats
// are kept here and dropped later, when BaseDebuggerUI::SetDropdown merges them into what is
// offered.
void AddLocations(const AdWrapper& wrapper, std::vector<std::string>& locations) {
    for (const AdConfig::AdEntry& entry : wrapper.Configuration().Locations)
        locations.push_back(entry.Location);
}

} // namespace

void AdsDebugManager::Describe(Engine::Class<AdsDebugManager>& type) {
    using Self = AdsDebugManager;
    type.Field("quitButton", &Self::m_QuitButton).Needed();
    type.Field("toggleAds", &Self::m_ToggleAds).Needed().Field("toggleUtility", &Self::m_ToggleUtility).Needed();
    type.Field("spinner", &Self::m_Spinner).Needed().Field("loadingText", &Self::m_LoadingText).Needed();
    type.Field("qaPanel", &Self::m_QAPanel).Needed().Field("utilityPanel", &Self::m_UtilityPanel).Needed();
    type.Field("dataserverPanel", &Self::m_DataserverPanel).Needed();
    // The spinner's tween calls this method by its text name, so this string and the one in
    // ToggleSpinnerAndLoading must stay the same.
    type.Method("SetSpinnerScale", &Self::SetSpinnerScale);
}

AdsDebugManager& AdsDebugManager::Instance() {
    return *Engine::Ref<AdsDebugManager>(Engine::Scenes::FindFirst<AdsDebugManager>());
}

// The event belongs to no instance, so a listener can be added without finding the manager in a
// scene first.
Engine::Event<>& AdsDebugManager::OnClosed() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

void AdsDebugManager::OnCreated() {
    // Subscribed on creation, before Initialize can start the advertising, so a ready event raised
    // during that start is not missed.
    AdvertisementHelper::AdvertisementsReady().Add(this, &AdsDebugManager::AdvertisementInitialized);
    LoadRecentAppNames();
    m_QuitButton->Clicked.Add(&Engine::Application::Quit);
    m_ToggleAds->Clicked.Add({this, [this] { ShowPanel(true); }});
    m_ToggleUtility->Clicked.Add({this, [this] { ShowPanel(false); }});
}

void AdsDebugManager::Initialize() {
    ToggleSpinnerAndLoading(true);
    // The exchange returns the old flag while setting it: the first call gets false and goes on, a
    // second gets true and stops here. The networks are therefore started at most once for this
    // object.
    if (std::exchange(m_IsInitialized, true)) return;
    AdvertisementHelper::Initialize();
    CBWrapper::Load();
}

void AdsDebugManager::AdvertisementInitialized() {
    // Dropped at the first event, so that a later one doesn't reopen the ad panel under a tester
    // who is reading the log.
    AdvertisementHelper::AdvertisementsReady().Remove(this, &AdsDebugManager::AdvertisementInitialized);
    ToggleSpinnerAndLoading(false);
    if (!OnAdsDebuggerReady) AdvertisementConsole::LogInfo("No Active Listener found for AdsDebugManager");
    OnAdsDebuggerReady();
    m_DataserverPanel->Play("DSClose");
    m_ToggleAds->GetObject().SetActive(true);
    m_ToggleUtility->GetObject().SetActive(true);
    ShowPanel(true);

    std::vector<std::string> locations, services;
    for (const AdService* service : AdvertisementHelper::RegisteredServices()) {
        AddLocations(service->Advertisement(), locations);
        services.push_back(service->ServiceName());
    }
    // The panel's logic sits on the same scene object as its clip player. Its locations go in
    // before its services, and both calls are virtual, so a derived panel can handle an empty list
    // in its own way.
    m_AdsUI = m_QAPanel->GetComponent<BaseDebuggerUI>();
    m_AdsUI->SetLocations(std::move(locations));
    m_AdsUI->SetServices(std::move(services));
}

// The event is static, so raising it after the destruction reads no member of this object.
void AdsDebugManager::Close() {
    Engine::Destroy(&GetObject());
    OnClosed().Raise();
}

// Exactly one panel is active afterwards, and the button of that panel is locked so that it can't
// be opened twice. With true, the ad panel is on, the utility panel off, m_ToggleAds locked and
// m_ToggleUtility free. The panel is activated before its opening clip is played.
void AdsDebugManager::ShowPanel(bool isAdPanel) {
    m_QAPanel->GetObject().SetActive(isAdPanel);
    m_UtilityPanel->GetObject().SetActive(!isAdPanel);
    (isAdPanel ? m_QAPanel : m_UtilityPanel)->Play("PanelOpen");
    m_ToggleAds->SetInteractable(!isAdPanel);
    m_ToggleUtility->SetInteractable(isAdPanel);
}

// The spinner's ground takes the fingers from the panels. Quit and the way to the game stay open: the networks may
// never start.
void AdsDebugManager::ToggleSpinnerAndLoading(bool isShown) {
    // The running tween is stopped first, whether showing or hiding. Otherwise a second call to
    // show would leave two tweens writing the same scale, and hiding would leave one running. When
    // shown, the scale swings between 1.0 and 1.3, a third of a second each way.
    Engine::Tweens::Stop(GetObject());
    m_Spinner->SetActive(isShown);
    m_LoadingText->SetActive(isShown);
    if (isShown)
        Engine::Tweens::Change(
            GetObject(),
            {.from = 1.0f, .to = 1.3f, .time = 1.0f / 3.0f, .runsBackAndForth = true, .onUpdate = "SetSpinnerScale"});
}

void AdsDebugManager::SetSpinnerScale(float scale) {
    m_Spinner->GetTransform().SetLocalScale({scale, scale, 1.0f});
}

// --- What the ad panel asks for

AdWrapper* AdsDebugManager::GetWrapperFromServiceName(const std::string& serviceName) {
    // An unknown name is logged and gives null, which each caller here tests before using the
    // wrapper.
    if (const AdService* service = AdvertisementHelper::GetAdServiceFromName(serviceName))
        return &service->Advertisement();
    AdvertisementConsole::LogError("{0} adservice not found", serviceName);
    return nullptr;
}

// The location is read at the moment of the call. In direct mode a network that isn't found shows
// nothing, and the request doesn't fall back to the helper.
void AdsDebugManager::TriggerAd() const {
    if (!m_AdsUI->MakeDirectCalls())
        AdvertisementHelper::ShowAdvertisement(m_AdsUI->LocationName());
    else if (AdWrapper* wrapper = GetWrapperFromServiceName(m_AdsUI->AdServiceName()))
        wrapper->ShowInterstitial(m_AdsUI->LocationName(), "", 0.0f, 1, nullptr);
}

// The location comes from the caller, but the mode and the network are still read from the panel.
void AdsDebugManager::PreLoadVideo(const std::string& location) const {
    if (!m_AdsUI->MakeDirectCalls())
        AdvertisementHelper::PreloadAdvertisement(location);
    else if (AdWrapper* wrapper = GetWrapperFromServiceName(m_AdsUI->AdServiceName()))
        wrapper->PreloadAdvertisement(location, nullptr);
}

void AdsDebugManager::SetLocationsOnMainPanel(const std::string& serviceName) const {
    // A panel without a choice of network returns an empty name, and its locations stay as they
    // are. A name that isn't found goes on with an empty list, so that the panel can say there are
    // none.
    if (serviceName.empty()) return;
    std::vector<std::string> locations;
    if (const AdWrapper* wrapper = GetWrapperFromServiceName(serviceName)) AddLocations(*wrapper, locations);
    m_AdsUI->SetLocations(std::move(locations));
}

// --- The applications that were tried

std::string AdsDebugManager::GetRecentAppNamePath() {
    return Engine::Folders::Cache() + "/RecentSearch.json";
}

void AdsDebugManager::LoadRecentAppNames() {
    const auto text = Files::Read(GetRecentAppNamePath());
    // On the first run an empty file is written and the list stays empty.
    if (!text) {
        Engine::Log::Information("RecentSearch.json Doesn't exist, creating one");
        Files::Write(GetRecentAppNamePath(), "");
        return;
    }
    Engine::Table table;
    try {
        table = ZuvekJsonExtensions::hashtableFromJson(*text);
    } catch (const JsonFormatError&) { // deleted below
    }
    // An empty file, or one that isn't valid JSON, leaves the table empty and is removed here. The
    // lookup below then falls back to an empty text, and no name is added.
    if (table.IsEmpty()) Files::Delete(GetRecentAppNamePath());
    const auto names = table["AppNames"].Or<std::string>("");
    // Each name is put in front of those before it, so a stored "A,B,C" is loaded as C, B, A.
    // Empty pieces between commas are left out.
    for (const std::string_view name : Engine::Text::Split(names, ','))
        if (!name.empty()) m_RecentAppNames.emplace(m_RecentAppNames.begin(), name);
}

void AdsDebugManager::AddAppNameToRecent(const std::string& appName) {
    // A full list is emptied rather than shortened, so it never holds more than nine names: with
    // nine stored, the next one starts a new list.
    if (m_RecentAppNames.size() >= MostRecentNames) m_RecentAppNames.clear();
    if (std::ranges::count(m_RecentAppNames, appName) > 0) return;
    m_RecentAppNames.push_back(appName);
    std::string names;
    // Joined with commas because LoadRecentAppNames splits at them, so a name must not contain
    // one. If the JSON can't be made, an empty file is written, which the next load deletes.
    for (const std::string& name : m_RecentAppNames)
        names += (names.empty() ? "" : ",") + name;
    Files::Write(GetRecentAppNamePath(), ZuvekJsonExtensions::toJson(Engine::Table{{"AppNames", names}}).value_or(""));
}
