#pragma once
// The parents' section: a list of rows under a header. It hands the configuration to all of them, when it loads and at
// every change. It covers the whole game, whose cameras rest meanwhile.

#include "toolkit/dialogs/ZUIView.h"

class SettingsConfiguration;
class SettingsSection;

class SettingsView : public ZUIView {
public:
    static void Describe(Engine::Class<SettingsView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnViewClosed() override;
    void OnDestroyed() override;

private:
    void OnConfigurationUpdated(const SettingsConfiguration& configuration);
    // A row named like "Row05" takes that place in the list; any other stands before the last one.
    void ApplyCustomButtons(const SettingsConfiguration& configuration);
    void PlaceCustomRow(Engine::SceneObject& row);
    void UpdateEnabledSections();
    void SetEnableUnusedCameras(bool areEnabled);

    Engine::Ref<Engine::SceneObject> m_Content;
    std::vector<Engine::Ref<Engine::SceneObject>> m_CustomRows;
    bool m_AreCamerasEnabled = true;
};
