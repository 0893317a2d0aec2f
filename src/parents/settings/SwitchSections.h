#pragma once
// The rows that switch one of the parents' choices on and off. Owned by their scene objects.

#include "parents/settings/SettingsSection.h"
#include "shell/flow/ViewComponent.h"

class ZUIToggleSwitch;

class ToggleSwitchSection : public SettingsSection {
public:
    static void Describe(Engine::Class<ToggleSwitchSection>& type);

protected:
    using Choices = Settings::Configurations::UserPreferences;

    void OnCreated() override;
    void RegisterDelegates() override;
    void UnregisterDelegates() override;
    virtual bool LoadState() const = 0;
    virtual void SaveState(bool isOn) = 0;

private:
    Engine::Ref<ZUIToggleSwitch> m_ToggleSwitch;
};

class MusicSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Choices::MusicEnabled(); }
    void SaveState(bool isOn) override { Choices::SetMusicEnabled(isOn); }
};

class SoundEffectsSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Choices::SoundEffectsEnabled(); }
    void SaveState(bool isOn) override { Choices::SetSoundEffectsEnabled(isOn); }
};

class VoiceoversSection : public ToggleSwitchSection {
protected:
    bool LoadState() const override { return Choices::VoiceoversEnabled(); }
    void SaveState(bool isOn) override { Choices::SetVoiceoversEnabled(isOn); }
};

// Only where the advertisements' rules leave the choice to the parents.
class AdvertisementsSection : public ToggleSwitchSection {
protected:
    bool IsSectionEnabled() const override;
    bool LoadState() const override { return Choices::AdvertisementsEnabled(); }
    void SaveState(bool isOn) override { Choices::SetAdvertisementsEnabled(isOn); }
};

// Shows that row whenever its view is on top again; the row's own rule has the last word.
class AdvertisementsSectionViewComponent : public ViewComponent {
public:
    static void Describe(Engine::Class<AdvertisementsSectionViewComponent>& type);

    void OnFocusGain() override;

private:
    Engine::Ref<Engine::SceneObject> m_SectionContainer;
};
