#pragma once
// The row that opens to one button for each of the game's languages, each under its own name. A choice takes effect at
// once and is saved. Owned by their scene objects.

#include "localization/locales/Locale.h"
#include "parents/settings/SettingsSection.h"
#include "toolkit/widgets/ZUIToggleButton.h"

class ZUIToggleGroup;

class LanguageToggleButton : public ZUIToggleButton {
public:
    static constexpr const char* TELEMETRY_PARAMETER_KEY = "Localization";

    const std::optional<Locale>& GetLocale() const { return m_Locale; }
    // After its label.
    void SetLocale(const Locale& locale);

private:
    std::optional<Locale> m_Locale;
};

class LanguageData {
public:
    // A language's name for itself, or that of its variant. Empty for one that has none here.
    static std::string GetEndonym(const Locale& locale, bool isQualified);
    static std::string GetNameKey(const Locale& locale, bool isQualified); // of its text
};

class LanguageSection : public SettingsSection {
public:
    static void Describe(Engine::Class<LanguageSection>& type);

    void SetStyle(const ZUIStylePointer& style) override;

protected:
    void OnEnabled() override;
    void Initialize(const SettingsConfiguration&) override { Initialize(); }
    void RegisterDelegates() override;
    void UnregisterDelegates() override;
    const Engine::SceneObject* FindMainPart() const override;

private:
    void Initialize();
    void ClearButtons();
    void CreateButton(const Locale& locale, std::string_view text);
    void SetActiveButton(const Locale& locale);
    void OnActiveToggleChanged(Engine::Toggle* toggle);

    Engine::Ref<ZUIToggleGroup> m_ToggleGroup; // on the buttons' parent
    std::shared_ptr<Engine::Template> m_ToggleTemplate;
    std::vector<Engine::Ref<LanguageToggleButton>> m_Buttons;
    ZUIStylePointer m_Style; // for the buttons that are made later
};
