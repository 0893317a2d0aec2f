#pragma once
// The rows that open to a long text, which is set only when it is first wanted. Owned by their scene objects.

#include "parents/settings/SettingsSection.h"

#include <optional>

class Locale;
class ZUITextContent;

class TextSection : public SettingsSection {
public:
    static void Describe(Engine::Class<TextSection>& type);

protected:
    void OnCreated() override;
    void ShowContent();

    Engine::Ref<ZUITextContent> m_ContentDisplay;
    std::optional<std::string> m_Content; // until it is shown
};

class CreditsSection : public TextSection {
protected:
    void Initialize(const SettingsConfiguration& configuration) override { m_Content = configuration.GetCredits(); }
};

class HowToPlaySection : public TextSection {
public:
    // Each question in bold above its answer; a pair without both texts leaves an empty line.
    static std::string ToString(const Engine::OrderedMap<std::string>& faq);

protected:
    void OnUpdate() override;
    void Initialize(const SettingsConfiguration& configuration) override;
    void RegisterDelegates() override;
    void UnregisterDelegates() override;

private:
    void OnLocaleUpdated(const Locale& locale);
    void RequestConstraintsUpdate() { m_IsConstraintsUpdateRequested = true; }

    bool m_IsConstraintsUpdateRequested = false;
};
