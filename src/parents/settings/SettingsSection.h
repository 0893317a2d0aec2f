#pragma once
// A row of the parents' section, which the configuration can hide by its id. With a toggle it opens to its content.
// Owned by its scene object; every part may be missing.

#include "parents/preferences/SettingsConfiguration.h"
#include "toolkit/widgets/ZUIExpandableSection.h"

class ZUIText;

class SettingsSection : public ZUIExpandableSection, public ISettingsConfigurable, public IZUIStylable {
public:
    static void Describe(Engine::Class<SettingsSection>& type);

    void SetConfiguration(const SettingsConfiguration& configuration) override;
    void SetStyle(const ZUIStylePointer& style) override;
    // Shows or hides the row.
    virtual void UpdateEnabledStatus() { SetSectionActive(IsSectionEnabled()); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual bool IsSectionEnabled() const;
    // With each configuration that shows it.
    virtual void Initialize(const SettingsConfiguration& configuration) {}
    virtual void RegisterDelegates() {}
    virtual void UnregisterDelegates() {}

    const SettingsConfiguration* m_Configuration = nullptr;

private:
    void SetSectionActive(bool isActive);

    Engine::Ref<ZUIImage> m_Background;
    Engine::Ref<ZUIText> m_Label;
    Engine::Ref<Engine::SceneObject> m_SectionContainer;
    std::string m_SectionId;
};
