/*
 * Fills the heading of the ad screens and connects the ad panel's controls to AdsDebugManager and
 * AdvertisementHelper. The buttons read the chosen location or network when they are clicked, so
 * nothing has to be stored when a dropdown changes. Lists that come in later are merged into the
 * dropdowns, and a text field takes the place of the location list when the custom entry is
 * chosen.
 */
#include "developer/ads/BaseDebuggerUI.h"

#include "ads/AdvertisementHelper.h"
#include "developer/ads/AdsDebugManager.h"
#include "developer/ads/ZuvekS3Demo.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/data/Describe.h"
#include "engine/phone/SystemInfo.h"
#include "engine/scene/SceneObject.h"
#include "toolkit/widgets/ZUIButton.h"

#include <algorithm>

void BaseUI::Describe(Engine::Class<BaseUI>& type) {
    type.Field("appTile", &BaseUI::m_AppTile).Needed().Field("consoleTitle", &BaseUI::m_ConsoleTitle).Needed();
    type.Field("bundleId", &BaseUI::m_BundleId).Needed().Field("serverMode", &BaseUI::m_ServerMode).Needed();
}

void BaseUI::OnEnabled() {
    m_ConsoleTitle->SetText(m_AppTile->GetText());
    m_BundleId->SetText(Engine::SystemInfo::GetApplicationPackage());
    const bool isStaging = ZuvekS3Demo::IsUsingDevServer();
    m_ServerMode->SetText(isStaging ? "Using staging server" : "Using Production server");
    // The colour is never set back, which fits the flag behind it: once the staging server was
    // used, it stays set for the run.
    if (isStaging) m_ServerMode->SetColor(Engine::Color::FromBytes(216, 30, 60));
}

void BaseDebuggerUI::Describe(Engine::Class<BaseDebuggerUI>& type) {
    using Self = BaseDebuggerUI;
    type.Base<BaseUI>().Field("locationsDropdown", &Self::m_LocationsDropdown).Needed();
    type.Field("servicesDropdown", &Self::m_ServicesDropdown).Needed();
    type.Field("customLocation", &Self::m_CustomLocation).Needed();
    type.Field("customLocationTitle", &Self::m_CustomLocationTitle).Needed();
    type.Field("preLoadButton", &Self::m_PreLoadButton)
        .Needed()
        .Field("showAdButton", &Self::m_ShowAdButtonFired)
        .Needed();
    type.Field("preloadServiceButton", &Self::m_PreloadServiceButtonFired).Needed();
    // The only field here that isn't marked as needed, hence the null test in OnStarted.
    type.Field("refreshCache", &Self::m_RefreshCache);
}

void BaseDebuggerUI::OnStarted() {
    if (m_RefreshCache) m_RefreshCache->SetInteractable(false);
    // The location is worked out inside the handler, at the click, so text typed into the custom
    // field since the last choice is included.
    m_PreLoadButton->Clicked.Add({this, [this] { AdsDebugManager::Instance().PreLoadVideo(LocationName()); }});
    m_ShowAdButtonFired->Clicked.Add({this, [] { AdsDebugManager::Instance().TriggerAd(); }});
    m_PreloadServiceButtonFired->Clicked.Add(
        {this, [this] { AdvertisementHelper::PreloadService(m_ServicesDropdown->GetCaption()); }});
    m_LocationsDropdown->ValueChanged.Add({this, [this](int) { ShowCustomLocation(); }});
    // The event tells only of later changes, so the field's first state is set by hand.
    ShowCustomLocation();
}

void BaseDebuggerUI::ShowCustomLocation() {
    const bool isCustom = m_LocationsDropdown->GetCaption() == CUSTOM;
    m_CustomLocation->GetObject().SetActive(isCustom);
    m_CustomLocationTitle->SetActive(isCustom);
}

// With "Custom Location" chosen this gives whatever was typed, which may be empty. Otherwise the
// caption itself is the location's name.
std::string BaseDebuggerUI::LocationName() const {
    const std::string caption = m_LocationsDropdown->GetCaption();
    return caption == CUSTOM ? m_CustomLocation->GetText() : caption;
}

void BaseDebuggerUI::SetLocations(Options locations) {
    SetDropdown(*m_LocationsDropdown, locations);
}

void BaseDebuggerUI::SetServices(Options services) {
    SetDropdown(*m_ServicesDropdown, services);
}

// Works on a copy and sets it once at the end. Each option is looked up in the growing list, so
// repeats among the new ones are dropped too: A, B offered and B, C, C added gives A, B, C.
// Earlier entries keep their positions, which matters to AdsDebugUI, where entry 0 of the networks
// means none chosen.
void BaseDebuggerUI::SetDropdown(Engine::Dropdown& dropdown, const Options& options) {
    Options offered = dropdown.GetOptions();
    for (const std::string& option : options)
        if (std::ranges::count(offered, option) == 0) offered.push_back(option);
    dropdown.SetOptions(std::move(offered));
}
