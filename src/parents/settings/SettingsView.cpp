#include "parents/settings/SettingsView.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "parents/preferences/SettingsInitializer.h"
#include "parents/settings/SettingsSection.h"
#include "shell/cameras/CameraManager.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"

using Engine::Inactive;

void SettingsView::Describe(Engine::Class<SettingsView>& type) {
    type.Base<ZUIView>().Field("content", &SettingsView::m_Content).Needed();
}

// --- Its life

void SettingsView::OnViewLoaded(const Parameters& parameters) {
    ZUIView::OnViewLoaded(parameters);
    SettingsInitializer::ConfigurationUpdated().Add(this, &SettingsView::OnConfigurationUpdated);
    if (const auto* configuration = SettingsInitializer::Configuration())
        OnConfigurationUpdated(*configuration);
    else
        UpdateEnabledSections();
}

void SettingsView::OnViewOpened() {
    SetEnableUnusedCameras(false);
    ZUIView::OnViewOpened();
}

void SettingsView::OnFocusGain() {
    ZUIView::OnFocusGain();
    UpdateEnabledSections();
}

void SettingsView::OnViewClosed() {
    SetEnableUnusedCameras(true);
    SettingsInitializer::ConfigurationUpdated().Remove(this, &SettingsView::OnConfigurationUpdated);
    ZUIView::OnViewClosed();
}

// A plain change of screens drops its popups without closing them.
void SettingsView::OnDestroyed() {
    ZUIView::OnDestroyed();
    SetEnableUnusedCameras(true);
}

void SettingsView::SetEnableUnusedCameras(bool areEnabled) {
    if (std::exchange(m_AreCamerasEnabled, areEnabled) != areEnabled && !CameraManager::IsInstanceNull())
        CameraManager::Instance().SetAllCamerasEnabled(areEnabled, {CameraManager::GUI_CAMERA});
}

// --- Its rows

void SettingsView::OnConfigurationUpdated(const SettingsConfiguration& configuration) {
    ApplyCustomButtons(configuration);
    for (ISettingsConfigurable* part : GetComponentsInChildren<ISettingsConfigurable>(Inactive::Included))
        part->SetConfiguration(configuration);
    SetStyle(m_Style);
    UpdateEnabledSections();
}

void SettingsView::ApplyCustomButtons(const SettingsConfiguration& configuration) {
    for (const auto& earlier : std::exchange(m_CustomRows, {}))
        Engine::DestroyNow(earlier.Get());
    for (const auto& rowTemplate : configuration.CustomButtons()) {
        if (!rowTemplate) continue;
        m_CustomRows.emplace_back(&rowTemplate->Make(m_Content.Get()));
        PlaceCustomRow(*m_CustomRows.back());
    }
}

void SettingsView::PlaceCustomRow(Engine::SceneObject& row) {
    row.GetTransform().SetLocalScale({1.0f, 1.0f, 1.0f});
    const int count = m_Content->CountChildren();
    const std::optional<int> place = Engine::Text::ToInt(row.GetName().substr(3, 2)); // it ends with "(Clone)"
    row.SetPlace(std::clamp(place.value_or(count - 2), 0, count - 1));
    for (int i = row.GetPlace() + 1; place && i < count; ++i)
        m_Content->GetChild(i)->SetName((i < 10 ? "Row0" : "Row") + Engine::Text::From(i));
}

void SettingsView::UpdateEnabledSections() {
    for (SettingsSection* section : GetComponentsInChildren<SettingsSection>(Inactive::Included))
        section->UpdateEnabledStatus();
    if (auto* layout = GetComponentInChildren<CanvasElementEvents>(Inactive::LeftOut))
        layout->ForceRebuild(); // the arrow keys learn which rows show
}
