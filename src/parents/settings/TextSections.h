#pragma once
// The rows that open to a long text, which is set only when it is first wanted, and again in each new language. Owned
// by their scene objects.

#include "parents/settings/SettingsSection.h"

#include <optional>

class Locale;
class ZUITextContent;

class TextSection : public SettingsSection {
public:
    static void Describe(Engine::Class<TextSection>& type);

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void RegisterDelegates() override;
    void UnregisterDelegates() override;

    std::optional<std::string> m_Content; // until it is shown

private:
    void ShowContent();
    void OnLocaleUpdated(const Locale& locale);
    void RequestConstraintsUpdate() { m_IsConstraintsUpdateRequested = true; }

    Engine::Ref<ZUITextContent> m_ContentDisplay;
    bool m_IsConstraintsUpdateRequested = false;
};

class CreditsSection : public TextSection {
public:
    // Words that begin with "CREDITS_" are the keys of texts.
    static std::string Localize(std::string credits);

protected:
    void Initialize(const SettingsConfiguration& configuration) override;
};

class HowToPlaySection : public TextSection {
public:
    // Each question in bold above its answer; a pair without both texts leaves an empty line.
    static std::string ToString(const Engine::OrderedMap<std::string>& faq);

protected:
    void Initialize(const SettingsConfiguration& configuration) override;
};
