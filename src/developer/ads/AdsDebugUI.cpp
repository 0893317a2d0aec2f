/*
 * Adds a choice of network and ad type to the ad panel, used while the direct switch is on.
 * Choosing a network asks AdsDebugManager for its locations, and the manager answers by calling
 * SetLocations on this same panel. That call replaces the offered locations and locks the controls
 * that would have nothing to act on. Turning the switch off locks the network choice and frees the
 * rest.
 */
#include "developer/ads/AdsDebugUI.h"

#include "developer/ads/AdsDebugManager.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Toggle.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIButton.h"

void AdsDebugUI::Describe(Engine::Class<AdsDebugUI>& type) {
    type.Base<BaseDebuggerUI>().Field("useDirectCalls", &AdsDebugUI::m_UseDirectCalls).Needed();
    type.Field("adTypeDropdown", &AdsDebugUI::m_AdTypeDropdown).Needed();
}

std::string AdsDebugUI::AdServiceName() const {
    return m_ServicesDropdown->GetCaption();
}
std::string AdsDebugUI::AdType() const {
    return m_AdTypeDropdown->GetCaption();
}
bool AdsDebugUI::MakeDirectCalls() const {
    return m_UseDirectCalls->IsOn();
}

void AdsDebugUI::OnStarted() {
    BaseDebuggerUI::OnStarted();
    m_UseDirectCalls->Toggled.Add(this, &AdsDebugUI::OnDirectCallsToggled);
    m_AdTypeDropdown->ValueChanged.Add(this, &AdsDebugUI::OnAdTypeChanged);
    m_ServicesDropdown->ValueChanged.Add(this, &AdsDebugUI::ReloadLocations);
}

void AdsDebugUI::OnDirectCallsToggled(bool isOn) {
    m_ShowAdButtonFired->SetInteractable(true);
    m_ServicesDropdown->SetInteractable(isOn);
    // Location and preload may have been locked by an empty network or by the ad type. Those
    // limits concern direct calls only, so they are lifted when the switch goes off.
    if (isOn) return;
    m_LocationsDropdown->SetInteractable(true);
    m_PreLoadButton->SetInteractable(true);
}

void AdsDebugUI::OnAdTypeChanged(int) {
    if (!MakeDirectCalls()) return;
    // Preloading is offered for one ad type only, matched against the dropdown's exact caption.
    m_PreLoadButton->SetInteractable(AdType() == "Reward");
    ReloadLocations();
}

void AdsDebugUI::ReloadLocations(int) {
    AdsDebugManager::Instance().SetLocationsOnMainPanel(AdServiceName());
}

void AdsDebugUI::SetLocations(Options locations) {
    m_LocationsDropdown->SetInteractable(!locations.empty());
    m_ShowAdButtonFired->SetInteractable(!locations.empty());
    // The base class only adds to what is offered, so without this clearing the previous network's
    // locations would remain in the list.
    m_LocationsDropdown->SetOptions({});
    // The custom entry is offered only beside real locations. An empty list becomes one line of
    // explanation: entry 0 of the networks counts as none chosen, while type "Reward" with network
    // "X" gives "No Reward Locations in X config".
    if (!locations.empty())
        locations.push_back(CUSTOM);
    else if (m_ServicesDropdown->GetValue() == 0)
        locations = {"No Service Selected"};
    else
        locations = {"No " + AdType() + " Locations in " + AdServiceName() + " config"};
    BaseDebuggerUI::SetLocations(std::move(locations));
}
